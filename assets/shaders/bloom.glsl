// The light that bright things throw over their surroundings. It is linear, finished pictures hold display
// values; those above 1 are brighter than a screen can show.
uniform sampler2D _PostFXSource2;    // the smaller one of two
uniform vec4 _BloomThreshold;
uniform float _BloomIntensity;

vec3 lightOf(vec3 shown) {
    shown = max(shown, 0.0);
    return mix(shown / 12.92, pow((shown + 0.055) / 1.055, vec3(2.4)), step(0.04045, shown));
}

vec3 displayed(vec3 light) {
    light = max(light, 0.0);
    return mix(light * 12.92, 1.055 * pow(light, vec3(1.0 / 2.4)) - 0.055, step(0.0031308, light));
}

// What of it is bright enough to shine. Around the threshold that begins softly.
vec3 shining(vec3 light) {
    float brightness = max(max(light.r, light.g), light.b);
    float soft = clamp(brightness + _BloomThreshold.y, 0.0, _BloomThreshold.z);
    soft = soft * soft * _BloomThreshold.w;
    return light * max(soft, brightness - _BloomThreshold.x) / max(brightness, 0.00001);
}
