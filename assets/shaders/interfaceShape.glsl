// The rims of rounded shapes, with all that lies about them: shadow, border, fill, inner shadow, lip, highlight.
#keywords _PLAIN _GRAINED _HEX

#vertex
uniform mat4 _Place;
uniform float _Units;

// One look of the styles. Colours are packed four to a row; lengths are in units.
struct Look {
    uvec4 edges;      // border, highlight, lip, inner shadow
    uvec4 inside;     // shadow, upper and lower fill, grain
    vec4 radius;      // top left, top right, bottom right, bottom left
    vec4 widths;      // border, highlight, lip; the inner shadow's way down
    vec4 shadows;     // the inner one's blur; the outer one's way down, blur and spread
};
layout(std140) uniform Looks { Look looks[200]; };

layout(location = 0) in vec3 a_place;
layout(location = 1) in vec2 a_at;       // units from the middle
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_about;    // x, y: the size x 4, z: the look

out vec2 v_at;
out vec4 v_fill;
flat out vec3 v_half;                    // and the alpha of the whole
flat out vec4 v_radius, v_widths, v_shadows;
flat out vec4 v_border, v_highlight, v_lip, v_innerShadow, v_shadow;
#ifdef _GRAINED
out vec2 v_grainAt;
flat out float v_grain;
#endif

vec4 unpacked(uint color) {
    return vec4(color & 255u, color >> 8 & 255u, color >> 16 & 255u, color >> 24) / 255.0;
}

void main() {
    gl_Position = _Place * vec4(a_place, 1.0);
    Look look = looks[int(a_about.z)];
    v_at = a_at;
    v_half = vec3(a_about.xy / 8.0, a_color.a);
    v_radius = mix(look.radius, vec4(v_half.y), lessThan(look.radius, vec4(0.0)));
    v_widths = look.widths;
    v_shadows = look.shadows;
    v_shadows.xz = 0.5 / max(v_shadows.xz, 0.01);
    v_border = unpacked(look.edges.x);
    v_highlight = unpacked(look.edges.y);
    v_lip = unpacked(look.edges.z);
    v_innerShadow = unpacked(look.edges.w);
    v_shadow = unpacked(look.inside.x);
    float height = max(v_half.y - look.widths.x, 0.5);
    v_fill = a_color * mix(unpacked(look.inside.z), unpacked(look.inside.y), a_at.y / height * 0.5 + 0.5);
#ifdef _GRAINED
    v_grainAt = a_place.xy * _Units * vec2(1.0, -1.0) / 512.0;
    v_grain = float(look.inside.w);
#endif
}

#fragment
in vec2 v_at;
in vec4 v_fill;
flat in vec3 v_half;
flat in vec4 v_radius, v_widths, v_shadows;
flat in vec4 v_border, v_highlight, v_lip, v_innerShadow, v_shadow;
#ifdef _GRAINED
uniform sampler2DArray _Grains;
in vec2 v_grainAt;
flat in float v_grain;
#include grain
#endif
out vec4 o_color;

// How far a point lies outside the outer and the inner shape; below 0 inside.
#ifdef _HEX
float hexagon(float y, float height) {
    return max(abs(y), abs(v_at.x) * 0.8660254 + abs(y) * 0.5) - height;
}
#define OUTER(down) hexagon(down, v_half.y)
#define INNER(down) hexagon(down, v_half.y - v_widths.x)
#else
float box(vec2 corner, float radius) {
    return min(max(corner.x, corner.y), 0.0) + length(max(corner, 0.0)) - radius;
}
#define OUTER(down) box(vec2(abs(v_at.x), abs(down)) - rim, radius)
#define INNER(down) box(vec2(abs(v_at.x), abs(down)) - innerRim, innerRadius)
#endif

// What is left of a straight edge after a blur.
float blurred(float distance, float perUnit) {
    float share = clamp(0.5 - distance * perUnit, 0.0, 1.0);
    return share * share * (3.0 - 2.0 * share);
}

void main() {
    vec2 unit = vec2(dFdx(v_at.y), dFdy(v_at.y));
    float pixels = inversesqrt(max(dot(unit, unit), 1e-8));
#ifndef _HEX
    vec2 sides = v_at.x < 0.0 ? v_radius.xw : v_radius.yz;
    float radius = v_at.y > 0.0 ? sides.x : sides.y;
    float innerRadius = max(radius - v_widths.x, 0.0);
    // Where the corners' curves begin.
    vec2 rim = v_half.xy - radius;
    vec2 innerRim = v_half.xy - v_widths.x - innerRadius;
#endif
    float whole = clamp(0.5 - OUTER(v_at.y) * pixels, 0.0, 1.0);
    float inner = clamp(0.5 - INNER(v_at.y) * pixels, 0.0, 1.0);

#ifdef _GRAINED
    vec3 fill = v_grain > 0.0 ? grained(v_fill.rgb, v_grainAt, v_grain) : v_fill.rgb;
#else
    vec3 fill = v_fill.rgb;
#endif
#ifndef _PLAIN
    float shade = 1.0 - blurred(INNER(v_at.y + v_widths.w), v_shadows.x);
    fill = mix(fill, v_innerShadow.rgb, v_innerShadow.a * shade);
    float below = clamp(0.5 + INNER(v_at.y - v_widths.z) * pixels, 0.0, 1.0);
    fill = mix(fill, v_lip.rgb, v_lip.a * below);
    float above = clamp(0.5 + INNER(v_at.y + v_widths.y) * pixels, 0.0, 1.0);
    fill = mix(fill, v_highlight.rgb, v_highlight.a * above);
#endif

    float fillShare = inner * v_fill.a;
    float borderShare = (whole - inner) * v_border.a * v_half.z;
    vec4 color = vec4(fill * fillShare + v_border.rgb * borderShare, fillShare + borderShare);

#ifdef _PLAIN
    o_color = color;
#else
    float shadow = blurred(OUTER(v_at.y + v_shadows.y) - v_shadows.w, v_shadows.z);
    float shadowShare = v_shadow.a * v_half.z * shadow * (1.0 - color.a);
    o_color = vec4(color.rgb + v_shadow.rgb * shadowShare, color.a + shadowShare);
#endif
}
