// Clouds of points: leaves that face the camera. A corner's normal is the side from which most light reaches
// it, its alpha how much of the sky it sees. Whatever asks for "_PointSize" is drawn as points, not as triangles.
#include grade
#keywords _MAIN_LIGHT_NOATTENUATION _MAIN_LIGHT_NOCONE _FOG_EXPONENTIAL

#define CASTER (PASS == 3)

#vertex
layout(location = 0) in vec3 a_position;
layout(location = 1) in vec4 a_normal;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_row0;
layout(location = 4) in vec4 a_row1;
layout(location = 5) in vec4 a_row2;
layout(location = 6) in vec4 a_tint;

uniform mat4 _ViewProjection;
uniform float _GlobalPointScale;    // pixels of something two units high, one unit away
uniform float _PointSize;           // across, in units of the scene

out float v_turn;

#if !CASTER
#include light
#include shadow
out vec3 v_shown;
#endif

void main() {
    vec4 place = vec4(a_position, 1.0);
    place.xyz = vec3(dot(a_row0, place), dot(a_row1, place), dot(a_row2, place));
    gl_Position = _ViewProjection * place;
    gl_PointSize = _PointSize * _GlobalPointScale * 0.5 / gl_Position.w;
    v_turn = float(gl_VertexID) * 2.4;    // no two neighbours lie alike
#if !CASTER
    vec3 normal = vec3(dot(a_row0.xyz, a_normal.xyz), dot(a_row1.xyz, a_normal.xyz), dot(a_row2.xyz, a_normal.xyz));
    normal = normalize(normal + vec3(0.0, 0.001, 0.0));    // those that see nothing have none
    vec3 albedo = a_color.rgb * a_tint.rgb;
    vec4 shadow = _ShadowMatrix * vec4(place.xyz + normal * _PointSize, 1.0);
    vec3 light = albedo * (stillLight(normal, place.xyz, a_color.a) +
                           sunLight(normal, place.xyz) * sunShare(shadow.xyz / shadow.w));
    v_shown = shown(graded(mix(light, _FogColor, fogAt(place.xyz)), 1.0));
#endif
}

#fragment
in float v_turn;

// A leaf: two arcs that meet in its tips.
bool isLeaf(vec2 place) {
    vec2 side = vec2(cos(v_turn), sin(v_turn));
    place = abs(vec2(dot(place, side), place.x * side.y - place.y * side.x));
    return length(place + vec2(0.0, 0.75)) < 1.25;
}

#if CASTER
void main() {
    if (!isLeaf(gl_PointCoord * 2.0 - 1.0)) discard;
}
#else
in vec3 v_shown;
out vec4 o_color;
void main() {
    if (!isLeaf(gl_PointCoord * 2.0 - 1.0)) discard;
    o_color = vec4(v_shown, 1.0);
}
#endif
