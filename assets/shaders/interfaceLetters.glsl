// Letters out of their distance field: crisp at any size, and as bold as their edge is moved outwards.
#keywords _IN_SCENE

#vertex
uniform mat4 _Place;
layout(location = 0) in vec3 a_place;
layout(location = 1) in vec2 a_at;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_about;    // x: pixels of the window in one of the picture, y: how far the edge moves
out vec2 v_at;
flat out vec4 v_color;
flat out vec2 v_edge;

void main() {
    gl_Position = _Place * vec4(a_place, 1.0);
    v_at = a_at;
    v_color = a_color;
    // The picture holds 128 at the edge, and 128 more for each 7 pixels further in.
#ifdef _IN_SCENE
    v_edge = vec2(255.0 * 7.0 / 128.0, a_about.y / 256.0 - 7.0);
#else
    float pixels = a_about.x / 256.0;
    v_edge = vec2(255.0 * 7.0 / 128.0 * pixels, (a_about.y / 256.0 - 7.0) * pixels + 0.5);
#endif
}

#fragment
uniform sampler2D _Letters;
in vec2 v_at;
flat in vec4 v_color;
flat in vec2 v_edge;
out vec4 o_color;

void main() {
    float share = texture(_Letters, v_at).r * v_edge.x + v_edge.y;
#ifdef _IN_SCENE
    // How large a letter is seen changes from pixel to pixel.
    share = share / (float(textureSize(_Letters, 0).y) * length(vec2(dFdx(v_at.y), dFdy(v_at.y)))) + 0.5;
#endif
    share = clamp(share, 0.0, 1.0) * v_color.a;
    o_color = vec4(v_color.rgb * share, share);
}
