// Share of sunlight that arrives, from the map that the sun's camera has drawn.
uniform sampler2D shadowMap;
uniform mat4 shadowView;
uniform vec4 shadowOn;
uniform float posed;

float sunlight(vec3 place, vec3 facing)
{
    if (shadowOn.x < 0.5) return 1.0;
    // People do not shade themselves: a sleeve on a face is a smudge. Only what stands half a metre away does.
    vec4 p = shadowView * vec4(place + facing * 0.04 + sun.xyz * 0.5 * posed, 1.0);
    vec3 at = p.xyz / p.w * 0.5 + 0.5;
    if (any(lessThan(at, vec3(0.0))) || any(greaterThan(at, vec3(1.0)))) return 1.0;
    // The outer points count as far as the place reaches into them, so that rims are smooth also from near.
    vec2 point = at.xy * vec2(textureSize(shadowMap, 0)) - 0.5;
    vec2 part = fract(point);
#ifdef WITH_fine
    const int side = 4;
    const float bias = 0.0007;
    ivec2 corner = ivec2(floor(point)) - 1;
    vec4 across = vec4(1.0 - part.x, 1.0, 1.0, part.x), down = vec4(1.0 - part.y, 1.0, 1.0, part.y);
#else
    const int side = 2;
    const float bias = 0.0009;
    ivec2 corner = ivec2(floor(point));
    vec2 across = vec2(1.0 - part.x, part.x), down = vec2(1.0 - part.y, part.y);
#endif
#if defined(GL_ARB_texture_gather) && !defined(WITH_fine)
    // All four at once, from the upper left one clockwise.
    vec4 depths = textureGather(shadowMap, vec2(corner + 1) / vec2(textureSize(shadowMap, 0)));
    float lit = dot(step(at.z - bias, depths), vec4(across * down.y, across.yx * down.x));
#else
    float lit = 0.0;
    for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++)
            lit += at.z - bias > texelFetch(shadowMap, corner + ivec2(x, y), 0).r ? 0.0 : across[x] * down[y];
#endif
    // The shadow fades out at the border of the map.
    vec2 border = smoothstep(0.38, 0.5, abs(at.xy - 0.5));
    return mix(lit / float((side - 1) * (side - 1)), 1.0, max(border.x, border.y));
}
