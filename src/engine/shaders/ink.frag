#version 330
#include "air.glsl"
#include "clearing.glsl"
in vec3 here;
in vec4 paint;
in float pen;
out vec4 result;

void main()
{
    // What has no outline must not be drawn again in ink.
    if (pen < 0.02 || cleared(here)) discard;
    // Ink takes a little of the colour it surrounds.
    vec4 between = air(here);
    result = vec4(mix(paint.rgb * paint.rgb * 0.22 + vec3(0.02, 0.02, 0.035), between.rgb, between.a), 1.0);
}
