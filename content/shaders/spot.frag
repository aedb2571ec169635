in vec2 place;

uniform vec4 color;  // and its strength in the middle

out vec4 seen;

void main() {
    float fall = max(0.0, 1.0 - dot(place, place));
    float strength = color.a * fall * fall;
    seen = vec4(color.rgb * strength, strength);
}
