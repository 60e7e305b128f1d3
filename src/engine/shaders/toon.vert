#version 330
// One vertex shader for all solid things: bones, wind, and the outline as a blown-up copy.
in vec3 place;
in vec4 normal;             // as a unit vector in 0 to 1
in vec4 colour;             // rgb, sheen
in vec4 outline;            // direction and width of the outline
in vec4 extra;              // glow, sway
in vec4 joints;             // two bones, share of the second
in vec4 copyPlace;          // of one copy among many: place and size; a lone thing reads 0, 0, 0, 1
in vec4 copyLook;           // sine of its turn, how much lighter it is, nothing, cosine

uniform mat4 world;
uniform mat4 look;
uniform mat4 projection;
uniform mat4 bones[40];
uniform vec4 eye;
uniform vec4 time;
uniform vec4 pixel;         // its height for each metre of distance, and at any distance; how many of them a line needs to be whole
uniform vec4 inkWidth;      // in pixels of a picture 720 high; 0 draws the surface itself
uniform vec4 nearness;      // metres that it counts as nearer than it is

out vec3 here;
out vec3 facing;
out vec4 paint;
out float glow;
out float pen;
out vec3 outward;           // of the outline
out float strength;         // of its ink
#ifdef WITH_asOne
flat out vec4 root;         // where the copy stands, and its size
#endif

vec3 turned(vec3 v)
{
    return vec3(v.x * copyLook.w + v.z * copyLook.x, v.y, v.z * copyLook.w - v.x * copyLook.x);
}

void main()
{
    mat4 bend = mat4(1.0);
#ifdef WITH_posed
    bend = bones[int(joints.x)] * (1.0 - joints.z / 255.0) + bones[int(joints.y)] * (joints.z / 255.0);
#endif
    vec4 point = bend * vec4(place, 1.0);
    point.xyz = turned(point.xyz) * copyPlace.w + copyPlace.xyz;
    vec3 still = (world * point).xyz;

    vec2 gust = vec2(sin(time.x * 1.7 + still.x * 0.35 + still.z * 0.2), sin(time.x * 1.3 + still.z * 0.4)) * 0.7
              + vec2(sin(time.x * 4.1 + still.x * 2.0), cos(time.x * 3.7 + still.z * 2.3)) * 0.3;
    point.xz += gust * extra.y * 0.5;

    outward = vec3(0.0);
    strength = 1.0;
#ifdef WITH_inkWidth
    // As wide as a pen on the screen, but never thicker than 9 mm, or far figures would turn black.
    float onePixel = (pixel.x * distance(eye.xyz, still) + pixel.y) / length(world[0].xyz);
    float width = min(inkWidth.x * onePixel, 0.009) * outline.w * 2.0;
    // A thinner line would break into dashes: it is drawn wider, and fainter for it.
    float whole = max(width, pixel.z * onePixel);
    if (width < whole) strength = width / whole;
    width = whole;
    vec3 away = normalize(turned(mat3(bend) * (outline.xyz * 2.0 - 1.0)));
    point.xyz += away * width;
    outward = mat3(world) * away;
#endif
    here = (world * point).xyz;
    facing = normalize(mat3(world) * turned(mat3(bend) * (normal.xyz * 2.0 - 1.0)));
    paint = vec4(colour.rgb * (1.0 + copyLook.y), colour.a);
    glow = extra.x;
    gl_Position = projection * (look * vec4(here, 1.0));
#ifdef WITH_nearness
    vec4 nearer = projection * (look * vec4(here + normalize(eye.xyz - here) * nearness.x, 1.0));
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
#endif
    pen = outline.w;
#ifdef WITH_asOne
    root = vec4((world * vec4(copyPlace.xyz, 1.0)).xyz, copyPlace.w);
#endif
}
