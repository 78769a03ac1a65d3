// The table of colours: what becomes of each one. Its axes are display values from 0 to BRIGHTEST, of which 20
// of 31 steps are what a screen can show.
#include bloom

const float BRIGHTEST = 1.55;

uniform sampler2D _ColorGradingLUT;
uniform vec4 _ColorGradingLUTParameters;
uniform vec4 _ColorAdjustments, _ColorFilter, _WhiteBalance, _SplitToningShadows, _SplitToningHighlights;
uniform vec4 _SMHShadows, _SMHMidtones, _SMHHighlights, _SMHRange;

const float GREY = 0.18;

vec3 lightOf(vec3 shown) {
    shown = max(shown, 0.0);
    return mix(shown / 12.92, pow((shown + 0.055) / 1.055, vec3(2.4)), step(0.04045, shown));
}

vec3 displayed(vec3 light) {
    light = max(light, 0.0);
    return mix(light * 12.92, 1.055 * pow(light, vec3(1.0 / 2.4)) - 0.055, step(0.0031308, light));
}

float brightnessOf(vec3 light) { return dot(light, vec3(0.2126, 0.7152, 0.0722)); }

// From linear light to what the eye's three receptors make of it.
const mat3 TO_RECEPTORS = mat3(0.3904, 0.0708, 0.0231, 0.5500, 0.9632, 0.1280, 0.0089, 0.0014, 0.9362);

vec3 toned(vec3 shown, vec3 tone) {    // grey leaves it as it is
    return mix(2.0 * shown * tone + shown * shown * (1.0 - 2.0 * tone),
               2.0 * shown * (1.0 - tone) + sqrt(shown) * (2.0 * tone - 1.0), step(0.5, tone));
}

vec3 turnedHue(vec3 light, float turn) {    // round the grey axis, 1 is a whole turn
    const vec3 axis = vec3(0.57735);
    float angle = turn * 6.283185;
    return light * cos(angle) + cross(axis, light) * sin(angle) + axis * dot(axis, light) * (1.0 - cos(angle));
}

vec3 gradedLight(vec3 light) {
    light *= _ColorAdjustments.x;
    light = inverse(TO_RECEPTORS) * (TO_RECEPTORS * light * _WhiteBalance.xyz);
    // Contrast turns round middle grey, in steps as the eye counts them.
    light = GREY * pow(max(light, 0.0) / GREY, vec3(_ColorAdjustments.y));
    light *= _ColorFilter.rgb;

    float bright = clamp(brightnessOf(clamp(light, 0.0, 1.0)) + _SplitToningShadows.w, 0.0, 1.0);
    vec3 shown = displayed(light);
    vec3 within = min(shown, 1.0);    // tones of more light than white aren't defined
    vec3 split = toned(within, mix(vec3(0.5), _SplitToningShadows.rgb, 1.0 - bright));
    split = toned(split, mix(vec3(0.5), _SplitToningHighlights.rgb, bright));
    light = lightOf(split + shown - within);

    float brightness = brightnessOf(light);
    float shadows = 1.0 - smoothstep(_SMHRange.x, _SMHRange.y, brightness);
    float highlights = smoothstep(_SMHRange.z, _SMHRange.w, brightness);
    light *= _SMHShadows.rgb * shadows + _SMHHighlights.rgb * highlights +
             _SMHMidtones.rgb * (1.0 - shadows - highlights);

    light = turnedHue(light, _ColorAdjustments.z);
    return max(mix(vec3(brightnessOf(light)), light, _ColorAdjustments.w), 0.0);
}

vec3 rolledOff(vec3 light) {
    const float KNEE = 0.7;
    vec3 over = max(light - KNEE, 0.0) / (1.0 - KNEE);
    return min(light, KNEE) + (1.0 - KNEE) * over / (1.0 + over);
}

vec3 toneMapped(vec3 light) {
#if PASS == 6    // like film: deep shadows, highlights that roll off
    light *= 0.8;
    return clamp(light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14), 0.0, 1.0);
#elif PASS == 7    // as it is up to bright tones, then ever flatter towards white
    float peak = max(max(light.r, light.g), light.b);
    vec3 sameHue = light * rolledOff(vec3(peak)) / max(peak, 0.001);
    return mix(rolledOff(light), sameHue, 0.35);    // orange turns neither lemon nor red
#elif PASS == 8    // everything gives way to what is brighter
    return light / (1.0 + light);
#else
    return light;
#endif
}

vec3 tableEntry(vec2 place) {
    vec4 size = _ColorGradingLUTParameters;    // slices, half a texel, and what stretches to 0 and 1
    vec3 entry = vec3(0.0, place - size.yz);
    entry.x = fract(entry.y * size.x);
    entry.y = entry.y - entry.x / size.x;
    entry = vec3(entry.x, entry.z, entry.y) * size.w;
    return displayed(toneMapped(gradedLight(lightOf(entry * BRIGHTEST))));
}

vec3 lookedUp(vec3 shown) {
    vec4 size = _ColorGradingLUTParameters;    // a texel, and the last slice
    vec3 entry = clamp(shown / BRIGHTEST, 0.0, 1.0) * size.z;
    float slice = floor(entry.b);
    vec2 place = vec2(slice * size.y + (entry.r + 0.5) * size.x, (entry.g + 0.5) * size.y);
    return mix(texture(_ColorGradingLUT, place).rgb, texture(_ColorGradingLUT, place + vec2(size.y, 0.0)).rgb,
               entry.b - slice);
}
