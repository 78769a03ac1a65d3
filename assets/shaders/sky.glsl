// Behind everything: the colour into which fog fades.
#include grade

#vertex
void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 1.0, 1.0); }

#fragment
uniform vec3 _FogColor;
out vec4 o_color;
void main() { o_color = vec4(shown(graded(_FogColor, 1.0)), 1.0); }
