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
uniform vec4 skyTop;
uniform vec4 skyLow;

// Small stones trodden into the earth: light above, dark below. From afar they are too small to be seen one by one.
vec3 pebbles(vec2 at, float blur, vec3 base)
{
    vec2 cell = floor(at * 1.9);
    float luck = grain(cell + 5.0);
    if (luck > 0.15 + 0.6 * smoothstep(0.4, 0.8, noise(at * 0.45))) return base;
    vec2 way = at * 1.9 - cell - vec2(0.3 + 0.4 * grain(cell), 0.3 + 0.4 * grain(cell + 9.0));
    float size = 0.05 + 0.28 * luck * luck;
    float far = length(way * vec2(1.0, 1.45)), under = length((way + vec2(0.02, 0.035)) * vec2(1.0, 1.45));
    vec3 shown = mix(base * 0.8, base, smoothstep(size, size + 0.02 + blur, under));
    shown = mix(mix(base, stoneColour.rgb, 0.55) * (1.0 + 0.1 * luck), shown, smoothstep(size, size + 0.012 + blur, far));
    return mix(shown, base, smoothstep(0.1, 0.35, blur));
}

// Dry stone in courses that follow the height, so that every wall draws the line of its hill.
vec3 courses(vec3 place, float wall, vec3 base, float blur)
{
    float height = place.y * 6.0 + 0.5 * noise(place.xz * 1.3), row = floor(height);
    float along = (place.x + place.z * 0.6) * 1.5 + 1.6 * noise(place.xz * 0.8 + row * 3.0) + grain(vec2(row, 2.0));
    vec3 stone = stoneColour.rgb * (0.88 + 0.2 * grain(vec2(floor(along), row))) * (0.93 + 0.12 * fract(height));
    float joint = min(min(fract(height), 1.0 - fract(height)), min(fract(along), 1.0 - fract(along)) * 2.0);
    stone = mix(mix(stone, grassColour.rgb, 0.4) * 0.74, stone, smoothstep(0.05 - blur, 0.11 + blur, joint));
    return mix(base, stone, smoothstep(0.42, 0.52, wall + 0.3 * (noise(place.xz * 2.2) - 0.5)));
}

// Squares of veined stone, laid on their points and joined with bronze; the rings keep their own stones.
vec3 tiles(vec2 at, vec3 base, float blur)
{
    if (distance(at, roundPaving.xy) < roundPaving.z) return base;
    vec2 place = vec2(at.x + at.y, at.x - at.y) / 3.0, tile = floor(place), rim = min(place - tile, 1.0 - place + tile);
    vec3 stone = stoneColour.rgb * (0.62 + 0.3 * mod(tile.x + tile.y, 2.0));
    float vein = abs(noise(at * 0.8 + tile * 7.0) + 0.2 * noise(at * 3.0) - 0.6);
    stone *= 1.0 + 0.22 * smoothstep(0.04 + blur, 0.0, vein);
    return mix(vec3(0.5, 0.36, 0.2), stone, smoothstep(0.006 - blur * 0.5, 0.01 + blur * 0.5, min(rim.x, rim.y)));
}

// A lamp as a level floor gives it back: drawn out towards whoever looks.
float gleam(vec4 lamp, vec3 way)
{
    vec3 to = normalize(lamp.xyz - here);
    vec2 ahead = normalize(way.xz);
    float aside = to.x * ahead.y - to.z * ahead.x, above = to.y + way.y;
    return lamp.w * step(0.0, dot(to.xz, ahead)) * exp(-aside * aside * 50.0 - above * above * 22.0);
}

vec3 mirrored()
{
    vec3 way = normalize(here - eye.xyz);
    float lights = gleam(lamp0, way) + gleam(lamp1, way) + gleam(lamp2, way) + gleam(lamp3, way)
                 + gleam(lamp4, way) + gleam(lamp5, way) + gleam(lamp6, way) + gleam(lamp7, way);
    float flatly = pow(1.0 + way.y, 4.0), shafts = smoothstep(0.3, 0.8, noise(vec2(atan(way.x, way.z) * 14.0, way.y * 2.0)));
    return lamps.yzw * lights * 0.6 + fogGlow.rgb * flatly * (0.22 + 0.3 * shafts);
}

void main()
{
    vec4 mask = paintAt(here.xz);
    vec3 base = landColour(here, mask);
    float blur = fwidth(here.x + here.z) * 1.9;
    if (mask.r > 0.6 && here.y > shore.x + 0.1) base = pebbles(here.xz, blur, base);
#ifdef WITH_terraced
    if (mask.g > 0.02 && distance(here.xz, roundPaving.xy) > roundPaving.z + 1.0) base = courses(here, mask.g - mask.r, base, blur * 0.6);
    else
#endif
    if (mask.g > 0.02) base = paving(here.xz, base, blur * 0.2);
#ifdef WITH_polished
    if (mask.g > 0.5) base = tiles(here.xz, base, blur * 0.2);
#endif
    vec3 n = normalize(facing);
    float lit = smoothstep(-0.06, 0.14, dot(n, sun.xyz)) * min(sunlight(here, n), smoothstep(0.25, 0.75, mask.a));
    // Where nobody could climb, the rock comes through in layers.
    float steep = 1.0 - smoothstep(0.6, 0.68, n.y + 0.14 * (noise(here.xz * 0.7) - 0.5));
    if (steep > 0.0 && here.y > shore.x + 0.5)
    {
        float layer = noise(vec2((here.x + here.z) * 0.22, here.y * 1.5));
        base = mix(base, stoneColour.rgb * (0.66 + 0.1 * smoothstep(0.4, 0.45, layer) + 0.1 * layer), steep);
    }
#ifdef WITH_flooded
    float wet = smoothstep(0.985, 0.992, n.y) * smoothstep(0.1, 0.04, max(mask.r, mask.g)) * smoothstep(0.86, 0.9, mask.b);
    // Clouds lie far above, so their picture wanders with the eye.
    vec3 way = normalize(here - eye.xyz);
    float cloud = smoothstep(0.5, 0.62, noise(way.xz / (0.25 - way.y) * 2.2));
    base = mix(base, mix(mix(skyLow.rgb, skyTop.rgb, min(0.3 - way.y * 1.2, 0.8)), vec3(1.0), cloud * 0.55), wet * 0.88);
#endif
    base *= 0.5 + 0.5 * mask.b;
    vec3 deep = base * mix(vec3(1.12), base * 1.25, 0.4);
    vec3 shown = mix(deep * shadeTint.rgb, base * sunTint.rgb, lit) * (0.94 + 0.06 * n.y);
    shown += base * lamplight(here, n);
#ifdef WITH_polished
    shown += mirrored() * step(0.5, mask.g) * mask.b * (0.6 + 0.4 * lit);
#endif
    vec4 between = air(here);
    result = vec4(mix(shown, between.rgb, between.a), 1.0);
}
