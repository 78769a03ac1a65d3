// A grey tile of 512 x 512 units, laid over a colour: light makes it lighter, dark darker. The number is that of
// the grain, from 1.
vec3 grained(vec3 color, vec2 at, float number) {
    float grain = texture(_Grains, vec3(at, number - 1.0)).r;
    return mix(2.0 * grain * color, 1.0 - 2.0 * (1.0 - grain) * (1.0 - color), step(0.5, color));
}
