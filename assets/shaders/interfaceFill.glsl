// The inner parts of shapes: nothing but their fill. Most of them hide all that is below, and are drawn first.
#keywords _GRAINED

#vertex
uniform mat4 _Place;     // from pixels of the window
uniform float _Units;    // a pixel in units of the canvas
layout(location = 0) in vec3 a_place;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_about;    // x: the grain
out vec4 v_color;
#ifdef _GRAINED
out vec2 v_grainAt;
flat out float v_grain;
#endif

void main() {
    gl_Position = _Place * vec4(a_place, 1.0);
    v_color = vec4(a_color.rgb * a_color.a, a_color.a);
#ifdef _GRAINED
    v_color = a_color;
    v_grainAt = a_place.xy * _Units * vec2(1.0, -1.0) / 512.0;
    v_grain = a_about.x;
#endif
}

#fragment
in vec4 v_color;
out vec4 o_color;
#ifdef _GRAINED
uniform sampler2DArray _Grains;
in vec2 v_grainAt;
flat in float v_grain;
#include grain
#endif

void main() {
#ifdef _GRAINED
    o_color = vec4(grained(v_color.rgb, v_grainAt, v_grain) * v_color.a, v_color.a);
#else
    o_color = v_color;
#endif
}
