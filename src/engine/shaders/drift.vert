#version 330
in vec3 place;              // in the box, 0 to 1
in vec4 outline;            // which corner
in vec4 extra;              // its own time

uniform mat4 look;
uniform mat4 projection;
uniform vec4 eye;
uniform vec4 time;
uniform vec4 driftBox;      // half sides, size of a piece
uniform vec4 driftWind;     // metres a second; 1 when it glows, -1 when it is a bird
uniform vec4 driftMiddle;   // of the box; 1 when it stays there

out vec2 across;
out float strength;
out float beat;             // of its wings: 1 up, -1 down
out vec3 here;

void main()
{
    float own = extra.x * 6.283;
    vec3 side = driftBox.xyz * 2.0;
    vec3 at = place * side + driftWind.xyz * time.x * (0.7 + 0.6 * extra.x);
    at += vec3(sin(time.x * 0.9 + own * 5.0), sin(time.x * 0.7 + own * 3.0) * 0.4, cos(time.x * 0.8 + own * 7.0)) * 0.35;
    // Whoever leaves the box comes in again on its other side.
    vec3 middle = mix(eye.xyz, driftMiddle.xyz, driftMiddle.w), low = middle - driftBox.xyz;
    here = low + mod(at - low, side);
    vec3 edge = abs(here - middle) / driftBox.xyz;
    float inside = smoothstep(1.0, 0.8, max(edge.x, max(edge.y, edge.z)));
    // A petal before the lens would hide the world.
    inside *= smoothstep(0.8, 2.2, distance(here, eye.xyz));
    strength = inside * mix(1.0, smoothstep(0.1, 0.9, sin(time.x * 1.3 + own * 9.0)), max(driftWind.w, 0.0));
    across = outline.xy * 2.0 - 1.0;
    vec2 corner = across;
    beat = sin(time.x * 9.0 + own * 6.0);
    if (driftWind.w == 0.0)
    {
        // Petals tumble: seen from the edge they are thin.
        float turn = time.x * 2.0 + own * 4.0;
        corner = vec2(corner.x * cos(turn) - corner.y * sin(turn), (corner.x * sin(turn) + corner.y * cos(turn)) * (0.25 + 0.75 * abs(sin(turn * 0.7))));
    }
    vec4 seen = look * vec4(here, 1.0);
    seen.xy += corner * driftBox.w;
    gl_Position = projection * seen;
}
