/*
 * Declares the tile that shows one chosen skill, or an empty face when none is chosen. The owner
 * fills it with InitWidgets and empties it with Clear; in between, Update keeps the unlock button
 * in step with what can be paid. The buttons are handed out so that the owner can attach
 * callbacks, as the sheet itself buys nothing.
 */
#pragma once

#include "presentation/widgets/BaseTileView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/production/RecepieMaterialTileView.h"

class UILocalizedText;
struct GameVariant;
struct SkillRenderData;

// The sheet beside the board: what the chosen skill brings and what it takes.
class SkillDetailsComponent : public Tile<SkillRenderData> {
public:
    void SetNothingSelected(bool nothing);
    void Clear() { DestroyWidgets(); }
    BaseButton& UnlockButton() const { return *m_unlockButton; }
    // Null where the layout has no close button, since that field is optional.
    BaseButton* CloseButton() const { return m_closeButton; }

protected:
    void Show(const SkillRenderData& data) override;
    void DestroyWidgets() override;
    void Update() override;    // what can be paid changes while the sheet is shown

private:
    void ShowPrice(const SkillRenderData& data);
    void ShowState(const SkillRenderData& data);

    Injected<GameVariant> m_variant;
    Object* m_nothingSelected = nullptr;
    Object* m_content = nullptr;
    UILocalizedText* m_skillTitleLabel = nullptr;
    UILocalizedText* m_skillDescriptionLabel = nullptr;
    UILocalizedText* m_skillLevelLabel = nullptr;
    UILocalizedText* m_skillBeforeLabel = nullptr;
    UILocalizedText* m_skillUnimplementedLabel = nullptr;
    UILocalizedText* m_skillChapterLockedLabel = nullptr;
    // May stay null; ShowState tests it before use.
    Object* m_skillUnlockedPlate = nullptr;
    RecepieMaterialTileView* m_listItemTemplate = nullptr;
    BaseButton* m_unlockButton = nullptr;
    UILocalizedText* m_buttonPriceLabel = nullptr;
    BaseButton* m_closeButton = nullptr;
    ScrollListProvider<RecepieMaterialTileView> m_recepieMaterialScrollList;

    HAS_FIELDS(SkillDetailsComponent);
};
