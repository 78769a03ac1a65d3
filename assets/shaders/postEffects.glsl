// Works on finished pictures. The passes: 0 copies into a part of the target, 1 blurs sideways, 2 blurs up and
// down, 3 halves. Advertisements have more: 4 lays one bloom over another, 5 to 8 work out a table of colours for
// each way of tone mapping, 9 shows a picture in the colours of the table, 10 takes what shines out of it, 11
// lays the bloom over it.
#vertex
uniform vec4 _CameraRect;    // of the part, in clip space: its middle, its share of the whole
out vec2 v_place;
void main() {
    v_place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
#if PASS == 0 || PASS == 9
    gl_Position = vec4((v_place * 2.0 - 1.0) * _CameraRect.zw + _CameraRect.xy, 0.0, 1.0);
#else
    gl_Position = vec4(v_place * 2.0 - 1.0, 0.0, 1.0);
#endif
}

#fragment
uniform sampler2D _PostFXSource;
in vec2 v_place;
out vec4 o_color;

#if PASS > 3
#include colorGrading
#endif

void main() {
    vec2 texel = 1.0 / vec2(textureSize(_PostFXSource, 0));
#if PASS == 0
    if (max(v_place.x, v_place.y) > 1.0) discard;    // the triangle reaches beyond its part
    o_color = texture(_PostFXSource, v_place);
#elif PASS == 3
    // Four smooth samples take in 4 x 4 texels: nothing flickers while it shrinks.
    o_color = (texture(_PostFXSource, v_place + texel) + texture(_PostFXSource, v_place - texel) +
               texture(_PostFXSource, v_place + vec2(texel.x, -texel.y)) +
               texture(_PostFXSource, v_place - vec2(texel.x, -texel.y))) * 0.25;
#elif PASS == 4
    o_color = texture(_PostFXSource, v_place) + _BloomIntensity * texture(_PostFXSource2, v_place);
#elif PASS >= 5 && PASS <= 8
    o_color = vec4(tableEntry(v_place), 1.0);
#elif PASS == 9
    if (max(v_place.x, v_place.y) > 1.0) discard;
    o_color = vec4(lookedUp(texture(_PostFXSource, v_place).rgb), 1.0);
#elif PASS == 10
    vec3 light = vec3(0.0);
    for (int i = 0; i < 4; ++i) {    // each by itself: a single bright texel must not flicker
        vec2 side = vec2(i & 1, i >> 1) * 2.0 - 1.0;
        light += shining(nearLight(texture(_PostFXSource, v_place + side * texel).rgb));
    }
    o_color = vec4(light * 0.25, 1.0);
#elif PASS == 11
    vec3 bloom = _BloomIntensity * texture(_PostFXSource2, v_place).rgb;
    o_color = vec4(nearDisplay(nearLight(texture(_PostFXSource, v_place).rgb) + bloom), 1.0);
#else
    // A bell curve over nine texels of the target, whose source may have twice as many: smooth samples leave none
    // out, and the picture gets as soft sideways as up and down.
    const float BELL[5] = float[](0.22703, 0.19459, 0.12162, 0.05405, 0.01622);
    vec2 step = PASS == 1 ? vec2(dFdx(v_place.x), 0.0) : vec2(0.0, dFdy(v_place.y));
    o_color = texture(_PostFXSource, v_place) * BELL[0];
    for (int i = 1; i < 5; ++i)
        o_color += (texture(_PostFXSource, v_place + step * float(i)) +
                    texture(_PostFXSource, v_place - step * float(i))) * BELL[i];
#endif
}
