/*
 * Shows a whole skill tree as a scrollable board with one details sheet, and turns taps into
 * selection and unlock events. Initialize sizes the board, creates a tile per record, then
 * restores selection and scroll from the session prefs; UpdateSkill and SetSkills later refill
 * single cells. m_selectedSkillIndex ties tiles, sheet and prefs together, so it changes through
 * SelectSkill and DeselectSkill, apart from the resets in Initialize and OnRelease. Whether a
 * skill is bought is decided by whoever listens to the events.
 */
#include "screens/progression/trees/SkillTreeView.h"

#include "core/SessionPrefs.h"
#include "engine/scene/FieldPath.h"
#include "engine/ui/Rectangle.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/progression/trees/SkillDetailsComponent.h"
#include "screens/progression/trees/SkillRenderData.h"

#include <algorithm>
#include <tuple>

FIELDS(SkillTreeView, HudView, optional(m_bgButton), optional(m_closeButton), required(m_skillDetails),
       required(m_treeScrollRect), optional(m_scrollDefaultPosition), required(m_content), required(m_grid),
       required(m_skillTreeNode))

namespace {
constexpr Vec2 kMargin = {130, 120};    // from the middle of the outermost cells to the board's end
// Prefixed with ViewHandle when used, which keeps the trees apart, as in BuildTreeScrollPosition.
constexpr const char *kHeightKey = "ScrollPosition", *kWidthKey = "ScrollPositionX";
}    // namespace

void SkillTreeView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_bgButton, [this] { OnBackClick(); });
    ReSetButtonCallback(m_closeButton, [this] { OnBackClick(); });
    // The second callback serves taps while the button is not interactable, so a refusal gets its
    // own sound and event.
    ReSetButtonCallback(
        &m_skillDetails->UnlockButton(),
        [this] { TellUnlock(AudioEvent::UI_BUTTON_CLICK, unlockButtonClicked); },
        [this] { TellUnlock(AudioEvent::UI_REFUSED, unlockInactiveButtonClicked); });
    ReSetButtonCallback(m_skillDetails->CloseButton(), [this] { DeselectSkill(); });
}

void SkillTreeView::OnBackClick() {
    HudView::OnBackClick();
    closeButtonClicked.Raise();
}

void SkillTreeView::TellUnlock(AudioEvent sound, Event<HexCoord>& event) {
    m_audioSystem->PostEvent(sound);
    if (m_selectedSkillIndex) event.Raise(*m_selectedSkillIndex);
}

void SkillTreeView::Initialize(const Records& skills) {
    m_audioSystem->PostEvent(ViewOpenEvent());
    FitContent(skills);
    m_skillScrollList.Shutdown();
    m_skillScrollList.Initialize(m_skillTreeNode, static_cast<int>(skills.size()),
                                 [&](SkillTileView& tile, int index) { FillTile(tile, skills[index]); });
    // A cell hides the end of the link that comes from below.
    m_skillScrollList.Sort([](const SkillTileView& tile) { return tile.ParentsCount(); }, false);

    m_skillDetails->SetNothingSelected(true);
    // Cleared before SelectSkill, which takes a call for the selected index as a wish to deselect.
    m_selectedSkillIndex.reset();
    if (const std::optional<HexCoord> stored = LoadSelectedSkillIndex()) {
        const auto skill = std::ranges::find(skills, *stored, &SkillRenderData::index);
        if (skill != skills.end()) SelectSkill(*skill);
    }
    m_treeScrollRect->SetScrolledShare(
        {m_sessionPrefs->GetFloat(ViewHandle() + kWidthKey, m_scrollDefaultPosition.x),
         m_sessionPrefs->GetFloat(ViewHandle() + kHeightKey, m_scrollDefaultPosition.y)});
    // OnRelease writes this key, so only a first visit glides to the next skill; later ones keep
    // their scroll position.
    if (m_sessionPrefs->HasKey(ViewHandle() + kHeightKey)) return;
    if (const SkillTileView* next = FindNext(skills))
        m_treeScrollRect->GlideTo(*next->GetObject().Get<Rectangle>(), 0);
}

// What can be paid now, then what is nearest to the root; none if all that is open is unlocked.
const SkillTileView* SkillTreeView::FindNext(const Records& skills) const {
    // Tuples compare from left to right, and false comes before true. A payable skill at depth 4
    // ranks (false, false, 4) and beats one at depth 2 that can't be paid, (false, true, 2). The
    // price is asked only for open skills, since other records may have an empty hasResourcesFunc.
    const auto rank = [](const std::shared_ptr<SkillRenderData>& skill) {
        const bool isOpen = skill->state == SkillState::ReadyToUnlock;
        return std::tuple(!isOpen, isOpen && !skill->hasResourcesFunc(), skill->parentsCount);
    };
    const auto next = std::ranges::min_element(skills, {}, rank);
    // A minimum exists even when no skill is open, hence the second look at its state.
    return next != skills.end() && (*next)->state == SkillState::ReadyToUnlock ? FindTile((*next)->index)
                                                                               : nullptr;
}

void SkillTreeView::FitContent(const Records& skills) {
    Vec2 low{0}, high{0};
    for (size_t i = 0; i < skills.size(); ++i) {
        const Vec2 place(skills[i]->position);
        // The first cell seeds both corners; starting from zero would stretch the box to the
        // origin.
        low = i ? glm::min(low, place) : place;
        high = i ? glm::max(high, place) : place;
    }
    // Cells from x 0 to 360 give a width of 360 + 260 = 620, and the grid is placed at x -180,
    // minus the middle of the cells.
    m_content->SetSize(high - low + 2.0f * kMargin);
    m_grid->SetPlace(-(low + high) / 2.0f);
}

void SkillTreeView::FillTile(SkillTileView& tile, const std::shared_ptr<SkillRenderData>& skill) {
    // The callback lives inside the record, so a shared pointer here would make the record keep
    // itself alive. SelectSkill ignores the null that lock gives once the record is gone.
    skill->onClicked = [this, &tile, weak = std::weak_ptr(skill)] {
        // A second tap must not reach SelectSkill, where it would close the details just opened.
        if (m_doubleTap.IsSecond(tile)) return;
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        SelectSkill(weak.lock());
    };
    tile.InitWidgets(skill, m_resourceLoader);
}

void SkillTreeView::UpdateSkill(const Records& skills) {
    m_audioSystem->PostEvent(AudioEvent::UI_SKILL_UNLOCKED);
    SetSkills(skills);
    if (SkillTileView* bought = FindTile(skills.front()->index)) motion::Punch(bought->GetObject());
    // Only the stored choice is dropped; a selected skill stays selected on screen.
    SaveSelectedSkillIndex(std::nullopt);
}

void SkillTreeView::SetSkills(const Records& skills) {
    for (const std::shared_ptr<SkillRenderData>& skill : skills) {
        SkillTileView* tile = GetSkillTileViewByIndex(skill->index);
        if (!tile) continue;
        FillTile(*tile, skill);
        if (skill->index != m_selectedSkillIndex) continue;
        tile->Select();
        ShowDetails(skill);
    }
}

void SkillTreeView::SelectSkill(const std::shared_ptr<SkillRenderData>& skill) {
    if (!skill) return;
    if (skill->index == m_selectedSkillIndex) return DeselectSkill();
    if (m_selectedSkillIndex)
        if (SkillTileView* tile = GetSkillTileViewByIndex(*m_selectedSkillIndex)) tile->Deselect();
    ShowDetails(skill);
    m_selectedSkillIndex = skill->index;
    if (SkillTileView* tile = GetSkillTileViewByIndex(skill->index)) tile->Select();
    if (skill->state != SkillState::Unlocked) SaveSelectedSkillIndex(skill->index);
}

void SkillTreeView::DeselectSkill() {
    if (!m_selectedSkillIndex) return;
    m_skillDetails->Clear();
    if (SkillTileView* tile = GetSkillTileViewByIndex(*m_selectedSkillIndex)) tile->Deselect();
    m_selectedSkillIndex.reset();
    SaveSelectedSkillIndex(std::nullopt);
}

void SkillTreeView::ShowDetails(const std::shared_ptr<SkillRenderData>& skill) {
    m_skillDetails->Clear();
    m_skillDetails->InitWidgets(skill, m_resourceLoader);
}

// Null when no tile has this index. Unlike GetSkillTileViewByIndex it logs nothing, so it suits
// lookups that may fail.
SkillTileView* SkillTreeView::FindTile(HexCoord index) const {
    return m_skillScrollList.First([&](const SkillTileView& tile) { return tile.Index() == index; });
}

SkillTileView* SkillTreeView::GetSkillTileViewByIndex(HexCoord index) const {
    SkillTileView* tile = FindTile(index);
    if (!tile) LogError(this, "There is no skill node view with index {}", index.ToString());
    return tile;
}

std::optional<HexCoord> SkillTreeView::LoadSelectedSkillIndex() const {
    const std::string key = ViewHandle() + "selectedSkill";
    // Testing Q is enough, because SaveSelectedSkillIndex writes and deletes both keys together.
    if (!m_sessionPrefs->HasKey(key + "Q")) return std::nullopt;
    return HexCoord{m_sessionPrefs->GetInt(key + "Q", 9999), m_sessionPrefs->GetInt(key + "R", 9999)};
}

void SkillTreeView::SaveSelectedSkillIndex(std::optional<HexCoord> index) {
    const std::string key = ViewHandle() + "selectedSkill";
    m_sessionPrefs->DeleteKey(key + "Q");
    m_sessionPrefs->DeleteKey(key + "R");
    if (!index) return;
    m_sessionPrefs->SetInt(key + "Q", index->q);
    m_sessionPrefs->SetInt(key + "R", index->r);
}

Object* SkillTreeView::GetChildObjectByName(std::string_view name) {
    constexpr std::string_view kSkill = "SKILL_ID:";
    if (name.starts_with(kSkill)) {
        // The cell ends at the dot, and a field path may follow it. Without a dot, find gives
        // npos, the length is still huge and substr takes the rest. A cell that fails to parse or
        // has no tile falls through to the base lookup.
        const std::string_view cell = name.substr(kSkill.size(), name.find('.') - kSkill.size());
        const std::optional<HexCoord> index = HexCoord::Parse(cell);
        if (SkillTileView* tile = index ? FindTile(*index) : nullptr) {
            const size_t dot = name.find('.');
            return dot == name.npos ? &tile->GetObject() : FindByFields(*tile, name.substr(dot + 1));
        }
    }
    return HudView::GetChildObjectByName(name);
}

void SkillTreeView::OnRelease() {
    const Vec2 place = m_treeScrollRect->ScrolledShare();
    m_sessionPrefs->SetFloat(ViewHandle() + kWidthKey, place.x);
    m_sessionPrefs->SetFloat(ViewHandle() + kHeightKey, place.y);
    m_skillScrollList.Shutdown();
    // Clear rather than DeselectSkill, which would also delete the stored choice that the next
    // Initialize restores.
    m_skillDetails->Clear();
    m_selectedSkillIndex.reset();
    HudView::OnRelease();
}
