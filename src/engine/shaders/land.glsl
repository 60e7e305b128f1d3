// How the ground is painted: soft masks from a picture, their edges made ragged here so that they stay crisp from near.
#include "grain.glsl"
uniform sampler2D landPaint;
uniform vec4 landPlace;     // corner, 1 / size
uniform vec4 grassColour;
uniform vec4 meadowColour;
uniform vec4 woodColour;
uniform vec4 earthColour;
uniform vec4 stoneColour;
uniform vec4 bedColour;
uniform vec4 roundPaving;   // middle and radius of a square whose stones lie in rings
uniform vec4 shore;         // below this height it is wet; 1 where joints are swept

// What is missed only from near.
float fineNoise(vec2 p)
{
#ifdef WITH_fine
    return noise(p);
#else
    return 0.5;
#endif
}

vec4 paintAt(vec2 at)
{
    return textureLod(landPaint, (at - landPlace.xy) * landPlace.zw, 0.0);
}

struct Stone { vec2 inside, size, number; vec3 tone; };

// One stone, seen from a point inside it: each has its own tone, worn corners, a light rim, and moss in some joints.
vec3 slab(vec2 at, Stone one, vec3 base, float blur)
{
    vec2 inside = one.inside, size = one.size, number = one.number;
    vec2 corner = max(0.1 - min(inside, size - inside), 0.0);
    float rim = 0.1 - length(corner) - 0.018 * fineNoise(at * 6.0);
    vec3 stone = one.tone * (0.88 + 0.18 * grain(number + 7.0)) * mix(vec3(1.04, 1.0, 0.93), vec3(0.96, 1.0, 1.04), grain(number + 2.0));
    stone *= 0.95 + 0.06 * noise(at * 2.6 + number * 5.0) + 0.04 * fineNoise(at * 11.0);
    stone *= 1.0 + 0.07 * (1.0 - smoothstep(0.03, 0.065, rim));
    vec3 joint = mix(base * 0.58, grassColour.rgb * 0.72, smoothstep(0.45, 0.65, noise(at * 0.6)));
    joint = mix(joint, one.tone * 0.7, shore.y);
    return mix(joint, stone, smoothstep(0.008 - blur, 0.016 + blur, rim));
}

// Rings of stones; dark ones frame a flower of eight petals, red and ochre.
Stone rings(vec2 at, float blur)
{
    const float width = 0.6, whole = 6.2832;
    vec2 way = at - roundPaving.xy;
    float far = length(way), ring = floor(far / width), turn = atan(way.y, way.x) / whole + 0.5;
    float count = 8.0 * floor(ring * 0.55 + 1.0), around = turn * count + 0.5 * mod(ring, 2.0);
    vec2 size = vec2(whole * far / count, width);
    bool frame = ring == 4.0 || (ring + 2.0) * width > roundPaving.z + 0.01;
    vec3 tone = stoneColour.rgb * (frame ? vec3(0.68, 0.73, 0.78) : vec3(1.0));
    float petal = abs(cos(turn * whole * 4.0));
    tone = mix(vec3(0.72, 0.47, 0.39), tone, smoothstep(0.0, 0.02 + blur, far - 1.25 - 1.0 * sqrt(petal)));
    tone = mix(vec3(0.86, 0.72, 0.45), tone, smoothstep(0.0, 0.02 + blur, far - width));
    return Stone(vec2(fract(around), fract(far / width)) * size, size, vec2(mod(floor(around), count), ring), tone);
}

// Flat stones in rows that are laid by eye; a stone is there whole or not at all.
vec3 paving(vec2 at, vec3 base, float blur)
{
    float row = floor(at.y / 0.62);
    vec2 size = vec2(0.7 + 0.4 * grain(vec2(row, 1.0)), 0.62);
    float shift = grain(vec2(row, 3.0)) * size.x;
    vec2 stone = vec2(floor((at.x + shift) / size.x), row);
    vec2 middle = (stone + 0.5) * size - vec2(shift, 0.0);
    Stone one = Stone(vec2(at.x + shift, at.y) - stone * size, size, stone, stoneColour.rgb * 0.96);
    if (distance(at, roundPaving.xy) < roundPaving.z) one = rings(at, blur);
    else if (paintAt(middle).g < 0.35 + 0.5 * grain(stone)) return base;
    return slab(at, one, base, blur);
}

vec3 landColour(vec3 place, vec4 mask)
{
    vec2 at = place.xz;
    float broad = noise(at * 0.11), fine = noise(at * 1.7);
    vec3 green = mix(grassColour.rgb, meadowColour.rgb, smoothstep(0.3, 0.75, broad * 0.75 + fine * 0.25));
    green = mix(green, woodColour.rgb, smoothstep(2.0, 11.0, place.y + broad * 3.0));
    // Short brush strokes, all one way.
    green *= 0.965 + 0.07 * fineNoise(at * vec2(7.0, 2.6));
    float ragged = (fine - 0.5) * 0.5 + (noise(at * 4.3) - 0.5) * 0.25;
    vec3 earth = earthColour.rgb * (0.94 + 0.08 * noise(at * 2.3) + 0.03 * fineNoise(at * vec2(3.0, 7.0)));
    // Darker where it is damp and towards the grass, so that a road has a worn middle.
    earth *= mix(vec3(0.87, 0.86, 0.82), vec3(1.0), smoothstep(0.3, 0.62, noise(at * 0.37) * 0.7 + fine * 0.3) * 0.6 + 0.4 * smoothstep(0.6, 1.0, mask.r));
    vec3 colour = mix(green, earth, smoothstep(0.42, 0.58, mask.r + ragged * (1.0 - abs(mask.r * 2.0 - 1.0))));
    return mix(colour, bedColour.rgb, smoothstep(0.12, -0.35, place.y - shore.x));
}
