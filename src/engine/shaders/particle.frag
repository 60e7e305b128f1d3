#version 330
// The sheet says how much light there is; where it is strong the colour turns white.
in vec2 at;
in vec4 tint;
out vec4 result;
uniform sampler2D sheet;
uniform vec4 heat;          // how white the middle gets, how much of the picture is hidden

void main()
{
    float light = texture(sheet, at).a;
    vec3 hot = mix(tint.rgb, vec3(1.0), smoothstep(0.62, 1.0, light) * heat.x);
    float strength = light * tint.a;
    result = vec4(hot * strength, strength * heat.y);
}
