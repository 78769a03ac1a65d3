// Everything of the interface that lets through what is below it: the rims of shapes, letters, pictures.
// The order of the kinds is that of Painter::Kind.

#vertex
uniform mat4 _Place;     // from pixels of the window
uniform float _Units;    // a pixel in units of the grains' canvas

// Colours are packed four to a row; lengths are in units.
struct Look {
    uvec4 edges;      // border, highlight, lip, inner shadow
    uvec4 inside;     // shadow, upper and lower fill, grain
    vec4 radius;
    vec4 widths;      // border, highlight, lip; the inner shadow's way down
    vec4 shadows;     // the inner one's blur; the outer one's way down, blur and spread
};
layout(std140) uniform Looks { Look looks[200]; };

layout(location = 0) in vec3 a_place;
layout(location = 1) in vec2 a_at;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_about;

out vec2 v_at;
out vec2 v_grainAt;
out vec4 v_color;
flat out vec4 v_about;
flat out vec2 v_half;
flat out vec4 v_radius, v_widths, v_shadows;
flat out vec4 v_border, v_highlight, v_lip, v_innerShadow, v_shadow;

vec4 unpacked(uint color) {
    return vec4(color & 255u, color >> 8 & 255u, color >> 16 & 255u, color >> 24) / 255.0;
}

void main() {
    gl_Position = _Place * vec4(a_place, 1.0);
    v_at = a_at;
    v_color = a_color;
    v_about = a_about;
    v_grainAt = a_place.xy * _Units * vec2(1.0, -1.0) / 512.0;
    if (a_about.w == 1.0) {
        Look look = looks[int(a_about.z)];
        v_half = a_about.xy / 8.0;
        v_radius = mix(look.radius, vec4(v_half.y), lessThan(look.radius, vec4(0.0)));
        v_widths = look.widths;
        v_shadows = look.shadows;
        v_border = unpacked(look.edges.x);
        v_highlight = unpacked(look.edges.y);
        v_lip = unpacked(look.edges.z);
        v_innerShadow = unpacked(look.edges.w);
        v_shadow = unpacked(look.inside.x);
        float height = max(v_half.y - look.widths.x, 0.5);
        v_color = a_color * mix(unpacked(look.inside.z), unpacked(look.inside.y), a_at.y / height * 0.5 + 0.5);
        v_about.x = float(look.inside.w);
        v_about.y = a_color.a;
    }
}

#fragment
uniform sampler2D _Letters;
uniform sampler2DArray _Pictures;
uniform sampler2DArray _Grains;
uniform sampler2D _Texture;

in vec2 v_at;
in vec2 v_grainAt;
in vec4 v_color;
flat in vec4 v_about;
flat in vec2 v_half;
flat in vec4 v_radius, v_widths, v_shadows;
flat in vec4 v_border, v_highlight, v_lip, v_innerShadow, v_shadow;

out vec4 o_color;

#include grain

// How far a point lies outside a rounded box; below 0 inside.
float outside(vec2 point, vec2 size, float radius) {
    vec2 corner = abs(point) - size + radius;
    return min(max(corner.x, corner.y), 0.0) + length(max(corner, 0.0)) - radius;
}

// What is left of a straight edge after a blur.
float blurred(float distance, float blur) { return smoothstep(0.0, 1.0, 0.5 - distance / (2.0 * max(blur, 0.01))); }

vec4 shape() {
    vec2 unit = vec2(dFdx(v_at.y), dFdy(v_at.y));
    float pixels = inversesqrt(max(dot(unit, unit), 1e-8));
    vec2 sides = v_at.x < 0.0 ? v_radius.xw : v_radius.yz;
    float radius = v_at.y > 0.0 ? sides.x : sides.y;

    float whole = clamp(0.5 - outside(v_at, v_half, radius) * pixels, 0.0, 1.0);
    vec2 innerSize = v_half - v_widths.x;
    float innerRadius = max(radius - v_widths.x, 0.0);
    float inner = clamp(0.5 - outside(v_at, innerSize, innerRadius) * pixels, 0.0, 1.0);

    vec3 fill = v_about.x > 0.0 ? grained(v_color.rgb, v_grainAt, v_about.x) : v_color.rgb;
    float shade = 1.0 - blurred(outside(v_at + vec2(0.0, v_widths.w), innerSize, innerRadius), v_shadows.x);
    fill = mix(fill, v_innerShadow.rgb, v_innerShadow.a * shade);
    float below = clamp(0.5 + outside(v_at - vec2(0.0, v_widths.z), innerSize, innerRadius) * pixels, 0.0, 1.0);
    fill = mix(fill, v_lip.rgb, v_lip.a * below);
    float above = clamp(0.5 + outside(v_at + vec2(0.0, v_widths.y), innerSize, innerRadius) * pixels, 0.0, 1.0);
    fill = mix(fill, v_highlight.rgb, v_highlight.a * above);

    float fillShare = inner * v_color.a;
    float borderShare = (whole - inner) * v_border.a * v_about.y;
    vec4 color = vec4(fill * fillShare + v_border.rgb * borderShare, fillShare + borderShare);

    float shadow = blurred(outside(v_at + vec2(0.0, v_shadows.y), v_half, radius) - v_shadows.w, v_shadows.z);
    float shadowShare = v_shadow.a * v_about.y * shadow * (1.0 - color.a);
    return vec4(color.rgb + v_shadow.rgb * shadowShare, color.a + shadowShare);
}

vec4 letter() {
    // A step of the picture is 14 / 255 of its pixels; 128 is the edge.
    float distance = (texture(_Letters, v_at).r * 255.0 - 128.0) * (7.0 / 128.0) + v_about.y / 256.0;
    float pixels = v_about.x / 256.0;
    if (pixels == 0.0) pixels = 1.0 / (2048.0 * length(vec2(dFdx(v_at.y), dFdy(v_at.y))));
    float share = v_color.a * clamp(distance * pixels + 0.5, 0.0, 1.0);
    return vec4(v_color.rgb * share, share);
}

void main() {
    if (v_about.w == 2.0) {
        o_color = letter();
    } else if (v_about.w == 1.0) {
        o_color = shape();
    } else if (v_about.w == 0.0) {
        o_color = vec4(v_color.rgb * v_color.a, v_color.a);
    } else if (v_about.w == 5.0) {
        o_color = vec4(grained(v_color.rgb, v_grainAt, v_about.x) * v_color.a, v_color.a);
    } else {
        vec4 color = v_about.x == 65535.0 ? texture(_Texture, v_at) : texture(_Pictures, vec3(v_at, v_about.x));
        if (v_about.w == 4.0) color.rgb = vec3(dot(color.rgb, vec3(0.3, 0.6, 0.1))) * 0.9 + color.a * 0.05;
        o_color = color * vec4(v_color.rgb * v_color.a, v_color.a);
    }
}
