// A shape that lifts the mist below it, by the alpha of its corners.
#vertex
layout(location = 0) in vec3 a_position;
layout(location = 2) in vec4 a_color;
layout(location = 3) in vec4 a_row0;
layout(location = 4) in vec4 a_row1;
layout(location = 5) in vec4 a_row2;
uniform mat4 _ViewProjection;
out float v_open;
void main() {
    vec4 place = vec4(a_position, 1.0);
    v_open = a_color.a;
    gl_Position = _ViewProjection * vec4(dot(a_row0, place), dot(a_row1, place), dot(a_row2, place), 1.0);
}

#fragment
in float v_open;
out vec4 o_color;
void main() { o_color = vec4(1.0, 1.0, 1.0, v_open); }
