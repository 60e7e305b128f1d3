#version 330
// A gradient, a sun or moon, stars, and a few brushed clouds.
in vec3 here;
out vec4 result;

uniform vec4 eye;
uniform vec4 disc;
uniform vec4 skyTop;
uniform vec4 skyLow;
uniform vec4 fogGlow;
uniform vec4 fogColour;
uniform vec4 clouds;        // how much they show, and how stormy they are
uniform vec4 stars;
uniform vec4 time;

float grain(vec3 p) { return fract(sin(dot(p, vec3(127.1, 311.7, 74.7))) * 43758.5453); }

float layer(vec3 cell, vec2 f)
{
    return mix(mix(grain(cell), grain(cell + vec3(1, 0, 0)), f.x), mix(grain(cell + vec3(0, 1, 0)), grain(cell + vec3(1, 1, 0)), f.x), f.y);
}

float noise(vec3 p)
{
    vec3 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(layer(cell, f.xy), layer(cell + vec3(0, 0, 1), f.xy), f.z);
}

void main()
{
    vec3 way = normalize(here - eye.xyz);
    float up = clamp(way.y, 0.0, 1.0);
    float near = max(dot(way, disc.xyz), 0.0);
    vec3 colour = mix(skyLow.rgb, skyTop.rgb, pow(smoothstep(0.0, 0.75, up), 0.7));
    colour = mix(colour, fogColour.rgb, smoothstep(0.10, -0.02, way.y) * 0.8);
    colour = mix(colour, fogGlow.rgb, pow(near, 5.0) * 0.55 * (1.0 - up * 0.5));
    if (stars.x > 0.0)
    {
        vec3 cell = floor(way * 90.0);
        // The more there are, the more of them are small.
        float size = stars.x > 1.0 ? 0.16 + 0.3 * pow(grain(cell.yzx), 6.0) : 0.5;
        float star = step(1.0 - 0.0015 * max(stars.x, 1.0), grain(cell)) * smoothstep(size, size * 0.2, length(fract(way * 90.0) - 0.5));
        colour += star * min(stars.x, 1.0) * smoothstep(0.05, 0.3, up * sqrt(max(stars.x, 1.0))) * (0.75 + 0.25 * sin(time.x * 2.0 + grain(cell.zxy) * 40.0));
    }
    // Long thin clouds: noise stretched along the horizon, cut off hard on one side like a brush stroke.
    vec3 p = vec3(normalize(way.xz) * 3.4, way.y * 15.0) + vec3(time.x * 0.004, 0.0, 0.0);
    float shape = noise(p) * 0.55 + noise(p * vec3(2.2, 2.2, 1.7) + 7.0) * 0.3 + noise(p * vec3(5.0, 5.0, 3.1) + 3.0) * 0.15;
    float cloud = smoothstep(0.54, 0.62, shape + 0.16 * clouds.y) * smoothstep(0.03, 0.14, way.y) * smoothstep(0.75, 0.3, way.y);
    vec3 lit = mix(mix(skyLow.rgb, vec3(1.0), 0.55 - 0.4 * min(stars.x, 1.0)), fogGlow.rgb, pow(near, 3.0) * 0.5);
    lit = mix(lit, skyTop.rgb * (1.25 - 0.7 * shape), clouds.y * smoothstep(0.4, 0.5, shape));
    colour = mix(colour, lit, cloud * clouds.x);
    colour = mix(colour, vec3(1.0, 0.98, 0.90), smoothstep(0.99910, 0.99935, near) + 0.35 * smoothstep(0.985, 1.0, near));
    result = vec4(colour, 1.0);
}
