// Shadows of all that moves, laid over the still picture: each pixel is asked again how much of the sun reaches it.
#vertex
layout(location = 0) in vec2 a_place;
void main() { gl_Position = vec4(a_place, 0.0, 1.0); }

#fragment
#include shadow
uniform sampler2D _StillPicture, _StillShade;    // the second without the sun, and how much of it came in as alpha
uniform highp sampler2D _StillDepth;
uniform mat4 _PixelToWorld, _ShadowMatrix;
uniform vec3 _CameraPosition;
uniform float _NormalBias;
out vec4 o_color;

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 point = _PixelToWorld * vec4(gl_FragCoord.xy, texelFetch(_StillDepth, at, 0).r, 1.0);
    vec3 place = point.xyz / point.w;
    vec3 normal = normalize(cross(dFdx(place), dFdy(place)));
    normal *= sign(dot(normal, _CameraPosition - place));
    float texel = _NormalBias * (_ShadowMatrix * vec4(place, 1.0)).w;
    vec4 shadow = _ShadowMatrix * vec4(place + normal * texel, 1.0);
    float share = sunShare(shadow.xyz / shadow.w);

    vec3 lit = texelFetch(_StillPicture, at, 0).rgb;
    vec4 shade = texelFetch(_StillShade, at, 0);
    float left = clamp((share + 0.02) / max(shade.a, 0.02), 0.0, 1.0);
    // Light adds up as light, not as displayed.
    o_color = vec4(sqrt(mix(shade.rgb * shade.rgb, lit * lit, left)), 1.0);
}
