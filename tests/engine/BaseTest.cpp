/*
 * Checks the base layer: events, number parsing, services, enums, JSON and fields bound by name.
 * The event tests change the list of listeners from inside a raise, which is where its rules are
 * strictest. The later parts build on each other: a field takes its value from a Json through its
 * type's reader, and the enum Metal, tested by itself first, serves there as a field read by name.
 */
#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/Services.h"

#include <gtest/gtest.h>

#include <cstring>
#include <limits>
#include <optional>

TEST(Event, TellsWhoListensNowAndNobodyElse) {
    Event<int> event;
    std::string heard;
    Subscriptions first, late;
    // Optional, so that the first listener can destroy this owner in the middle of a raise.
    std::optional<Subscriptions> second(std::in_place);
    // The text lives inside the listener itself. Clearing the subscription during the call would
    // destroy it, unless the event keeps the running listener alive until it returns.
    first.Listen(event, [&, text = std::string("a")](int) {
        second.reset();    // its owner is gone: it must hear nothing more of this raise
        // Joining during a raise counts from the next one on, which is why "late" is missing from
        // the first result.
        late.Listen(event, [&](int) { heard += "late "; });
        first.Clear();    // and our own captures must outlive the call
        heard += text + " ";
    });
    second->Listen(event, [&](int) { heard += "b "; });
    event.Raise(1);
    EXPECT_EQ(heard, "a ");
    event.Raise(2);
    EXPECT_EQ(heard, "a late ");
}

TEST(Event, ClearedInItsOwnRaiseTellsOnlyWhoComesAfterwards) {
    Event<> event;
    std::string heard;
    Subscriptions listening;
    listening.Listen(event, [&, text = std::string("a")] {
        // Clear silences those still to be called in this raise, so "old" is not heard, while the
        // listener added after it waits for the next raise.
        event.Clear();
        listening.Listen(event, [&] { heard += "new "; });
        heard += text + " ";
    });
    listening.Listen(event, [&] { heard += "old "; });
    event.Raise();
    EXPECT_EQ(heard, "a ");
    event.Raise();
    EXPECT_EQ(heard, "a new ");
    event.Clear();
    EXPECT_FALSE(event.HasSubscribers());
}

TEST(Event, MayDieInItsOwnRaise) {
    auto event = std::make_unique<Event<>>();
    Subscriptions listening;
    int calls = 0;
    // Destroying the event differs from clearing it: the raise under way still reaches the second
    // listener. The subscriptions outlive the event here and must let go of it without touching
    // it.
    listening.Listen(*event, [&] { event.reset(); });
    listening.Listen(*event, [&] { ++calls; });
    event->Raise();
    EXPECT_EQ(calls, 1);
}

TEST(ParseNumber, TakesAWholeTextOrNothing) {
    EXPECT_EQ(ParseNumber<int>("-12"), -12);
    // Digits of either case are taken in base 16, and 255 is the largest value a uint8_t holds.
    EXPECT_EQ(ParseNumber<uint8_t>("fF", 16), 255);
    EXPECT_EQ(ParseNumber<double>("-2.5e3"), -2500);
    for (const char* text : {"", " 1", "1 ", "+1", "1x", "1,5", "x"}) {
        EXPECT_FALSE(ParseNumber<int>(text)) << text;
        EXPECT_FALSE(ParseNumber<double>(text)) << text;
    }
    // One more than the largest 32-bit int: overflow gives nothing instead of a wrapped or clamped
    // number.
    EXPECT_FALSE(ParseNumber<int>("2147483648"));
    for (const char* text : {"nan", "inf", "1e999"}) EXPECT_FALSE(ParseNumber<double>(text)) << text;
}

namespace {
struct Hammer;
struct Anvil {
    explicit Anvil(Services& services) : hammer(services) {}
    // Anvil and Hammer each hold the other, so neither constructor may use its partner yet; the
    // arrow reaches it later, when both exist.
    Injected<Hammer> hammer;
    int weight = 100;
};
struct Hammer {
    explicit Hammer(Services& services) : anvil(services) {}
    virtual ~Hammer() = default;
    virtual int Blow() { return anvil->weight / 10; }
    Injected<Anvil> anvil;
};
struct SoftHammer : Hammer {
    using Hammer::Hammer;
    int Blow() override { return 1; }
};
}    // namespace

TEST(Services, JoinCyclesAndTakeSubstitutes) {
    Services services;
    EXPECT_EQ(services.Get<Anvil>().hammer->Blow(), 10);

    Services tested;
    // The maker is added before the first Get, so the hammer that Anvil is given is already the
    // substitute. A blow then gives 1 instead of 100 / 10.
    tested.AddMaker<Hammer>([](Services& own) { return std::make_unique<SoftHammer>(own); });
    EXPECT_EQ(tested.Get<Anvil>().hammer->Blow(), 1);
}

// Values run on from the last one given: Unknown 0, Copper 1, Tin 5, Zinc 6, Gold 3. By value Gold
// therefore comes before Tin.
ENUM(Metal, Unknown, Copper, Tin = 5, Zinc, Gold = 3)

TEST(Enum, KnowsItsNamesInOrderOfValue) {
    std::string names;
    for (const EnumEntry& entry : EnumEntries<Metal>()) names += std::string(entry.name) + " ";
    EXPECT_EQ(names, "Unknown Copper Gold Tin Zinc ");
    EXPECT_EQ(EnumName(Metal::Zinc), "Zinc");
    EXPECT_EQ(EnumName(static_cast<Metal>(99)), "99");
    EXPECT_FALSE(EnumFromName<Metal>("copper"));
    EXPECT_EQ(EnumFromNameIgnoringCase<Metal>("copper"), Metal::Copper);
    EXPECT_FALSE(EnumFromNameIgnoringCase<Metal>(""));
    // Counts the names, not the range of values, which would be 7.
    static_assert(EnumCount<Metal>() == 5);
}

TEST(Json, ReadsWhatPeopleAndProgramsWrite) {
    // Comments and trailing commas are accepted. A repeated key keeps its first place in the order
    // but takes its last value, so "id" is written out in front with 8.
    const JsonResult read =
        ReadJson("{ // a mine\n  \"id\": 7, \"ores\": [\n{\"kind\": \"Tin\"}, 2.5,],\n \"id\": 8 }");
    ASSERT_TRUE(read) << read.error;
    EXPECT_EQ(read.document["id"].ToInt(), 8);
    EXPECT_EQ(read.document["ores"].At(0)["kind"].ToText(), "Tin");
    EXPECT_EQ(read.document["ores"].At(0).Line(), 3);
    // Looking into something absent gives absent again, so a chain of lookups needs no check at
    // each step.
    EXPECT_TRUE(read.document["no"]["such"].At(3)["thing"].IsAbsent());
    EXPECT_EQ(WriteJson(read.document), R"({"id":8,"ores":[{"kind":"Tin"},2.5]})");
    EXPECT_EQ(ReadJson("{\n\"a\": ,}").error.substr(0, 7), "line 2:");
    // Nesting this deep must end in an error, not in an exhausted stack.
    EXPECT_FALSE(ReadJson(std::string(100000, '[')));
}

TEST(Json, KeepsEveryNumberAndTurnsItIntoWhatIsAsked) {
    for (const double number : {639021887123456789.0, 0.1, 1e300, -0.0, 5e-324, 123456789.123}) {
        const double back = ReadJson(WriteJson(Json(number))).document.ToDouble();
        // Compares bits, because -0.0 == 0.0 would hide a lost sign. 5e-324 is the smallest double
        // above zero.
        EXPECT_EQ(std::memcmp(&back, &number, sizeof number), 0) << number;
    }
    EXPECT_EQ(Json(-1.9).ToInt(), -1);
    EXPECT_EQ(Json("7").ToInt(), 7);
    EXPECT_EQ(Json("x").ToInt(), 0);
    // Too large a number stops at the largest int, yet infinity gives the smallest, and -1 asked
    // for as unsigned wraps to 2^32 - 1.
    EXPECT_EQ(Json(1e30).ToInt(), std::numeric_limits<int>::max());
    EXPECT_EQ(Json(std::numeric_limits<double>::infinity()).ToInt(), std::numeric_limits<int>::min());
    EXPECT_EQ(Json(-1).ToUint(), 4294967295u);
}

namespace {
struct Handle {
    float length = 0;
    HAS_FIELDS(Handle);
};
class Tool : public Typed {
public:
    Handle handle;
    HAS_FIELDS(Tool);
};
class Pick : public Tool {
public:
    Metal metal = Metal::Unknown;
    std::vector<Pick*> spares;
    HAS_FIELDS(Pick);
};
FIELDS(Handle, NoBase, required(length))
FIELDS(Tool, Typed, required(handle))
FIELDS(Pick, Tool, optional(metal), optional(spares))
}    // namespace

TEST(Fields, BindByNameThroughBasesRecordsAndLists) {
    Pick pick, spare;
    const ClassInfo& info = pick.GetClass();
    EXPECT_TRUE(info.IsA(Tool::StaticClass()));
    // One field comes from the base Tool and two are Pick's own.
    EXPECT_EQ(info.AllFields().size(), 3u);

    const FieldInfo* handle = info.FindField("handle");
    ASSERT_TRUE(handle && handle->isRequired);
    const FieldInfo* length = handle->type->getClass().FindField("length");
    // Addresses are found step by step: the handle within the pick, then the length within that
    // handle.
    EXPECT_TRUE(length->type->read(length->address(handle->address(&pick)), Json(2.5)));
    EXPECT_EQ(pick.handle.length, 2.5f);

    const FieldInfo* metal = info.FindField("metal");
    EXPECT_FALSE(metal->type->read(metal->address(&pick), Json("Wood")));
    EXPECT_TRUE(metal->type->read(metal->address(&pick), Json("Gold")));
    EXPECT_EQ(pick.metal, Metal::Gold);

    const FieldInfo* spares = info.FindField("spares");
    // The list must grow first, as the address of its element is valid only afterwards. The
    // element then merely points at spare, which lives on the stack and is not owned.
    spares->type->resize(spares->address(&pick), 1);
    spares->type->element->refer(spares->type->at(spares->address(&pick), 0), &spare);
    EXPECT_EQ(pick.spares.front(), &spare);
    EXPECT_EQ(ClassInfo::Find("Pick"), &info);
}
