// What falls on a point of the scene. All colours are linear and multiply the albedo.
const float SHINE = 1.7;    // of faces that are lamps themselves

#keywords _FOG_OF_WAR

uniform vec3 _AmbientSky, _AmbientHorizon, _AmbientGround;
uniform vec3 _FogColor, _CameraPosition;
uniform vec4 _FogRange;    // start, 1 / length, density, mode

#ifdef _FOG_OF_WAR
const float SEEN_IN_MIST = 0.15;
uniform sampler2D _FogOfWar;
uniform vec4 _FogOfWarArea;    // left and near edge, 1 / width, 1 / depth
#endif

uniform vec4 _MainLightColor, _MainLightPosition, _MainLightDirection, _MainLightSpotAngles;
uniform vec4 _DirectionalLightColor, _DirectionalLightDirection;
uniform int _OtherLightCount;
uniform vec4 _OtherLightColors[4], _OtherLightPositions[4], _OtherLightDirections[4], _OtherLightSpotAngles[4];

uniform mat4 _ShadowMatrix;
uniform float _NormalBias;

// The haze of the distance, and the mist over land that nobody has opened yet.
float fogAt(vec3 place) {
    float away = distance(place, _CameraPosition);
#ifdef _FOG_EXPONENTIAL
    float thick = away * _FogRange.z;
    float clear = exp(-(_FogRange.w > 2.5 ? thick * thick : thick));
#else
    float clear = clamp(1.0 - (away - _FogRange.x) * _FogRange.y, 0.0, 1.0);
#endif
#ifdef _FOG_OF_WAR
    float open = textureLod(_FogOfWar, (place.xz - _FogOfWarArea.xy) * _FogOfWarArea.zw, 0.0).r;
    clear *= mix(SEEN_IN_MIST, 1.0, open);
#endif
    return 1.0 - clear;
}

float cone(vec3 way, vec4 direction, vec4 angles) {
    return clamp(dot(direction.xyz, way) * angles.x + angles.y, 0.0, 1.0);
}

vec3 stillLight(vec3 normal, vec3 place, float openness) {
    vec3 light = mix(_AmbientHorizon, normal.y > 0.0 ? _AmbientSky : _AmbientGround, abs(normal.y)) * openness;
    light += _DirectionalLightColor.rgb * max(dot(normal, _DirectionalLightDirection.xyz), 0.0);
    for (int i = 0; i < _OtherLightCount; ++i) {
        vec3 way = _OtherLightPositions[i].xyz - place;
        float fade = max(1.0 - dot(way, way) * _OtherLightPositions[i].w, 0.0);
        way = normalize(way);
        light += _OtherLightColors[i].rgb * fade * fade * max(dot(normal, way), 0.0) *
                 cone(way, _OtherLightDirections[i], _OtherLightSpotAngles[i]);
    }
    return light;
}

vec3 sunLight(vec3 normal, vec3 place) {
    vec3 way = _MainLightPosition.xyz - place;
    float strength = 1.0;
#ifndef _MAIN_LIGHT_NOATTENUATION
    float fade = max(1.0 - dot(way, way) * _MainLightPosition.w, 0.0);
    strength = fade * fade;
#endif
    way = normalize(way);
#ifndef _MAIN_LIGHT_NOCONE
    strength *= cone(way, _MainLightDirection, _MainLightSpotAngles);
#endif
    return _MainLightColor.rgb * strength * max(dot(normal, way), 0.0);
}
