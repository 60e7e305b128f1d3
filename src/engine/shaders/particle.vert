#version 330
// Quads that stand in the world already.
in vec3 place;
in vec2 uv;
in vec4 colour;
uniform mat4 look;
uniform mat4 projection;
out vec2 at;
out vec4 tint;

void main()
{
    at = uv;
    tint = colour;
    gl_Position = projection * look * vec4(place, 1.0);
}
