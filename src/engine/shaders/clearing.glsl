// Scenery opens where it would hide whom the camera follows, and where it touches the lens. Needs air.glsl.
uniform vec4 subject;       // his feet; 1 when there is somebody

#ifdef WITH_asOne
flat in vec4 root;

// A tree fades as one: the point of its trunk nearest to the line of sight speaks for the whole crown.
vec3 spokesman(vec3 sight)
{
    float share = clamp(dot(root.xz - eye.xz, sight.xz) / dot(sight.xz, sight.xz), 0.0, 1.0);
    return vec3(root.x, clamp(eye.y + share * sight.y, root.y + root.w, root.y + 3.5 * root.w), root.z);
}
#endif

bool cleared(vec3 place)
{
#ifdef WITH_givesWay
    if (subject.w < 0.5) return false;
    vec3 sight = subject.xyz + vec3(0.0, 1.1, 0.0) - eye.xyz, judged = place;
    float whole = length(sight), crown = 0.0;
#ifdef WITH_asOne
    judged = spokesman(sight);
    crown = 0.9 * root.w;   // its rim may show beside him
#endif
    float along = dot(judged - eye.xyz, sight) / whole, nearer = whole / max(along, 0.01);
    // As seen on the screen, in metres at his distance.
    float aside = length((judged - eye.xyz) * nearer - sight) - crown * nearer;
    float open = (1.0 - smoothstep(1.7, 2.3, aside)) * smoothstep(0.9, 1.5, whole - along + crown);
    // What stands nearer to the lens than to him would fill the screen.
    open = max(open, 1.0 - smoothstep(max(2.2, 0.38 * whole), max(3.0, 0.5 * whole), along));
#ifdef WITH_asOne
    // Stumps stay, and so do bushes, which hide nobody, until the lens runs into them.
    open *= max(step(min(0.85 * root.w, 1.1), place.y - root.y), 1.0 - smoothstep(1.2, 2.0, distance(root.xz, eye.xz)));
#else
    // Bridges and stairs stay under his feet.
    open *= smoothstep(0.8, 1.1, place.y - subject.y);
#endif
    // Solid things cannot be half clear, so the rim loses more and more of its points.
    return open > 0.01 + 0.98 * fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584))));
#else
    return false;
#endif
}
