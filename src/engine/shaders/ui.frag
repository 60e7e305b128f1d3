in vec2 at;
in vec4 tint;
in vec4 change;

uniform sampler2D picture;
uniform float sweep;

out vec4 result;

void main() {
    vec4 colour = texture(picture, at) * tint;
    if (change.x > 0.0) {
        float light = dot(colour.rgb, vec3(0.3, 0.59, 0.11));
        colour.rgb = mix(colour.rgb, vec3(light) * 0.85, change.x);
    }
    if (change.y > 0.0) {
        // A slanted band that crosses the widget and then rests.
        float away = abs(change.z - sweep);
        colour.rgb += change.y * 0.45 * smoothstep(0.14, 0.0, away);
    }
    result = colour;
}
