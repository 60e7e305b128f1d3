#version 330
// Tufts in the colour of the ground they stand on, paler towards their tips.
#include "land.glsl"
in vec3 place;
in vec4 colour;             // white takes that of the ground; flowers bring their own
in vec4 extra;              // glow, sway
in vec4 copyPlace;
in vec4 copyLook;

uniform mat4 look;
uniform mat4 projection;
uniform vec4 time;
uniform vec4 eye;

out vec3 here;
out vec4 paint;
out vec3 root;

void main()
{
    vec3 p = vec3(place.x * copyLook.w + place.z * copyLook.x, place.y, place.z * copyLook.w - place.x * copyLook.x) * copyPlace.w;
    root = copyPlace.xyz;
    vec2 gust = vec2(sin(time.x * 1.7 + root.x * 0.35 + root.z * 0.2), sin(time.x * 1.3 + root.z * 0.4)) * 0.7
              + vec2(sin(time.x * 4.1 + root.x * 2.0), cos(time.x * 3.7 + root.z * 2.3)) * 0.3;
    p.xz += gust * extra.y * 0.5 * copyPlace.w;
    // A blade before the lens would be as large as a house.
    p *= smoothstep(0.8, 2.4, distance(root, eye.xyz));
    here = root + p;
    vec4 mask = paintAt(root.xz);
    vec3 ground = landColour(root, mask);
    bool own = min(colour.r, min(colour.g, colour.b)) < 0.995;
    paint = vec4((own ? colour.rgb : ground * mix(1.0, 1.28, smoothstep(0.0, 0.25, place.y))) * (1.0 + copyLook.y), 1.0);
    paint.rgb *= 0.55 + 0.45 * mask.b;
    paint.a = mask.a;
    gl_Position = projection * (look * vec4(here, 1.0));
}
