/*
 * Flies currency icons taken from two pools. Show lays its items out in the grid, moves them to
 * the grid's parent so that they can fly freely, and takes each back when its animation ends. Fly
 * sends a single piece from one position to another and reports its landing. WireWidgets has to
 * run before either, as it makes the pools, and OnRelease empties them.
 */
#include "presentation/currency/AnimatedCurrencyView.h"

#include "economy/camp/CampaignTables.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rectangle.h"

#include <cmath>

FIELDS(AnimatedCurrencyView, View, required(m_itemTemplate), required(m_pieceTemplate),
       required(m_gridLayoutGroup))

void AnimatedCurrencyView::WireWidgets() {
    View::WireWidgets();
    m_itemTemplate->GetObject().SetActive(false);
    m_pool.emplace(GetScene().GetServices(), *m_itemTemplate, 11);
    m_pieces.emplace(GetScene().GetServices(), *m_pieceTemplate, 6);
}

void AnimatedCurrencyView::Show(const std::vector<Currency>& currencies, float verticalOffset) {
    std::vector<AnimatedCurrencyItem*> items;
    // A currency for which the pool has no item is left out; the others are still shown.
    for (const Currency& currency : currencies)
        if (AnimatedCurrencyItem* item = m_pool->GetObject()) {
            item->InitItem(currency.type, currency.quantity);
            items.push_back(item);
        }
    if (items.empty()) return;
    Object& grid = m_gridLayoutGroup->GetObject();
    layout::RebuildNow(*grid.Get<Rectangle>());    // each in its cell, before they leave the grid

    constexpr float kBetween = 0.06f;
    float delay = 0;
    for (AnimatedCurrencyItem* item : items) {
        Object& object = item->GetObject();
        object.SetParent(grid.Parent(), true);
        object.SetPosition(object.Position() + Vec3(0, verticalOffset, 0));
        item->StartAnimation(delay,
                             [this](AnimatedCurrencyItem& landed) { OnItemAnimationCompleted(landed); });
        // Three items start at 0, 0.06 and 0.12 seconds.
        delay += kBetween;
    }
}

void AnimatedCurrencyView::Fly(CurrencyType currency, Vec2 from, Vec2 to, int index,
                               std::function<void()> onLanded) {
    Image* piece = m_pieces->GetObject();
    // Without a free piece it counts as landed at once, so a caller waiting for onLanded is not
    // left hanging.
    if (!piece) return onLanded();
    piece->SetPicture(UICurrencyItem::PictureOf(currency, !m_tables->IsMain()));
    Object& object = piece->GetObject();
    const std::array<Vec2, 4> corners = object.Get<Rectangle>()->WorldCorners();
    const float turn = 2.4f * static_cast<float>(index);    // radians: no two fly the same way
    // The piece first moves aside by the height between two of its corners. Index 0 goes straight
    // along x, index 1 to about (-0.74, 0.68) of that height.
    const Vec2 apart = from + (corners[2].y - corners[0].y) * Vec2(std::cos(turn), std::sin(turn));
    const auto move = [&](Vec2 start, Vec2 end, float seconds, Ease ease) {
        // The setter runs long after this call: start and end are copied, while object refers to
        // the piece's own object and not to a local.
        Tween way = m_tweens->To(piece, 0, 1, seconds, [&object, start, end](float share) {
            object.SetPosition(Vec3(start + (end - start) * share, object.Position().z));
        });
        return way.SetEase(ease);
    };
    object.SetPosition(Vec3(from, object.Position().z));
    Sequence flight = m_tweens->MakeSequence(piece);
    flight.Append(move(from, apart, 0.18f, Ease::OutQuad));
    // Pieces wait apart and leave one after another: index 3 rests 0.15 seconds and lands after
    // 0.18 + 0.15 + 0.4 = 0.73.
    flight.Wait(0.05f * static_cast<float>(index));
    flight.Append(move(apart, to, 0.4f, Ease::InQuad));
    flight.SetRealTime().OnComplete([this, piece, onLanded = std::move(onLanded)] {
        // Given back before the callback, so a new Fly started there can already use this piece.
        m_pieces->ReturnObject(*piece);
        onLanded();
    });
}

void AnimatedCurrencyView::OnItemAnimationCompleted(AnimatedCurrencyItem& item) {
    // Back under the grid first, so that the next Show finds it laid out in a cell again.
    item.GetObject().SetParent(&m_gridLayoutGroup->GetObject(), true);
    m_pool->ReturnObject(item);
}

void AnimatedCurrencyView::OnRelease() {
    View::OnRelease();
    m_pool->ClearPool();
    m_pieces->ClearPool();
}
