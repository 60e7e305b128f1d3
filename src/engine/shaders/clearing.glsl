// Scenery opens where it would hide whom the camera follows, and where it touches the lens. Needs air.glsl.
uniform vec4 subject;       // his feet; 1 when there is somebody

bool cleared(vec3 place)
{
#ifdef WITH_givesWay
    if (subject.w < 0.5) return false;
    vec3 sight = subject.xyz + vec3(0.0, 1.1, 0.0) - eye.xyz;
    float whole = length(sight), along = dot(place - eye.xyz, sight) / whole;
    // As seen on the screen, in metres at his distance.
    float aside = length((place - eye.xyz) * whole / max(along, 0.01) - sight);
    float open = (1.0 - smoothstep(1.7, 2.3, aside)) * smoothstep(0.9, 1.5, whole - along);
    // What stands nearer to the lens than to him would fill the screen.
    open = max(open, 1.0 - smoothstep(max(2.2, 0.38 * whole), max(3.0, 0.5 * whole), along));
    // Bridges and stairs stay under his feet.
    open *= smoothstep(0.8, 1.1, place.y - subject.y);
    // Solid things cannot be half clear, so the rim loses more and more of its points.
    return open > 0.01 + 0.98 * fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584))));
#else
    return false;
#endif
}
