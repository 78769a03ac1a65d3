#include "engine/scene/Component.h"

// Marks scenes with points. These two switches make a desktop's OpenGL draw them round, and as large as the
// shader says. The library that we draw with always does the second and leaves the first to the shader, so
// that nobody has to throw them.
class EnablePointSize : public Component {
public:
    static constexpr int GL_VERTEX_PROGRAM_POINT_SIZE = 0x8642;
    static constexpr int GL_POINT_SMOOTH = 0x0B10;

private:
    HAS_FIELDS(EnablePointSize);
};

FIELDS(EnablePointSize, Component)
