#version 330
#include "air.glsl"
in vec2 across;
in float strength;
in vec3 here;
out vec4 result;
uniform vec4 haloColour;

void main()
{
    float rim = clamp(1.0 - length(across), 0.0, 1.0);
    float light = (rim * rim * 0.5 + pow(rim, 6.0) * 0.6) * strength * haloColour.a * (1.0 - 0.6 * air(here).a);
    result = vec4(haloColour.rgb, light);
}
