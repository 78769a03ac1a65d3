// The inner parts of shapes: they hide all that is below them, and there is little to work out for a pixel.
#keywords _GRAINED

#vertex
uniform mat4 _Place;
uniform float _Units;
layout(location = 0) in vec3 a_place;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_about;
out vec3 v_color;
#ifdef _GRAINED
out vec2 v_grainAt;
flat out float v_grain;
#endif

void main() {
    gl_Position = _Place * vec4(a_place, 1.0);
    v_color = a_color.rgb;
#ifdef _GRAINED
    v_grainAt = a_place.xy * _Units * vec2(1.0, -1.0) / 512.0;
    v_grain = a_about.x;
#endif
}

#fragment
in vec3 v_color;
out vec4 o_color;
#ifdef _GRAINED
uniform sampler2DArray _Grains;
in vec2 v_grainAt;
flat in float v_grain;
#include grain
#endif

void main() {
#ifdef _GRAINED
    o_color = vec4(grained(v_color, v_grainAt, v_grain), 1.0);
#else
    o_color = vec4(v_color, 1.0);
#endif
}
