// The frozen picture behind a popup, darkened or tinted.
#vertex
out vec2 v_place;
void main() {
    v_place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(v_place * 2.0 - 1.0, 0.0, 1.0);
}

#fragment
uniform sampler2D _MainTex;
uniform vec4 _Tint, _Offset;
in vec2 v_place;
out vec4 o_color;
void main() { o_color = vec4(texture(_MainTex, v_place).rgb * _Tint.rgb + _Offset.rgb, 1.0); }
