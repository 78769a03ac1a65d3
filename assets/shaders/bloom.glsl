// The light that bright things throw over their surroundings. It is linear, finished pictures hold display
// values; those above 1 are brighter than a screen can show.
uniform sampler2D _PostFXSource2;    // the smaller one of two
uniform vec4 _BloomThreshold;
uniform float _BloomIntensity;

// Bloom is soft: squares and roots are near enough to the display's curve, and cost nothing.
vec3 nearLight(vec3 shown) { return shown * shown; }
vec3 nearDisplay(vec3 light) { return sqrt(light); }

// What of it is bright enough to shine. Around the threshold that begins softly.
vec3 shining(vec3 light) {
    float brightness = max(max(light.r, light.g), light.b);
    float soft = clamp(brightness + _BloomThreshold.y, 0.0, _BloomThreshold.z);
    soft = soft * soft * _BloomThreshold.w;
    return light * max(soft, brightness - _BloomThreshold.x) / max(brightness, 0.00001);
}
