/*
 * Plays small scenes on a clock moved by hand and compares what components, routines and tweens
 * did with exact strings and numbers. The fixture hands its clock and its diary to the services,
 * witnesses write into that diary through an injected pointer, and reading it empties it, so an
 * expectation sees just what happened since the last reading. One call plays one frame in a fixed
 * order of stages, and many of the expected strings rest on that order. The last tests need no
 * scene and call the angles, eases and curves directly.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Angles.h"
#include "engine/scene/Curve.h"
#include "engine/scene/Tween.h"

#include <gtest/gtest.h>
#include <glm/gtc/quaternion.hpp>

#include <optional>

namespace {
// A scene of its own, frames of a tenth of a second, and a diary of what components have heard.
class SceneTest : public testing::Test {
protected:
    SceneTest() {
        services.AddExisting<TimeSource>(clock);
        services.AddExisting<std::string>(diary);
    }

    // The clock moves first, so that the frame time finds the new moment. After that the order of
    // the stages is part of what is tested: a routine resumes after the updates of its frame, and
    // the end of the frame closes the life of what was destroyed during it.
    void Frame(double seconds = 0.1) {
        clock.Advance(seconds);
        services.Get<FrameTime>().BeginFrame();
        scene().Update();
        scene().ResumeRoutines();
        services.Get<Tweens>().Advance();
        scene().LateUpdate();
        scene().EndFrame();
    }

    // Hands out the diary and leaves it empty, so what is not wanted can be dropped by calling
    // this and ignoring the result.
    std::string Heard() { return std::exchange(diary, ""); }
    Scene& scene() { return services.Get<Scene>(); }

    // Clock and diary stand before the services because members die in reverse order: components
    // that still write while the services go need a diary that exists.
    ManualTimeSource clock{0};
    std::string diary;
    Services services;
};

class Witness : public Component {
public:
    // Called after the note is written, so whatever the callback sets off lands in the diary
    // behind this component's own "on".
    std::function<void()> onSwitchOn;

protected:
    void OnCreate() override { Note("create"); }
    void OnSwitchOn() override {
        Note("on");
        if (onSwitchOn) onSwitchOn();
    }
    void Start() override { Note("start"); }
    void Update() override { Note("update"); }
    void LateUpdate() override { Note("late"); }
    void OnSwitchOff() override { Note("off"); }
    void OnEnd() override { Note("end"); }

private:
    // Each note ends with a space, which is why the expected strings end with one too.
    void Note(std::string_view what) { *m_diary += GetObject().Name() + ":" + std::string(what) + " "; }
    Injected<std::string> m_diary;
    HAS_FIELDS(Witness);
};
FIELDS(Witness, Component)

class Quiet : public Component {
    HAS_FIELDS(Quiet);
};
FIELDS(Quiet, Component)
}    // namespace

TEST_F(SceneTest, ComponentsHearTheirLifeInOrder) {
    // Hidden, so that adding the witnesses calls nothing yet. Prepare() then brings only the
    // creation, and being switched on waits for SetActive().
    Object& camp = scene().MakeHidden("camp");
    Object& fire = scene().Make("fire", &camp);
    camp.Add<Witness>();
    fire.Add<Witness>();
    EXPECT_EQ(Heard(), "");
    camp.Prepare();
    EXPECT_EQ(Heard(), "camp:create fire:create ");
    camp.SetActive(true);
    EXPECT_EQ(Heard(), "camp:on fire:on ");
    // Start comes right before a component's own first update, not before everybody's: camp has
    // updated already when fire starts. The late updates wait until all updates are through.
    Frame();
    EXPECT_EQ(Heard(), "camp:start camp:update fire:start fire:update camp:late fire:late ");
    camp.SetActive(false);
    Frame();
    EXPECT_EQ(Heard(), "camp:off fire:off ");
    // Fire is off already through its parent, so its own switch tells it nothing in either place:
    // it hears a single "on" when both are on again. Start isn't repeated.
    fire.SetActive(false);
    camp.SetActive(true);
    fire.SetActive(true);
    Frame();
    EXPECT_EQ(Heard(), "camp:on fire:on camp:update fire:update camp:late fire:late ");
    // Destruction is heard in two parts: "off" within the call, "end" and the removal from the
    // roots only with the next frame.
    camp.Destroy();
    EXPECT_EQ(Heard(), "camp:off fire:off ");
    Frame();
    EXPECT_EQ(Heard(), "camp:end fire:end ");
    EXPECT_TRUE(scene().Roots().empty());
}

TEST_F(SceneTest, CallbacksMayTurnTheSwitchesThatCalledThem) {
    Object& camp = scene().MakeHidden("camp");
    Object& fire = scene().Make("fire", &camp);
    Object& smoke = scene().Make("smoke", &camp);
    Object& orc = scene().Make("orc", &camp);
    Witness& first = camp.Add<Witness>();
    for (Object* object : {&fire, &smoke, &orc}) object->Add<Witness>();

    // Its children are active already, though they haven't heard of it.
    first.onSwitchOn = [&] { EXPECT_EQ(camp.AllBelow<Witness>().size(), 4u); };
    // Upsets the list of children while camp is telling them. Fire moves to a place beyond the
    // last, smoke goes before it has heard anything and so never appears, and spark joins an
    // active parent and hears of it at once, which puts it before orc.
    fire.Get<Witness>()->onSwitchOn = [&] {
        fire.SetPlaceInParent(9);
        smoke.Destroy();
        scene().Make("spark", &camp).Add<Witness>();
    };
    camp.SetActive(true);
    EXPECT_EQ(Heard(), "camp:create camp:on fire:create fire:on spark:create spark:on orc:create orc:on ");

    // Camp turns itself off before its children have heard "on", so they must hear neither "on"
    // nor "off".
    first.onSwitchOn = [&] { camp.SetActive(false); };
    camp.SetActive(false);
    Heard();
    camp.SetActive(true);
    EXPECT_EQ(Heard(), "camp:on camp:off ");
    EXPECT_FALSE(orc.IsActive());
}

TEST_F(SceneTest, HandlesReadNoneAfterDestructionAndAfterThePool) {
    Object& camp = scene().Make("camp");
    Object& fire = scene().Make("fire", &camp);
    ObjRef<Object> object(&fire);
    ObjRef<Witness> component(&fire.Add<Witness>());
    EXPECT_EQ(component->GetObject().Name(), "fire");

    // Makes the old handles read none while the objects live on, as the fresh handle to fire
    // shows.
    camp.RenewHandles();
    EXPECT_FALSE(object);
    EXPECT_FALSE(component);
    object = &fire;
    EXPECT_TRUE(object);

    camp.Destroy();
    EXPECT_FALSE(object);
    // Fire's end comes only with the next frame, yet a new handle to it reads none from the moment
    // of destruction.
    EXPECT_FALSE(ObjRef<Object>(&fire));
    Frame();
    EXPECT_FALSE(object);
}

TEST_F(SceneTest, KeepsTheWorldPlaceOfWhatMovesToAnotherParent) {
    Object& camp = scene().Make("camp");
    camp.SetLocalPosition({10, 0, 0});
    camp.SetLocalRotation(glm::angleAxis(1.f, glm::normalize(Vec3(1, 2, 3))));
    // The same on all axes on purpose: an uneven scale above a turned child would need a shear,
    // which a position, a rotation and a scale can't express.
    camp.SetLocalScale({2, 2, 2});
    Object& orc = scene().Make("orc");
    orc.SetLocalPosition({1, 2, 3});
    orc.SetLocalScale({1, 3, 1});
    const Mat4 before = orc.LocalToWorld();
    orc.SetParent(&camp, true);
    for (int column = 0; column < 4; ++column)
        EXPECT_LT(glm::length(orc.LocalToWorld()[column] - before[column]), 1e-5f);
    // Shows that orc now hangs on camp: one unit further for the parent takes it from x = 1 to 2.
    camp.SetLocalPosition({11, 0, 0});
    EXPECT_NEAR(orc.Position().x, 2, 1e-5);
}

TEST_F(SceneTest, RoutinesStepOnceAFrameAndEndWithTheirHost) {
    Object& camp = scene().Make("camp");
    Quiet& host = camp.Add<Quiet>();
    std::string steps;
    // Counts the copies the second routine holds. Back at 1, it proves that the routine and its
    // captures are gone, not just asleep.
    const auto captured = std::make_shared<int>(0);
    // Runs up to its first wait within Run(), hence the "a" before any frame. At 0.1 a frame, 0.25
    // seconds are over in the third, and even a wait of 0 costs one frame more, so "c" comes in
    // the fourth.
    const RoutineHandle inner = host.Run([&steps]() -> Routine {
        steps += "a";
        co_await Seconds{0.25f};
        steps += "b";
        co_await RealSeconds{0};
        steps += "c";
    });
    host.Run([&, captured]() -> Routine {
        // Resumes in the very frame in which inner ends, so "c", "d" and "e" all fall into the
        // fourth.
        co_await After{inner};
        steps += "d";
        co_await FrameEnd{};
        camp.SetActive(false);    // its own host: it must go on to its next wait, and no further
        steps += "e" + std::to_string(*captured);
        co_await NextFrame{};
        steps += "never";
    });
    EXPECT_EQ(steps, "a");
    Frame();
    Frame();
    EXPECT_EQ(steps, "a");
    Frame();
    EXPECT_EQ(steps, "ab");
    Frame();
    EXPECT_EQ(steps, "abcde0");
    EXPECT_EQ(captured.use_count(), 1);
    // Switching the host on again doesn't bring back a routine that ended with it.
    camp.SetActive(true);
    Frame();
    EXPECT_EQ(steps, "abcde0");
}

TEST_F(SceneTest, ScaledWaitsStandStillWhileTheGameIsPaused) {
    std::string steps;
    // Takes any kind of wait. Time and name are captured by value because the routine outlives
    // this call.
    const auto wait = [&](auto time, const char* name) {
        return scene().Run([&steps, time, name]() -> Routine {
            co_await time;
            steps += name;
        });
    };
    services.Get<FrameTime>().SetScale(0);
    wait(Seconds{0.1f}, "scaled ");
    wait(RealSeconds{0.1f}, "real ");
    wait(NextFrame{}, "stopped ").Stop();
    Frame();
    Frame();
    EXPECT_EQ(steps, "real ");
    services.Get<FrameTime>().SetScale(1);
    Frame();
    EXPECT_EQ(steps, "real scaled ");
}

TEST_F(SceneTest, TweensGoFromEndToEndWhateverTheirOwnerDoes) {
    Object& camp = scene().Make("camp");
    Tweens& tweens = services.Get<Tweens>();
    std::vector<float> values;
    int ends = 0;
    const auto set = [&](float value) { values.push_back(value); };
    // The delay uses up the first frame, then 0.2 seconds are two frames: the values are about 10,
    // 15 and exactly 20, three calls in all. Kept, because it is restarted after its end.
    Tween tween = tweens.To(&camp, 10, 20, 0.2f, set).SetEase(Ease::Linear).SetDelay(0.1f).Keep();
    tween.OnComplete([&] { ++ends; });
    // Switching the owner off doesn't hold the tween up. Destroying it, further down, stops the
    // tween without calling its end.
    camp.SetActive(false);
    for (int i = 0; i < 5; ++i) Frame();
    ASSERT_EQ(values.size(), 3u);
    EXPECT_NEAR(values[1], 15, 1e-4);
    EXPECT_EQ(values.back(), 20);
    EXPECT_EQ(ends, 1);

    tween.Restart();
    Frame();
    camp.Destroy();
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(tween.IsRunning());
}

TEST_F(SceneTest, SequencesKeepTheirOrderAcrossALongFrame) {
    Quiet& owner = scene().Make("camp").Add<Quiet>();
    Tweens& tweens = services.Get<Tweens>();
    std::string told;
    const auto step = [&](float seconds, const char* name) {
        return tweens.To(&owner, 0, 1, seconds, [](float) {}).OnComplete([&told, name] { told += name; });
    };
    Sequence sequence = tweens.MakeSequence(&owner).Keep();
    // On the sequence's own time a runs from 0 to 0.3 and b beside it to 0.1, c is called at 0.4
    // after the wait, d sits at 0.05, and e runs from 0.4 to 1.4.
    sequence.Append(step(0.3f, "a")).Join(step(0.1f, "b")).Wait(0.1f).Call([&] { told += "c"; });
    sequence.Insert(0.05f, step(0, "d")).Append(step(1, "e"));
    sequence.OnComplete([&] { told += "!"; });
    Frame(0.15);
    // At 0.15 both b and d are over. They aren't told by their ends, or d at 0.05 would come
    // before b at 0.1.
    EXPECT_EQ(told, "bd");
    Frame(0.3);
    EXPECT_EQ(told, "bdac");
    Frame(2);
    EXPECT_EQ(told, "bdace!");
    told.clear();
    sequence.Restart();
    // One frame swallows the whole sequence, and still each of the six marks must be told once.
    Frame(5);
    EXPECT_EQ(told.size(), 6u);
}

TEST(Angles, ComeBackAsTheyWere) {
    // The last case looks straight along the pole: at 90 about x the turns about y and z fall
    // together, and the way back has to settle on 20 and 0.
    for (const Vec3& angles : {Vec3(30, 170, 0), Vec3(-60, -100, 45), Vec3(0, 0, 179), Vec3(90, 20, 0)})
        EXPECT_LT(glm::distance(ToAngles(FromAngles(angles)), angles), 0.1f) << angles.x << " " << angles.y;
    const Vec3 ahead = FromAngles({0, 90, 0}) * Vec3(0, 0, 1);
    EXPECT_NEAR(ahead.x, 1, 1e-6);
}

TEST(Ease, CurvesMeetTheirEndsAndMirrorEachOther) {
    // Goes through the enum's own entries, so a new ease is tested without a change here. The ends
    // must be met exactly, and just beside them no curve may leap.
    for (const EnumEntry& entry : EnumEntries<Ease>()) {
        const Ease ease = static_cast<Ease>(entry.value);
        EXPECT_EQ(Eased(ease, 0), 0) << entry.name;
        EXPECT_EQ(Eased(ease, 1), 1) << entry.name;
        EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.07) << entry.name;
        EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.07) << entry.name;
    }
    // By hand: 1 - 0.5² = 0.75, 4 · 0.25³ = 0.0625 and 2^(10 · 0.5 - 10) = 0.03125.
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(Ease::InOutCubic, 0.25f), 0.0625f);
    EXPECT_FLOAT_EQ(Eased(Ease::InExpo, 0.5f), 0.03125f);
    // Back and elastic shoot beyond 1 on their way, so users must not take the result for a
    // fraction.
    EXPECT_GT(Eased(Ease::OutBack, 0.6f), 1.09f);
    EXPECT_GT(Eased(Ease::OutElastic, 0.15f), 1.3f);
    EXPECT_NEAR(Eased(Ease::OutBounce, 1 / 2.75f), 1, 1e-5);
    EXPECT_NEAR(Eased(Ease::OutBounce, 1.5f / 2.75f), 0.75f, 1e-5);
}

TEST(Curve, IsReadFromFilesAndTakesSlopesAtItsEnds) {
    Curve curve;
    const auto read = [&](const char* text) {
        return FieldValue<Curve>::Read(curve, ReadJson(text).document);
    };
    ASSERT_TRUE(read("[[0, 0], [1, 2], [3, 6]]"));
    EXPECT_FLOAT_EQ(curve.At(0.5f), 1);    // straight keys give a straight line
    EXPECT_FLOAT_EQ(curve.At(2), 4);
    // Outside its keys the curve keeps the value of the nearest one.
    EXPECT_EQ(curve.At(-1), 0);
    EXPECT_EQ(curve.At(9), 6);
    ASSERT_TRUE(read("[[0, 0, 0, 0], [1, 1, 0, 0]]"));
    // With flat slopes the piece is 3t² - 2t³: 0.1875 - 0.03125. A start slope of 4 then adds 4 ·
    // 0.125 to the 0.5 in the middle, which makes 1.
    EXPECT_FLOAT_EQ(curve.At(0.25f), 0.15625f);
    curve.SetStartSlope(4);
    EXPECT_FLOAT_EQ(curve.At(0.5f), 1);
    EXPECT_EQ(curve.StartSlope(), 4);
    EXPECT_FALSE(read("[[0, 0], [1]]"));
}
