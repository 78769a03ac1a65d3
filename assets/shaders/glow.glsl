// A soft disc that faces the camera and only adds light.
#keywords _FOG_EXPONENTIAL

#vertex
layout(location = 0) in vec3 a_position;
layout(location = 3) in vec4 a_row0;
layout(location = 4) in vec4 a_row1;
layout(location = 5) in vec4 a_row2;
layout(location = 6) in vec4 a_tint;
uniform mat4 _ViewProjection;
uniform vec3 _CameraRight, _CameraUp;
#include light
out vec2 v_place;
out vec3 v_color;
void main() {
    vec3 centre = vec3(a_row0.w, a_row1.w, a_row2.w);
    v_place = a_position.xy;
    v_color = a_tint.rgb * (1.0 - fogAt(centre));
    vec2 offset = a_position.xy * a_row0.x;
    gl_Position = _ViewProjection * vec4(centre + _CameraRight * offset.x + _CameraUp * offset.y, 1.0);
}

#fragment
in vec2 v_place;
in vec3 v_color;
out vec4 o_color;
void main() {
    float near = max(1.0 - length(v_place), 0.0);
    o_color = vec4(v_color * near * near, 1.0);
}
