#version 330
in vec3 place;

uniform mat4 world;
uniform mat4 look;
uniform mat4 projection;

out vec3 here;

void main()
{
    here = (world * vec4(place, 1.0)).xyz;
    gl_Position = projection * look * vec4(here, 1.0);
    // As far away as anything can be.
    gl_Position.z = gl_Position.w * 0.999999;
}
