#version 330
// Calm water: the colour of the sky at flat angles, ripples as thin drawn lines, foam along the shore, glitter towards the sun.
#include "air.glsl"
#include "grain.glsl"
in vec3 here;
in float glow;              // depth, 0 at the shore
out vec4 result;

uniform vec4 time;
uniform vec4 sunTint;
uniform vec4 skyTop;
uniform vec4 skyLow;
uniform vec4 shallowColour;
uniform vec4 deepColour;    // and how much the water shines by itself

void main()
{
    vec3 view = eye.xyz - here;
    float far = length(view);
    view /= far;
    float t = time.x;
    vec2 at = here.xz;
    float flatness = pow(1.0 - clamp(view.y, 0.0, 1.0), 3.0);
    vec3 colour = mix(shallowColour.rgb, deepColour.rgb, smoothstep(0.1, 0.9, glow)) * mix(sunTint.rgb, vec3(1.0), deepColour.a);
    colour = mix(colour, mix(skyLow.rgb, skyTop.rgb, 0.35), (0.2 + 0.6 * flatness) * (1.0 - deepColour.a));
    float wave = noise(at * vec2(1.1, 2.6) + vec2(t * 0.25, t * 0.1)) + 0.5 * noise(at * vec2(2.7, 5.1) - vec2(t * 0.3, 0.0));
    colour += (smoothstep(0.045, 0.0, abs(wave - 0.78)) * 0.20 + smoothstep(0.03, 0.0, abs(wave - 1.05)) * 0.28)
        * smoothstep(60.0, 10.0, far) * (skyLow.rgb + 0.2);
    vec3 tilt = normalize(vec3((noise(at * 3.1 + t * 0.6) - 0.5) * 0.35, 1.0, (noise(at * 2.7 - t * 0.5) - 0.5) * 0.35));
    colour += smoothstep(0.985, 0.999, dot(tilt, normalize(view + sun.xyz))) * sunTint.rgb * 0.6;
    float foam = smoothstep(0.16, 0.10, glow + 0.05 * sin(t + wave * 9.0));
    colour = mix(colour, (skyLow.rgb + vec3(1.0)) * 0.5, foam * 0.7);
    vec4 between = air(here);
    result = vec4(mix(colour, between.rgb, between.a), mix(0.72, 0.94, max(glow, between.a)));
}
