// What falls on a point of the scene. All colours are linear and multiply the albedo.
const float SHINE = 1.7;    // of faces that are lamps themselves

#include fog
#keywords _MAIN_LIGHT_PHYSICAL _AMBIENT_SH

uniform vec4 _MainLightColor, _MainLightPosition, _MainLightDirection, _MainLightSpotAngles;
uniform vec4 _DirectionalLightColor, _DirectionalLightDirection;
uniform int _OtherLightCount;
uniform vec4 _OtherLightColors[4], _OtherLightPositions[4], _OtherLightDirections[4], _OtherLightSpotAngles[4];

uniform mat4 _ShadowMatrix;
uniform float _NormalBias;

float cone(vec3 way, vec4 direction, vec4 angles) {
    return clamp(dot(direction.xyz, way) * angles.x + angles.y, 0.0, 1.0);
}

#ifdef _AMBIENT_SH
uniform vec4 _SHAr, _SHAg, _SHAb, _SHBr, _SHBg, _SHBb, _SHC;

vec3 ambientLight(vec3 normal) {
    vec4 straight = vec4(normal, 1.0), mixed = normal.xyzz * normal.yzzx;
    return vec3(dot(_SHAr, straight) + dot(_SHBr, mixed), dot(_SHAg, straight) + dot(_SHBg, mixed),
                dot(_SHAb, straight) + dot(_SHBb, mixed)) +
           _SHC.rgb * (normal.x * normal.x - normal.y * normal.y);
}
#else
uniform vec3 _AmbientSky, _AmbientHorizon, _AmbientGround;

vec3 ambientLight(vec3 normal) {
    return mix(_AmbientHorizon, normal.y > 0.0 ? _AmbientSky : _AmbientGround, abs(normal.y));
}
#endif

vec3 stillLight(vec3 normal, vec3 place, float openness) {
    vec3 light = ambientLight(normal) * openness;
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
#ifdef _MAIN_LIGHT_PHYSICAL
    strength /= max(dot(way, way), 0.01);
#endif
    way = normalize(way);
#ifndef _MAIN_LIGHT_NOCONE
    strength *= cone(way, _MainLightDirection, _MainLightSpotAngles);
#endif
    return _MainLightColor.rgb * strength * max(dot(normal, way), 0.0);
}
