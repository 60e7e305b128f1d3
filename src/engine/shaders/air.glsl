// Fog and mist between the eye and a place.
uniform vec4 eye;
uniform vec4 sun;           // direction to the sun
uniform vec4 fogColour;
uniform vec4 fogGlow;       // fog towards the sun
uniform vec4 fogRange;      // begin, end, height of the mist, strength of the mist

// The colour of the air towards a place, and how much of it lies before it.
vec4 air(vec3 place)
{
    vec3 way = place - eye.xyz;
    float far = length(way);
    float haze = clamp((far - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0);
    haze = 1.0 - exp(-2.6 * haze * haze);
    // Mist lies in the valleys and lets the peaks stand out.
    float mist = fogRange.w * exp(-max(place.y, 0.0) / fogRange.z) * smoothstep(fogRange.x * 0.8, fogRange.y * 0.55, far);
    haze = clamp(haze + mist * (1.0 - haze), 0.0, 1.0);
    return vec4(mix(fogColour.rgb, fogGlow.rgb, pow(max(dot(way / far, sun.xyz), 0.0), 5.0)), haze);
}
