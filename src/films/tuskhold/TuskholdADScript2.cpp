/*
 * Sets the camp up at once while the script is being built, then queues the steps that wake the
 * first mine, drop two factories, lift the fog and open three more mines. The order matters: the
 * porters placed at the start are later called by index, and the bubbles that OpenMine hides are
 * shown while the fog lifts. Buildings and bars are switched on by the steps, while Update moves
 * the progress bars on its own, frame by frame, as long as they are active.
 */
#include "engine/base/Angles.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Slider.h"
#include "films/tuskhold/TuskholdADScriptBase.h"
#include "films/tuskhold/TuskholdMain.h"
#include "films/tuskhold/TuskholdMine.h"
#include "films/tuskhold/TuskholdMiner.h"
#include "films/tuskhold/TuskholdMotions.h"
#include "films/tuskhold/TuskholdPorter.h"

// The second video: a camp with one sleepy mine grows to four, with two factories, and the fog lifts.
class TuskholdADScript2 : public TuskholdADScriptBase {
protected:
    void CreateScript() override;
    void Update() override;

private:
    void PlacePorters();
    void WakeTheMine();
    void RaiseFactories();
    void LiftTheFog();
    void OpenMines();

    void Raise(Object& building, std::function<void()> onLanded);
    void OpenMine(TuskholdMine& mine, Object& bubble, const Vec3& miner, const Vec3& porter1,
                  const Vec3& porter2);

    Object *factory = nullptr, *factory2 = nullptr;
    TuskholdMine *mine = nullptr, *mine2 = nullptr, *mine3 = nullptr, *mine4 = nullptr;
    TuskholdMiner* miner1 = nullptr;
    Object *Zzz1 = nullptr, *Zzz2 = nullptr;
    Object *Mine1Bubble = nullptr, *Mine2Bubble = nullptr, *Mine3Bubble = nullptr, *Mine4Bubble = nullptr;
    Object *SmeltProgress = nullptr, *CraftProgress = nullptr;    // bars that run for ever
    Object *watchTower1 = nullptr, *watchTower2 = nullptr;        // as a site, and built
    Object *fow = nullptr, *fow_inverted = nullptr;    // fog beyond the tower's sight, and before it
    Object* startText = nullptr;

    Injected<Tweens> m_tweens;

    HAS_FIELDS(TuskholdADScript2);
};

FIELDS(TuskholdADScript2, TuskholdADScriptBase, required(factory), required(factory2), required(mine),
       required(mine2), required(mine3), required(mine4), required(miner1), required(Zzz1), required(Zzz2),
       required(Mine1Bubble), required(Mine2Bubble), required(Mine3Bubble), required(Mine4Bubble),
       required(SmeltProgress), required(CraftProgress), required(watchTower1), required(watchTower2),
       required(fow), required(fow_inverted), required(startText))

void TuskholdADScript2::CreateScript() {
    // Hidden until their steps in RaiseFactories switch them on.
    for (Object* later : {factory, factory2, SmeltProgress, CraftProgress}) later->SetActive(false);
    if (IsHorizontal()) startText->SetPosition({24, 19.5f, -41.5f});    // else below the picture
    // This miner already stands in the scene and doesn't come from SpawnMiner, which would have
    // initialised him.
    miner1->Init();
    PlacePorters();

    // All above is done immediately; from here on the calls queue steps.
    Delay(1.2f);
    WakeTheMine();
    RaiseFactories();
    LiftTheFog();
    OpenMines();
}

// The order of the table sets the indices used later: porter 0 goes to the first mine, 1 to the
// first factory, 2 to the second, and 3 ships between the two. Inserting a row in the middle would
// hand these jobs to others.
void TuskholdADScript2::PlacePorters() {
    const struct {
        Vec3 place;
        float heading;
    } kPorters[] = {{{13.5f, 0, 9.8f}, 0},
                    {{2.4f, 0, -17.7f}, 130},
                    {{-5.8f, 0, -12.1f}, 150},
                    {{-3.3f, 0, -23.1f}, 210}};
    for (const auto& [place, heading] : kPorters) {
        Object& porter = main->SpawnPorter()->GetObject();
        porter.SetPosition(place);
        porter.SetRotation(FromAngles({0, heading, 0}));
    }
}

void TuskholdADScript2::WakeTheMine() {
    Do([this] { startText->SetActive(false); }, 0);
    OffsetCamera({10, -20, 65}, 30, 3.4f);
    Do(
        [this] {
            Zzz1->SetActive(false);
            Mine1Bubble->SetActive(false);
            tuskhold::PunchBuilding(mine->GetObject());
        },
        0);
    // The miner and porter 0 set out only after the step that hides the sleep sign and the bubble,
    // since steps run in the order they are queued.
    MoveUnitTo(*miner1, Selectable(*mine), 0);
    MoveUnitTo(*main->GetPorter(0), Selectable(*mine), 0);
    Delay(1);
}

void TuskholdADScript2::RaiseFactories() {
    // The lambdas below run long after this method has returned. That works because these
    // references stand for the components themselves, not for anything local.
    TuskholdSelectable &first = *factory->Get<TuskholdSelectable>(),
                       &second = *factory2->Get<TuskholdSelectable>();
    OffsetCamera(Framed<Vec3>({5, 0, -57}, {5, 0, -30}), Framed(15.f, 10.f), 3.4f);
    Raise(*factory, [this, &first] { main->GetPorter(1)->DoAction(first); });
    // Raise adds no delay of its own, so this counts from the start of the fall. The smelting bar
    // appears 2.4 s after it, and the camera moves on 2 s later.
    Delay(2.4f);
    Do([this] { SmeltProgress->SetActive(true); }, 2);

    OffsetCamera(Framed<Vec3>({-12, 0, -5}, {-12, 0, -25}), 10, 3.4f);
    // Porter 3 needs both factories, so he starts shipping only with the second one.
    Raise(*factory2, [this, &first, &second] {
        main->GetPorter(2)->DoAction(second);
        main->GetPorter(3)->StartShipping(first, second);
        Zzz2->SetActive(false);
    });
    Delay(3.4f);
    Do([this] { CraftProgress->SetActive(true); }, 1);
}

// Queues the fall of a building and passes onLanded on to Drop. The building is captured by
// reference and has to outlive the script; the callback is moved into the step, as the parameter
// is gone by then.
void TuskholdADScript2::Raise(Object& building, std::function<void()> onLanded) {
    Do(
        [&building, onLanded = std::move(onLanded)] {
            building.SetActive(true);
            tuskhold::Drop(building, onLanded);
        },
        0);
}

// Swaps the building site for the finished tower and, within one second, lets one fog grow from
// nothing while the other shrinks to nothing. The step lasts 1.4 s, so both tweens are over before
// the first new mine opens.
void TuskholdADScript2::LiftTheFog() {
    OffsetCamera(Framed<Vec3>({-16, 10, 50}, {-16, 10, 35}), Framed(20.f, 10.f), 3.4f);
    Do(
        [this] {
            watchTower1->SetActive(false);
            for (Object* comes : {watchTower2, Mine2Bubble, Mine3Bubble, Mine4Bubble, fow})
                comes->SetActive(true);
            tuskhold::PunchBuilding(*watchTower2);
            // Reads the full scale once, before the tween touches it, and multiplies that by the
            // share. At 0.5 the fog has half its own size, whatever size the scene gave it; using
            // the current scale would multiply the shares up.
            const auto scale = [](Object& fog) {
                return [&fog, whole = fog.LocalScale()](float share) { fog.SetLocalScale(whole * share); };
            };
            m_tweens->To(fow, 0, 1, 1, scale(*fow));
            m_tweens->To(fow_inverted, 1, 0, 1, scale(*fow_inverted)).OnComplete([this] {
                fow_inverted->SetActive(false);
            });
        },
        1.4f);
}

// The three vectors of each call are offsets from where the miner and the two porters are spawned,
// not places on the map.
void TuskholdADScript2::OpenMines() {
    Do([this] { OpenMine(*mine2, *Mine2Bubble, {-6, 0, 0}, {0, 0, 0}, {4, 0, 4}); }, 0.8f);
    Do([this] { OpenMine(*mine3, *Mine3Bubble, {-6, 0, 0}, {-4, 0, 8}, {10, 0, 8}); }, 0.8f);
    Do(
        [this] {
            OpenMine(*mine4, *Mine4Bubble, {-16, 0, -6}, {5, 0, 4}, {-5, 0, 8});
            // Fades the bar out by its alpha alone. The object stays active, so Update goes on
            // moving the slider.
            CanvasGroup* group = CraftProgress->GetBelow<CanvasGroup>();
            m_tweens->To(group, 1, 0, 0.6f, [group](float alpha) { group->alpha = alpha; });
        },
        1.5f);
    OffsetCamera(Framed<Vec3>({9.1f, 26, -86}, {9.1f, 0, -32.3f}), Framed(16.f, 8.f), 0);
}

// A miner and two porters set out for it, each from beside the great hall's door.
void TuskholdADScript2::OpenMine(TuskholdMine& opened, Object& bubble, const Vec3& miner, const Vec3& porter1,
                                 const Vec3& porter2) {
    // The unit is shifted before it gets its order, so it sets out from the new place. Without
    // different offsets, the two porters, clones of the same original, would start inside each
    // other.
    const auto send = [&](TuskholdUnit& unit, const Vec3& offset) {
        unit.GetObject().SetPosition(unit.GetObject().Position() + offset);
        unit.DoAction(Selectable(opened));
    };
    send(*main->SpawnMiner(), miner);
    send(*main->SpawnPorter(), porter1);
    send(*main->SpawnPorter(), porter2);
    bubble.SetActive(false);
    tuskhold::PunchBuilding(opened.GetObject());
}

// Adds the frame's time to each visible bar and starts again from 0 once the value passes 0.99:
// 0.98 + 0.016 = 0.996 becomes 0. What goes beyond is dropped. The crafting bar gets half the
// time, so a round takes it about two seconds instead of one.
void TuskholdADScript2::Update() {
    const auto run = [](const Object& bar, float seconds) {
        if (!bar.IsActive()) return;
        Slider& slider = *bar.GetBelow<Slider>();
        const float value = slider.Value() + seconds;
        slider.SetValue(value > 0.99f ? 0 : value);
    };
    run(*SmeltProgress, DeltaTime());
    run(*CraftProgress, DeltaTime() / 2);
}
