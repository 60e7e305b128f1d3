#version 330
// One even colour on every second point: half clear, and however many surfaces lie behind each other, it stays even.
out vec4 result;
uniform vec4 _TintColor;

void main()
{
    if (mod(floor(gl_FragCoord.x) + floor(gl_FragCoord.y), 2.0) > 0.5) discard;
    result = vec4(_TintColor.rgb, 1.0);
}
