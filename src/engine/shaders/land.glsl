// How the ground is painted: soft masks from a picture, their edges made ragged here so that they stay crisp from near.
uniform sampler2D landPaint;
uniform vec4 landPlace;     // corner, 1 / size
uniform vec4 grassColour;
uniform vec4 meadowColour;
uniform vec4 woodColour;
uniform vec4 earthColour;
uniform vec4 stoneColour;
uniform vec4 bedColour;
uniform vec4 shore;         // below this height it is wet

float grain(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(grain(cell), grain(cell + vec2(1, 0)), f.x), mix(grain(cell + vec2(0, 1)), grain(cell + vec2(1, 1)), f.x), f.y);
}

vec4 paintAt(vec2 at)
{
    return textureLod(landPaint, (at - landPlace.xy) * landPlace.zw, 0.0);
}

// Flat stones in rows that are laid by eye; a stone is there whole or not at all.
vec3 paving(vec2 at, vec3 base)
{
    vec2 size = vec2(1.02, 0.74);
    float row = floor(at.y / size.y);
    float shift = fract(row * 0.5) * size.x + grain(vec2(row, 3.0)) * 0.2;
    vec2 stone = vec2(floor((at.x + shift) / size.x), row);
    vec2 inside = vec2(at.x + shift, at.y) - stone * size;
    vec2 middle = vec2((stone.x + 0.5) * size.x - shift, (row + 0.5) * size.y);
    if (paintAt(middle).g < 0.35 + 0.3 * grain(stone)) return base;
    vec2 rim = min(inside, size - inside);
    float joint = smoothstep(0.012, 0.035, min(rim.x, rim.y));
    vec3 flat_ = stoneColour.rgb * (0.93 + 0.12 * grain(stone + 7.0)) * (0.985 + 0.03 * noise(at * 9.0));
    return mix(base * 0.72, flat_, joint);
}

vec3 landColour(vec3 place, vec4 mask)
{
    vec2 at = place.xz;
    float broad = noise(at * 0.11), fine = noise(at * 1.7);
    vec3 green = mix(grassColour.rgb, meadowColour.rgb, smoothstep(0.3, 0.75, broad * 0.75 + fine * 0.25));
    green = mix(green, woodColour.rgb, smoothstep(2.0, 11.0, place.y + broad * 3.0));
    // Short brush strokes, all one way.
    green *= 0.965 + 0.07 * noise(at * vec2(7.0, 2.6));
    float ragged = (fine - 0.5) * 0.5 + (noise(at * 4.3) - 0.5) * 0.25;
    vec3 earth = earthColour.rgb * (0.94 + 0.08 * noise(at * 2.3) + 0.03 * noise(at * vec2(3.0, 7.0)));
    vec3 colour = mix(green, earth, smoothstep(0.42, 0.58, mask.r + ragged * (1.0 - abs(mask.r * 2.0 - 1.0))));
    return mix(colour, bedColour.rgb, smoothstep(0.12, -0.35, place.y - shore.x));
}
