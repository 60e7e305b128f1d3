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
    vec2 texel = 1.0 / vec2(textureSize(shadowMap, 0));
    float lit = 0.0;
    for (int y = 0; y < 4; y++)
        for (int x = 0; x < 4; x++)
            lit += at.z - 0.0007 > texture(shadowMap, at.xy + (vec2(x, y) - 1.5) * texel).r ? 0.0 : 1.0;
    // The shadow fades out at the border of the map.
    vec2 border = smoothstep(0.38, 0.5, abs(at.xy - 0.5));
    return mix(lit / 16.0, 1.0, max(border.x, border.y));
}
