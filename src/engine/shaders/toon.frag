#version 330
#include "air.glsl"
#include "sunlight.glsl"
#include "lamps.glsl"
#include "clearing.glsl"
in vec3 here;
in vec3 facing;
in vec4 paint;
in float glow;
out vec4 result;

uniform vec4 sunTint;       // colour of lit surfaces
uniform vec4 shadeTint;     // colour of those in shade
uniform vec4 _Bright;       // light added for a moment, when hit
uniform vec4 _TintColor;

void main()
{
    if (cleared(here)) discard;
    vec3 base = paint.rgb * _TintColor.rgb;
    vec3 view = normalize(eye.xyz - here);
    vec3 n = normalize(facing);
    float towards = dot(n, sun.xyz);
    float lit = smoothstep(-0.06, 0.14, towards) * sunlight(here, n);
    // Shade deepens the colour itself, otherwise skin and gold turn grey.
    vec3 deep = base * mix(vec3(1.12), base * 1.25, 0.4);
    vec3 shown = mix(deep * shadeTint.rgb, base * sunTint.rgb, lit * (0.92 + 0.08 * smoothstep(0.4, 0.7, towards)));
    shown *= 0.94 + 0.06 * n.y;                                         // the sky lights from above
    shown += base * lamplight(here, n);
    float rim = pow(1.0 - max(dot(n, view), 0.0), 3.5);
    shown += rim * paint.a * (0.25 + 0.75 * lit) * mix(fogGlow.rgb, base, 0.35) * 0.55;
    float shine = pow(max(dot(n, normalize(view + sun.xyz)), 0.0), mix(12.0, 60.0, paint.a));
    shown += smoothstep(0.45, 0.62, shine) * paint.a * paint.a * lit * sunTint.rgb * 0.45;
    shown = mix(shown, base * 1.15 + 0.05, clamp(glow, 0.0, 1.0));
    // A blow lights up the rim first, so that the figure keeps its shape.
    shown += _Bright.x * (0.18 + 0.5 * rim) * mix(vec3(1.0), base, 0.4);
    vec4 between = air(here);
    result = vec4(mix(shown, between.rgb, between.a * (1.0 - 0.5 * clamp(glow, 0.0, 1.0))), 1.0);
}
