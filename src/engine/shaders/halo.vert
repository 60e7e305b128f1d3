#version 330
// A soft disc that faces the eye.
in vec3 place;
in vec4 outline;            // which corner
in vec4 extra;              // its own time

uniform mat4 world;
uniform mat4 look;
uniform mat4 projection;
uniform vec4 time;
uniform vec4 haloSize;

out vec2 across;
out float strength;
out vec3 here;

void main()
{
    across = outline.xy * 2.0 - 1.0;
    float own = extra.x * 40.0;
    strength = 0.85 + 0.1 * sin(time.x * 3.1 + own) + 0.05 * sin(time.x * 11.0 + own * 3.0);
    here = (world * vec4(place, 1.0)).xyz;
    vec4 seen = look * vec4(here, 1.0);
    seen.xy += across * haloSize.x;
    // Before the lantern that it surrounds.
    seen.z -= 0.3;
    gl_Position = projection * seen;
}
