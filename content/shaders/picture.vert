// Flat pictures on the screen.

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 color;
layout(location = 3) in float textured;

uniform vec2 size;  // of the target, in pixels as the positions

out vec2 place;
flat out vec4 tint;  // all corners of a picture have the same
flat out float part;

void main() {
    gl_Position = vec4(position.x / size.x * 2.0 - 1.0, position.y / size.y * 2.0 - 1.0, 0.0, 1.0);
    place = texturePlace;
    tint = color;
    part = textured;
}
