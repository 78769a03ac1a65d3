/*
 * Fills one row of a ranking from its render data: the place, the name, the camp's worth and the
 * rewards of that place. The rank alone decides between medal and plain background and picks the
 * text colour, while each reward is shown only if its amount is above zero. Every switch is set
 * both on and off, so a row that is filled again keeps nothing from the entry before.
 */
#include "screens/liveops/leaderboard/LeaderboardEntryTileView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/leaderboard/LeaderboardRenderData.h"

FIELDS(LeaderboardEntryTileView, BaseTileView, required(m_rankBackground), required(m_rankLabel),
       required(m_medalImage), required(m_medals), required(m_nameLabel), required(m_campValueLabel),
       required(m_currencyContainer), required(m_currencyImage), required(m_currencyLabel),
       required(m_commonChestContainer), required(m_commonChestLabel), required(m_rareChestContainer),
       required(m_rareChestLabel), optional(m_1stPlaceTextColor), optional(m_3rdPlaceTextColor),
       optional(m_5thPlaceTextColor), optional(m_textColor))

void LeaderboardEntryTileView::Show(const LeaderboardEntryRenderData& data) {
    const int rank = data.rank;
    // The lower bound matters as much as the upper, because rank - 1 is the index into m_medals:
    // rank 3 takes m_medals[2], rank 4 gets the plain background, and a default rank of 0 would
    // otherwise read before the array.
    const bool hasMedal = rank >= 1 && rank <= static_cast<int>(m_medals.size());
    m_medalImage->GetObject().SetActive(hasMedal);
    if (hasMedal) m_medalImage->SetPicture(m_medals[rank - 1].name);
    m_rankBackground->SetActive(!hasMedal);
    m_rankLabel->SetText(std::to_string(rank));

    // The tests run from the top down, so each colour covers what the one before has left: rank 2
    // takes the third-place colour, ranks 4 and 5 the fifth-place one, and rank 6 the common one.
    const Color& color = rank == 1   ? m_1stPlaceTextColor
                         : rank <= 3 ? m_3rdPlaceTextColor
                         : rank <= 5 ? m_5thPlaceTextColor
                                     : m_textColor;
    m_nameLabel->SetText(data.name);
    m_campValueLabel->SetText(idleNotation::Held(data.campValue));
    for (UILocalizedText* label : {m_nameLabel, m_campValueLabel}) label->SetColor(color);

    // A count of 0 hides the container, though its label is still set to "0".
    const auto showCount = [](Object& container, UILocalizedText& label, int count) {
        container.SetActive(count > 0);
        label.SetText(std::to_string(count));
    };
    showCount(*m_commonChestContainer, *m_commonChestLabel, data.commonChestCount);
    showCount(*m_rareChestContainer, *m_rareChestLabel, data.rareChestCount);
    m_currencyContainer->SetActive(data.currencyAmount > 0);
    m_currencyImage->SetPicture(UICurrencyItem::PictureOf(data.currencyType));
    UICurrencyItem::SetCurrency(*m_currencyLabel, data.currencyType, data.currencyAmount);
}
