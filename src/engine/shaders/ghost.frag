#version 330
// Clear in the middle, bright where the surface turns away.
in vec3 here;
in vec3 facing;
in vec4 paint;
out vec4 result;
uniform vec4 eye;
uniform vec4 _Bright;
uniform vec4 _TintColor;

void main()
{
    float rim = 1.0 - abs(dot(normalize(facing), normalize(eye.xyz - here)));
    vec3 light = mix(paint.rgb, vec3(0.75, 0.95, 1.0), 0.55) * _TintColor.rgb;
    result = vec4(light * (0.6 + rim) + _Bright.x * 0.3, (0.16 + 0.75 * rim * rim) * _TintColor.a);
}
