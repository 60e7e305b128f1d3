#version 330
#include "air.glsl"
#include "sunlight.glsl"
#include "lamps.glsl"
#include "land.glsl"
in vec3 here;
in vec3 facing;
out vec4 result;

uniform vec4 sunTint;
uniform vec4 shadeTint;

void main()
{
    vec4 mask = paintAt(here.xz);
    vec3 base = landColour(here, mask);
    if (mask.g > 0.02) base = paving(here.xz, base);
    vec3 n = normalize(facing);
    float lit = smoothstep(-0.06, 0.14, dot(n, sun.xyz)) * min(sunlight(here, n), smoothstep(0.25, 0.75, mask.a));
    base *= 0.5 + 0.5 * mask.b;
    vec3 deep = base * mix(vec3(1.12), base * 1.25, 0.4);
    vec3 shown = mix(deep * shadeTint.rgb, base * sunTint.rgb, lit) * (0.94 + 0.06 * n.y);
    shown += base * lamplight(here, n);
    vec4 between = air(here);
    result = vec4(mix(shown, between.rgb, between.a), 1.0);
}
