// Solid things: albedo and baked occlusion in the corners, flat facets. Light is worked out for the corners;
// only the sun's shadow is asked for at every pixel.
#include grade
#keywords _MAIN_LIGHT_NOATTENUATION _MAIN_LIGHT_NOCONE _FOG_EXPONENTIAL _FOG_FRAGMENT _SHARE_AS_ALPHA

#define INSTANCES (PASS == 1)
#define CASTER (PASS == 2)
#define SMALL (PASS == 4)    // facets of a few pixels: the shadow is asked for at their corners
#if defined _FOG_FRAGMENT && !SMALL
#define FOG_AT_PIXELS
#endif

#vertex
layout(location = 0) in vec3 a_position;
layout(location = 1) in vec4 a_normal;    // w: 1 where the face shines by itself
layout(location = 2) in vec4 a_color;
#if INSTANCES
layout(location = 3) in vec4 a_row0;
layout(location = 4) in vec4 a_row1;
layout(location = 5) in vec4 a_row2;
layout(location = 6) in vec4 a_tint;
#endif

uniform mat4 _ViewProjection;

#if !CASTER
#include light

#if SMALL
#include shadow
out vec3 v_shown;
#else
out vec3 v_still;    // all light that no shadow takes away
out vec3 v_sun;
out vec4 v_shadow;
#ifdef FOG_AT_PIXELS
out vec3 v_place;
#endif
#endif
#endif

void main() {
    vec4 place = vec4(a_position, 1.0);
    vec3 normal = a_normal.xyz;
#if INSTANCES
    place.xyz = vec3(dot(a_row0, place), dot(a_row1, place), dot(a_row2, place));
    normal = vec3(dot(a_row0.xyz, normal), dot(a_row1.xyz, normal), dot(a_row2.xyz, normal));
#endif
    gl_Position = _ViewProjection * place;
#if !CASTER
    normal = normalize(normal);
    vec3 albedo = a_color.rgb;
#if INSTANCES
    albedo *= a_tint.rgb;
#endif
    vec3 still = albedo * mix(stillLight(normal, place.xyz, a_color.a), vec3(SHINE), a_normal.w);
    vec3 sun = albedo * sunLight(normal, place.xyz) * (1.0 - a_normal.w);
#ifdef FOG_AT_PIXELS
    v_place = place.xyz;
#else
    float clear = 1.0 - fogAt(place.xyz);
    still = graded(mix(_FogColor, still, clear), 1.0);
    sun = graded(sun * clear, 0.0);
#endif
    float texel = _NormalBias * (_ShadowMatrix * place).w;    // grows with the distance from the light
    vec4 shadow = _ShadowMatrix * vec4(place.xyz + normal * texel, 1.0);
#if SMALL
    v_shown = shown(still + sun * sunShare(shadow.xyz / shadow.w));
#else
    v_still = still;
    v_sun = sun;
    v_shadow = shadow;
#endif
#endif
}

#fragment
#if CASTER
void main() {}
#elif SMALL
in vec3 v_shown;
out vec4 o_color;
void main() { o_color = vec4(v_shown, 1.0); }
#else
#include shadow
in vec3 v_still;
in vec3 v_sun;
in vec4 v_shadow;
#ifdef FOG_AT_PIXELS
#include fog
in vec3 v_place;
#endif
out vec4 o_color;
void main() {
    float share = sunShare(v_shadow.xyz / v_shadow.w);
    vec3 light = v_still + v_sun * share;
#ifdef FOG_AT_PIXELS
    light = graded(mix(light, _FogColor, fogAt(v_place)), 1.0);
#endif
#ifdef _SHARE_AS_ALPHA
    o_color = vec4(shown(light), share);    // for shadows that fall later
#else
    o_color = vec4(shown(light), 1.0);
#endif
}
#endif
