// Warm light of the nearest lanterns and fires.
uniform vec4 lamps;         // how much they count at this hour, and their colour
uniform vec4 lamp0;         // place, strength
uniform vec4 lamp1;
uniform vec4 lamp2;
uniform vec4 lamp3;
uniform vec4 lamp4;
uniform vec4 lamp5;
uniform vec4 lamp6;
uniform vec4 lamp7;

float lampAt(vec4 lamp, vec3 place, vec3 facing)
{
    vec3 way = lamp.xyz - place;
    float away = dot(way, way);
    return lamp.w * max(0.3 + 0.7 * dot(facing, way * inversesqrt(away + 0.01)), 0.0) / (1.0 + away * 0.3) * smoothstep(70.0, 10.0, away);
}

vec3 lamplight(vec3 place, vec3 facing)
{
#ifdef WITH_lamps
    float sum = lampAt(lamp0, place, facing) + lampAt(lamp1, place, facing) + lampAt(lamp2, place, facing) + lampAt(lamp3, place, facing)
              + lampAt(lamp4, place, facing) + lampAt(lamp5, place, facing) + lampAt(lamp6, place, facing) + lampAt(lamp7, place, facing);
    return lamps.yzw * sum * lamps.x;
#else
    return vec3(0.0);
#endif
}
