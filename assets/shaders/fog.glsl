// How much of a place is lost in the distance.
#keywords _FOG_OF_WAR

uniform vec3 _FogColor, _CameraPosition;
uniform vec4 _FogRange;    // start, 1 / length, density, mode

#ifdef _FOG_OF_WAR
const float SEEN_IN_MIST = 0.3, MIST_FROM = 2.5, MIST_TO = 11.0;    // cliffs and high trees stand out of it
uniform sampler2D _FogOfWar;
uniform vec4 _FogOfWarArea;    // left and near edge, 1 / width, 1 / depth
#endif

float clearOfHaze(vec3 place) {
    float away = distance(place, _CameraPosition);
#ifdef _FOG_EXPONENTIAL
    float thick = away * _FogRange.z;
    return exp(-(_FogRange.w > 2.5 ? thick * thick : thick));
#else
    return clamp(1.0 - (away - _FogRange.x) * _FogRange.y, 0.0, 1.0);
#endif
}

// 0 where nobody has lifted the mist yet.
float openAt(vec3 place) {
#ifdef _FOG_OF_WAR
    float open = textureLod(_FogOfWar, (place.xz - _FogOfWarArea.xy) * _FogOfWarArea.zw, 0.0).r;
    return max(open, clamp(-place.y, 0.0, 1.0));    // it lies on the land, not on lakes or chasms below
#else
    return 1.0;
#endif
}

// The haze of the distance, and the mist over land that nobody has opened yet.
float fogAt(vec3 place) {
    float clear = clearOfHaze(place);
#ifdef _FOG_OF_WAR
    float above = 0.8 * clamp((place.y - MIST_FROM) / (MIST_TO - MIST_FROM), 0.0, 1.0);
    clear *= mix(SEEN_IN_MIST, 1.0, max(openAt(place), above));
#endif
    return 1.0 - clear;
}
