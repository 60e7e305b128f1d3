#version 330
#include "air.glsl"
#include "sunlight.glsl"
#include "lamps.glsl"
in vec3 here;
in vec3 root;
in vec4 paint;              // rgb, share of sun
out vec4 result;

uniform vec4 sunTint;
uniform vec4 shadeTint;

void main()
{
    float lit = min(sunlight(root + vec3(0.0, 0.1, 0.0), vec3(0.0, 1.0, 0.0)), smoothstep(0.25, 0.75, paint.a));
    vec3 base = paint.rgb;
    vec3 deep = base * mix(vec3(1.12), base * 1.25, 0.4);
    vec3 shown = mix(deep * shadeTint.rgb, base * sunTint.rgb, lit);
    shown += base * lamplight(here, vec3(0.0, 1.0, 0.0));
    vec4 between = air(here);
    result = vec4(mix(shown, between.rgb, between.a), 1.0);
}
