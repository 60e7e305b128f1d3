#version 330
// Dark in the middle, nothing at the rim.
in float glow;
out vec4 result;
uniform vec4 _TintColor;

void main()
{
    result = vec4(_TintColor.rgb, _TintColor.a * glow * glow * (3.0 - 2.0 * glow));
}
