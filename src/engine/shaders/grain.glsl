// Chance that is the same at the same place. Without sin, which costs a processor ten times as much.
float grain(vec2 p)
{
    p = 50.0 * fract(p * vec2(0.3183099, 0.3678794) + vec2(0.71, 0.113)) + 3.0;
    return fract(p.x * p.y * (p.x + p.y));
}

float noise(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(grain(cell), grain(cell + vec2(1, 0)), f.x), mix(grain(cell + vec2(0, 1)), grain(cell + vec2(1, 1)), f.x), f.y);
}
