#version 330
#include "air.glsl"
#include "clearing.glsl"
in vec3 here;
in vec4 paint;
in float pen;
in vec3 outward;
in float strength;
out vec4 result;

uniform vec4 sunTint;
uniform vec4 shadeTint;

void main()
{
    // What has no outline must not be drawn again in ink.
    if (pen < 0.02 || cleared(here)) discard;
    // Ink takes a little of the colour it surrounds.
    vec3 ink = paint.rgb * paint.rgb * 0.22 + vec3(0.02, 0.02, 0.035);
    vec3 surface = paint.rgb * (sunTint.rgb + shadeTint.rgb) * 0.5;
    ink = mix(surface, ink, strength);
#ifdef WITH_givesWay
    // Where a house has opened one looks at its far walls from within, which would be black.
    float within = smoothstep(0.4, 0.8, dot(normalize(outward), normalize(here - eye.xyz)));
    ink = mix(ink, paint.rgb * vec3(0.5, 0.48, 0.55), within);
#endif
    vec4 between = air(here);
    result = vec4(mix(ink, between.rgb, between.a), 1.0);
}
