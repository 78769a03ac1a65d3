// Puts back what stands still, where something has moved over it.
#vertex
layout(location = 0) in vec2 a_place;
void main() { gl_Position = vec4(a_place, 0.0, 1.0); }

#fragment
uniform highp sampler2D _StillShadows;    // by default a sample may lose half its digits
void main() { gl_FragDepth = texelFetch(_StillShadows, ivec2(gl_FragCoord.xy), 0).r; }
