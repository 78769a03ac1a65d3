// Small pictures that face the camera. Their colours are display values already; fog takes them away.
#keywords _FOG_EXPONENTIAL

#vertex
layout(location = 0) in vec3 a_centre;
layout(location = 1) in vec2 a_offset;
layout(location = 2) in vec2 a_place;
layout(location = 3) in vec4 a_color;
uniform mat4 _ViewProjection;
uniform vec3 _CameraRight, _CameraUp;
#include light
out vec2 v_place;
out vec4 v_color;
void main() {
    v_place = a_place;
    v_color = vec4(a_color.rgb, a_color.a * (1.0 - fogAt(a_centre)));
    gl_Position = _ViewProjection * vec4(a_centre + _CameraRight * a_offset.x + _CameraUp * a_offset.y, 1.0);
}

#fragment
in vec2 v_place;
in vec4 v_color;
uniform sampler2D _MainTex;
out vec4 o_color;
void main() { o_color = texture(_MainTex, v_place) * v_color; }
