#version 330
in vec2 place;
out vec4 result;

uniform sampler2D picture;
// One of its points.
uniform vec4 grain;

const float Faint = 0.04;
const float Longest = 6.0;

vec3 at(vec2 aside)
{
    return texture(picture, place + aside * grain.xy).rgb;
}

float light(vec3 colour)
{
    return dot(colour, vec3(0.3, 0.59, 0.11));
}

// Large points show as steps along every outline: each edge is blurred along itself, and all else stays as it is.
void main()
{
    vec3 middle = at(vec2(0.0));
    result = vec4(middle, 1.0);
    // Between the points, so that each look takes in four of them.
    float a = light(at(vec2(-0.5, 0.5))), b = light(at(vec2(0.5, 0.5)));
    float c = light(at(vec2(-0.5, -0.5))), d = light(at(vec2(0.5, -0.5)));
    float here = light(middle);
    float least = min(here, min(min(a, b), min(c, d)));
    float most = max(here, max(max(a, b), max(c, d)));
    if (most - least < max(Faint, most * 0.1)) return;

    vec2 edge = vec2(c + d - a - b, b + d - a - c);
    edge = clamp(edge / (min(abs(edge.x), abs(edge.y)) + 0.02), -Longest, Longest);
    vec3 near = (at(edge * -0.17) + at(edge * 0.17)) * 0.5;
    vec3 wide = near * 0.5 + (at(edge * -0.5) + at(edge * 0.5)) * 0.25;
    // Past the end of an edge lies something else.
    float found = light(wide);
    result.rgb = found < least || found > most ? near : wide;
}
