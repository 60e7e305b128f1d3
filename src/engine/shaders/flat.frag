#version 330
out vec4 result;
uniform vec4 _TintColor;

void main()
{
    result = _TintColor;
}
