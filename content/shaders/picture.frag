in vec2 place;
in vec4 tint;
in float part;

uniform sampler2D picture;

out vec4 color;

void main() {
    color = mix(vec4(1.0), texture(picture, place), part) * tint;
}
