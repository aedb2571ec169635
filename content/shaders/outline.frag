uniform vec4 color;

out vec4 seen;

void main() {
    seen = color;
}
