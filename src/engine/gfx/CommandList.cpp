/*
 * Appends one step a call to m_commands and draws nothing itself, so the order of calls is the
 * order of the steps. Names, colours and keywords are kept by value, but a texture inside a
 * Surface by address: it must live as long as the list is still to be executed.
 */
#include "engine/gfx/CommandList.h"

void CommandList::GetTemporary(Uniform name, const TextureInfo& info, bool hasDepth) {
    m_commands.emplace_back(GetStep{name, info, hasDepth});
}
void CommandList::Release(Uniform name) { m_commands.emplace_back(ReleaseStep{name}); }
void CommandList::SetTarget(const Surface& target) { m_commands.emplace_back(TargetStep{target}); }
void CommandList::ClearTarget(const std::optional<Color>& color, bool depth) {
    m_commands.emplace_back(ClearStep{color, depth});
}
void CommandList::DrawFullScreen(const Material& material, int pass) {
    // Only the address is kept, so the material must outlive the last execution too.
    m_commands.emplace_back(FullScreenStep{&material, pass});
}
void CommandList::Copy(const Surface& from, const Surface& to) {
    m_commands.emplace_back(CopyStep{from, to});
}
void CommandList::SetTexture(Uniform name, const Surface& texture) {
    m_commands.emplace_back(TextureStep{name, texture});
}
void CommandList::SwitchKeyword(std::string keyword, bool on) {
    m_commands.emplace_back(KeywordStep{std::move(keyword), on});
}
void CommandList::BeginSample(std::string name) { m_commands.emplace_back(SampleStep{std::move(name)}); }
void CommandList::EndSample() { m_commands.emplace_back(SampleStep{}); }
