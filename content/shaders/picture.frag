in vec2 place;
flat in vec4 tint;
flat in float part;

uniform sampler2D picture;

out vec4 color;

void main() {
    color = mix(vec4(1.0), texture(picture, place), part) * tint;
}
