/*
 * Draws one textured picture on a small offscreen device and reads it back, to fix which way up
 * textures and frames are. The order matters: target and state come before the clear, and the
 * program is in use before its texture and uniform are set.
 */
#include "engine/gfx/Device.h"

#include <gtest/gtest.h>

namespace {
// Vertices 0, 1 and 2 land at (-1, -1), (3, -1) and (-1, 3), so a single triangle covers the whole
// viewport without a vertex buffer.
constexpr const char* kVertex = R"(
out vec2 v_uv;
void main() {
    v_uv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(v_uv * 2.0 - 1.0, 0.0, 1.0);
})";
constexpr const char* kFragment = R"(
uniform sampler2D u_picture;
uniform vec4 u_tint;
in vec2 v_uv;
out vec4 o_color;
void main() { o_color = texture(u_picture, v_uv) * u_tint; })";

TEST(Device, DrawsATexturedPictureThatComesBackUpright) {
    std::unique_ptr<Device> device = MakeOffscreenDevice({2, 2});
    // The new device is made before the assignment destroys the old one, so for a moment both
    // exist.
    device = MakeOffscreenDevice({8, 4});    // the older one goes without harm to the newer
    ASSERT_TRUE(device);
    const uint8_t redOverBlue[] = {255, 0, 0, 255, 0, 0, 255, 255};
    const TextureId texture =
        device->MakeTexture({.width = 1, .height = 2, .filter = TextureInfo::Filter::Nearest});
    device->Upload(texture, 0, {0, 0, 1, 2}, redOverBlue);
    const ProgramId program = device->MakeProgram("test", kVertex, kFragment);
    ASSERT_NE(program, 0u);

    const Color green{0, 1, 0, 1};
    const float far = 1;
    // Only the left 4 x 4 of the 8 x 4 frame; the right half keeps the green of the clear.
    device->SetTarget(0, {0, 0, 4, 4});
    device->SetState({});
    device->Clear(&green, &far);
    device->UseProgram(program);
    device->SetTexture("u_picture", 0, texture);
    device->SetUniform("u_tint", Vec4(1, 1, 0.5f, 1));
    device->DrawFullScreen();
    const Picture picture = device->ReadBack();

    // Uploaded rows start at v = 0, drawn ones at the bottom.
    EXPECT_EQ(picture.At(0, 3)[0], 255);
    // The tint halves blue: 255 * 0.5 is 127.5, hence the tolerance of 1.
    EXPECT_NEAR(picture.At(0, 0)[2], 128, 1);
    EXPECT_EQ(picture.At(6, 0)[1], 255) << "outside the viewport";
    device->Present();
    EXPECT_EQ(device->LastFrame().drawCalls, 1);
}
}    // namespace
