#version 330
in vec2 across;
in float strength;
in float beat;
in vec3 here;
out vec4 result;
uniform vec4 driftColour;
uniform vec4 driftWind;
uniform vec4 sunTint;

float spark() { return pow(clamp(1.0 - length(across), 0.0, 1.0), 2.0); }

float petal() { return smoothstep(0.9, 0.75, abs(across.x) + abs(across.y) * 0.8); }

// Two bent wings, thin at their tips.
float bird()
{
    float span = abs(across.x), lift = beat * 0.45;
    float wing = lift * sin(span * 2.4) - 0.35 * span * span;
    float thick = 0.2 * (1.0 - span);
    return smoothstep(0.0, 0.06, thick - abs(across.y - wing));
}

void main()
{
    float shape = driftWind.w > 0.0 ? spark() : driftWind.w < 0.0 ? bird() : petal();
    float cover = shape * strength * driftColour.a;
    vec3 tint = driftWind.w > 0.0 ? vec3(1.0) : sunTint.rgb;
    result = vec4(driftColour.rgb * tint, cover);
}
