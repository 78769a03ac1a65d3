// Icons and portraits, layers of one texture, and larger pictures of their own. Their colours are stored times their alpha.
#keywords _LAYERS _OWN_TEXTURE

#vertex
uniform mat4 _Place;
layout(location = 0) in vec3 a_place;
layout(location = 1) in vec2 a_at;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_about;    // x: the layer, y: 1 for grey
out vec2 v_at;
flat out vec4 v_color;
flat out vec2 v_about;

void main() {
    gl_Position = _Place * vec4(a_place, 1.0);
    v_at = a_at;
    v_color = vec4(a_color.rgb * a_color.a, a_color.a);
    v_about = a_about.xy;
}

#fragment
uniform sampler2DArray _Pictures;
uniform sampler2D _Texture;
in vec2 v_at;
flat in vec4 v_color;
flat in vec2 v_about;
out vec4 o_color;

void main() {
#ifdef _OWN_TEXTURE
    vec4 color = texture(_Texture, v_at);
#else
    vec4 color = texture(_Pictures, vec3(v_at, v_about.x));
#endif
    vec3 grey = vec3(dot(color.rgb, vec3(0.27, 0.54, 0.09))) + color.a * 0.05;
    o_color = vec4(mix(color.rgb, grey, v_about.y), color.a) * v_color;
}
