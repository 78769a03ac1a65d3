// How much of the sun reaches a point.
#keywords _NO_SHADOW_FILTERING _SOFT_SHADOWS
uniform sampler2DShadow _ShadowMap;
uniform vec4 _ShadowMapSize;

// At a place of the shadow map.
float sunShare(vec3 at) {
#ifdef _NO_SHADOW_FILTERING
    return texture(_ShadowMap, at);
#elif defined _SOFT_SHADOWS
    // Four smooth taps, turned a little, cover 4 x 4 texels.
    vec2 near = _ShadowMapSize.yy * vec2(0.5, 1.5);
    return (texture(_ShadowMap, at + vec3(-near.x, near.y, 0.0)) + texture(_ShadowMap, at + vec3(near.y, near.x, 0.0)) +
            texture(_ShadowMap, at + vec3(near.x, -near.y, 0.0)) + texture(_ShadowMap, at + vec3(-near.y, -near.x, 0.0))) *
           0.25;
#else
    vec2 aside = _ShadowMapSize.yy * vec2(0.9, 0.35);    // two smooth taps cover the best part of 4 x 3 texels
    return (texture(_ShadowMap, at + vec3(aside, 0.0)) + texture(_ShadowMap, at - vec3(aside, 0.0))) * 0.5;
#endif
}
