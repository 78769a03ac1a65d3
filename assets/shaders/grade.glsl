// The last steps of every picture of the scene: grade, then display values.
#keywords _HAS_GAMMA _SKIP_GRADE

uniform vec4 _BlackPoint, _Exposure, _Gamma, _Gain, _Offset;

// All of the grade that may be worked out for corners and blended in between. "share" is how much of the light
// this is part of: only one part may carry the black point.
vec3 graded(vec3 light, float share) {
#ifdef _SKIP_GRADE
    return light;
#else
    vec3 black = _BlackPoint.rgb;
    return (light * _Exposure.rgb - black * share) / (1.0 - black) * _Gain.rgb;
#endif
}

// The display curve to within half a step of 255, for the price of one root.
vec3 shown(vec3 light) {
    light = max(light, 0.0);
#ifndef _SKIP_GRADE
    light += _Offset.rgb;
#endif
#ifdef _HAS_GAMMA
    light = pow(light, _Gamma.rgb);
#endif
    vec3 root = sqrt(light);
    return (root * 0.22163 - 0.54865) * light + root * 1.36145 - 0.03246;
}
