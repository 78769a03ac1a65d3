// What has no working shader of its own. Nobody overlooks it.
#vertex
layout(location = 0) in vec3 a_position;
layout(location = 3) in vec4 a_row0;
layout(location = 4) in vec4 a_row1;
layout(location = 5) in vec4 a_row2;

uniform mat4 _ViewProjection;

void main() {
    vec4 place = vec4(a_position, 1.0);
    gl_Position = _ViewProjection * vec4(dot(a_row0, place), dot(a_row1, place), dot(a_row2, place), 1.0);
}

#fragment
out vec4 o_color;
void main() { o_color = vec4(1.0, 0.0, 1.0, 1.0); }
