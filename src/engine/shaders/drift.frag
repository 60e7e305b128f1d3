#version 330
in vec2 across;
in float strength;
in vec3 here;
out vec4 result;
uniform vec4 driftColour;
uniform vec4 driftWind;
uniform vec4 sunTint;

void main()
{
    float away = length(across);
    float shape = driftWind.w > 0.5 ? pow(clamp(1.0 - away, 0.0, 1.0), 2.0) : smoothstep(0.9, 0.75, abs(across.x) + abs(across.y) * 0.8);
    float cover = shape * strength * driftColour.a;
    vec3 tint = driftWind.w > 0.5 ? vec3(1.0) : sunTint.rgb;
    result = vec4(driftColour.rgb * tint, cover);
}
