// The mist's own light: soft shapes that drift, a bright warm edge, and clouds along it.
#include grade

#vertex
layout(location = 0) in vec3 a_place;
layout(location = 1) in vec3 a_cloud;    // offset from its middle, and its size
uniform mat4 _ViewProjection;
uniform vec3 _CameraRight, _CameraUp;
uniform float _Seconds;    // all waves come round together after 200 pi of them
#include fog
out vec4 v_color;
out vec2 v_offset;

float drift(vec2 place) {
    float near = sin(place.x * 0.047 + 0.11 * _Seconds + 1.7 * sin(place.y * 0.038 - 0.07 * _Seconds));
    return near * sin(place.y * 0.055 + 0.05 * _Seconds + 1.3 * sin(place.x * 0.031 + 0.06 * _Seconds));
}

void main() {
    vec3 place = a_place;
    float open = openAt(place);
    vec3 mist = shown(graded(_FogColor * 1.7, 1.0)), sunlit = mix(mist, vec3(1.0, 0.93, 0.78), 0.8);
    float edge = 4.0 * open * (1.0 - open), strength;
    if (a_cloud.z > 0.0) {
        place.x += 2.5 * sin(0.1 * _Seconds + a_place.x);
        place += (_CameraRight * a_cloud.x + _CameraUp * a_cloud.y * 0.6) * a_cloud.z;
        v_color.rgb = mix(mist, sunlit, 0.55 + 0.45 * a_cloud.y);
        strength = 0.75 * smoothstep(0.05, 0.5, open);
    } else {
        float billow = smoothstep(-0.4, 0.8, drift(place.xz));
        v_color.rgb = mix(mist, sunlit, max(edge, 0.75 * billow));
        strength = (1.0 - open) * (0.05 + 0.5 * billow) + 0.4 * edge;
    }
    v_color.a = strength * clearOfHaze(place);
    v_offset = a_cloud.xy;
    gl_Position = _ViewProjection * vec4(place, 1.0);
}

#fragment
in vec4 v_color;
in vec2 v_offset;
out vec4 o_color;
void main() {
    float near = max(1.0 - dot(v_offset, v_offset), 0.0);
    o_color = vec4(v_color.rgb, v_color.a * near);
}
