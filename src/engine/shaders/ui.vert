in vec2 place;
in vec2 uv;
in vec4 colour;
in vec4 effect;

uniform mat4 projection;

out vec2 at;
out vec4 tint;
out vec4 change;

void main() {
    at = uv;
    tint = colour;
    change = effect;
    gl_Position = projection * vec4(place, 0.0, 1.0);
}
