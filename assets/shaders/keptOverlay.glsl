// The interface as it has been drawn once, its colours times their alpha.
#vertex
layout(location = 0) in vec2 a_place;
void main() { gl_Position = vec4(a_place, 0.0, 1.0); }

#fragment
uniform sampler2D _Overlay;
out vec4 o_color;
void main() { o_color = texelFetch(_Overlay, ivec2(gl_FragCoord.xy), 0); }
