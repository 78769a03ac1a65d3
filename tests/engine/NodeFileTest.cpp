/*
 * Writes small node files into a temporary folder, builds them into objects of a scene and checks
 * how they were bound. The fixture adds a language of its own, so Build reads what Write has put
 * under "t/". Names in a file lead to fields of the component classes declared here, which is why
 * these list their fields with FIELDS. Mistakes don't stop a build: they gather in a
 * NodeFiles::Watch, which must exist before the build starts.
 */
#include "engine/scene/NodeFile.h"

#include "engine/base/AssetFolder.h"
#include "engine/scene/NodeBuild.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

#include <fstream>

namespace fs = std::filesystem;

// A plain record without a base class, there to show that a reference such as "@sign" also works
// one level inside a component.
struct Offer {
    int price = 0;
    Object* mark = nullptr;
    HAS_FIELDS(Offer);
};

class Stall : public Component {
public:
    std::string title;
    Color color;
    // Holds the base class, so parts of various kinds fit in, and a reader has to cast back to
    // Good.
    std::vector<Component*> goods;
    std::array<Object*, 2> lamps{};
    Object* sign = nullptr;
    Offer offer;

private:
    HAS_FIELDS(Stall);
};

class Good : public Component {
public:
    // Required, so a Good whose file binds no label is reported; an optional field left open is
    // not a fault.
    Object* label = nullptr;
    int number = -1;

private:
    HAS_FIELDS(Good);
};

// Nobody looks for one of these.
class Ornament : public Component {
    HAS_FIELDS(Ornament);
};

FIELDS(Offer, NoBase, optional(price), optional(mark))
FIELDS(Stall, Component, optional(title), optional(color), optional(goods), optional(lamps), required(sign),
       optional(offer))
FIELDS(Good, Component, required(label), optional(number))
FIELDS(Ornament, Component)

namespace {
// A language with one word of its own, and a folder of files that a test writes.
class NodeFileTest : public testing::Test {
protected:
    // The process number keeps runs at the same time apart. The folder is declared before assets
    // and so is ready when assets is built from it.
    NodeFileTest()
        : folder(fs::path(testing::TempDir()) / ("nodes" + std::to_string(getpid()))), assets(folder) {
        fs::create_directories(folder / "t/parts");
        // Clock and assets are registered before files() first asks for NodeFiles, so that what
        // the services make from then on finds these two.
        services.AddExisting<TimeSource>(clock);
        services.AddExisting<AssetFolder>(assets);
        NodeLanguage& language = files().AddLanguage("test");
        language.folder = "t/";
        language.ending = ".node";
        language.layer = "UI";
        // The value arrives with its place in the file, so a bad one is reported where it was
        // written, and the object then stays where it was.
        language.Add("at", [](NodeBuild& build, Object& object, const NodeValue& value) {
            Vec3 place;
            if (FieldValue<Vec3>::Read(place, value.value))
                object.SetLocalPosition(place);
            else
                build.Error(value, "three numbers");
        });
    }
    ~NodeFileTest() override { fs::remove_all(folder); }

    // The stream is a temporary and closes at the end of the statement, so the text is complete on
    // disk before a build reads it.
    void Write(const std::string& name, std::string_view text) { std::ofstream(folder / name) << text; }
    Object* Build(const std::string& name) { return files().Build(services.Get<Scene>(), name); }
    // All faults in one line: "t/a.node:3 what".
    std::string Faults(const std::string& name) {
        // Collects only while it lives, hence declared before Build.
        const NodeFiles::Watch watch(files());
        Build(name);
        std::string all;
        for (const NodeIssue& issue : watch.issues)
            all += issue.file + ":" + std::to_string(issue.line) + " " + issue.text + "\n";
        return all;
    }
    NodeFiles& files() { return services.Get<NodeFiles>(); }

    fs::path folder;
    AssetFolder assets;
    ManualTimeSource clock{0};
    Services services;
};
}    // namespace

TEST_F(NodeFileTest, BindsPartsFillingsAndCopiesToTheRightOwner) {
    // The parameters carry defaults, so the part can be used without arguments; a place left null
    // raises no fault.
    Write("t/parts/good.node",
          R"({ "params": {"number": 0, "place": null}, "is": "Good", "set": {"number": "{number}"},
        "at": "{place}",
        "kids": [ { "id": "label", "bind": "label" }, { "id": "body", "slot": "body" } ] })");
    Write(
        "t/stall.node",
        R"({ "class": "Stall", "set": { "title": "Ore", "color": "#FF0000", "offer": {"price": 3, "mark": "@sign"} },
        "kids": [
            { "id": "sign", "bind": "sign", "at": [1, 2, 3] },
            { "repeat": 3, "use": "parts/good", "args": { "number": "{i*10+1}", "place": [0, "{i}", 0] }, "bind": "goods",
              "edit": { "label": { "off": true } } },
            // What fills a slot belongs to the stall, not to the good.
            { "use": "parts/good", "fill": { "body": [ { "id": "lamp", "bind": "lamps" }, { "bind": "lamps[1]" } ] } },
        ] })");
    // Builds once just to gather faults; the next line builds a second tree, the one that is
    // inspected.
    EXPECT_EQ(Faults("t/stall.node"), "");
    Object* root = Build("t/stall.node");
    ASSERT_NE(root, nullptr);
    // A fresh tree comes switched off, so its owner decides when it appears.
    EXPECT_FALSE(root->IsActive());
    EXPECT_EQ(root->layer, "UI");

    const Stall& stall = *root->Get<Stall>();
    EXPECT_EQ(stall.title, "Ore");
    EXPECT_EQ(stall.color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(stall.sign->LocalPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(stall.offer.price, 3);
    EXPECT_EQ(stall.offer.mark, stall.sign);
    ASSERT_EQ(stall.goods.size(), 3u);
    const auto& third = static_cast<const Good&>(*stall.goods[2]);
    // The third copy has i = 2: 2 * 10 + 1 is 21, and its place is (0, 2, 0).
    EXPECT_EQ(third.number, 21);
    EXPECT_EQ(third.LocalPosition(), Vec3(0, 2, 0));
    EXPECT_FALSE(third.label->IsSwitchedOn());
    // A plain bind took the first lamp, and "lamps[1]" named its slot. Both lie inside a good, yet
    // belong to the stall, in whose file they are written.
    EXPECT_EQ(stall.lamps[0]->Name(), "lamp");
    EXPECT_NE(stall.lamps[1], nullptr);
}

TEST_F(NodeFileTest, TemplatesAreClonedAsTheirFileDescribesThem) {
    Write("t/list.node", R"({ "kids": [ { "id": "row", "template": true, "is": "Good", "set": {"number": 5},
        "kids": [ { "id": "label", "bind": "label" } ] } ] })");
    Object* root = Build("t/list.node");
    // The template is switched off, so the search has to include objects that are off.
    Good& row = *root->GetBelow<Good>(true);
    EXPECT_FALSE(row.GetObject().IsSwitchedOn());
    // Changed on the living template only. The clone still has 5, so it is built from the file and
    // not copied from this object.
    row.number = 7;
    Good* clone = files().Clone(row);
    ASSERT_NE(clone, nullptr);
    EXPECT_EQ(clone->number, 5);
    EXPECT_EQ(clone->GetObject().Parent(), root);
    // The clone's label must lie within the clone; one bound to the template's label would change
    // the wrong row.
    EXPECT_EQ(clone->label->Parent(), &clone->GetObject());
}

TEST_F(NodeFileTest, FaultsNameFileAndLineAndTheRestIsBuilt) {
    Write("t/parts/sign.node", "{ \"params\": {\"size\": 1},\n \"at\": \"{wrong}\" }");
    // Nearly each line holds a mistake of its own, so the number in a fault tells which one was
    // found.
    Write("t/bad.node", R"({ "class": "Stall",
        "set": { "titel": "Ore",
                 "color": "redish" },
        "kids": [
            { "at": [1, 2] },
            { "bind": "sing" },
            { "kolour": 1 },
            { "use": "parts/nothing" },
            { "use": "parts/sign", "args": { "sise": 2 }, "fill": { "body": [] } },
            { "is": "Nobody" },
            { "is": "Good", "set": { "label": "@nowhere" }, "bind": "goods" } ] })");
    const std::string faults = Faults("t/bad.node");
    // The closing line break is part of the search, so a fault must end exactly as expected. A
    // fault inside a used part names the part's own line and also where it was used. The missing
    // sign follows from the misspelt bind and is laid to the root.
    for (const char* expected :
         {"t/bad.node:2 Stall has no field \"titel\"", "t/bad.node:3 Stall.color is a Color, not \"redish\"",
          "t/bad.node:5 three numbers", "t/bad.node:6 Stall has no field \"sing\"",
          "t/bad.node:7 Nothing is called \"kolour\"",
          "t/bad.node:8 There is no readable file t/parts/nothing.node",
          "t/bad.node:9 t/parts/sign.node has no parameter \"sise\"",
          "t/parts/sign.node:2 There is no argument \"wrong\" (used at t/bad.node:9)",
          "t/bad.node:9 t/parts/sign.node has no slot \"body\"",
          "t/bad.node:10 There is no component class Nobody", "t/bad.node:11 No node is called \"nowhere\"",
          "t/bad.node:1 Stall.sign is missing"})
        EXPECT_NE(faults.find(std::string(expected) + "\n"), std::string::npos) << expected << "\nin\n"
                                                                                << faults;

    // A new watch for what is no fault: optional references that no node was bound to, such as the
    // lamps.
    const NodeFiles::Watch watch(files());
    Build("t/bad.node");
    ASSERT_FALSE(watch.unbound.empty());
    EXPECT_EQ(watch.unbound[0].text, "Stall.lamps");

    Write("t/broken.node", "{ \"kids\": [\n } ");
    // The brace on the second line closes a list that is still open, and that is the line to name.
    EXPECT_EQ(Faults("t/broken.node").substr(0, 16), "t/broken.node:2 ");
    // A file that uses itself must end in a fault, not in building without end.
    Write("t/circle.node", R"({ "kids": [ { "use": "circle" } ] })");
    EXPECT_NE(Faults("t/circle.node").find("uses itself"), std::string::npos);
}

TEST_F(NodeFileTest, NamesWhatIsOffAndNothingCanSwitchOn) {
    Write("t/parts/plate.node", R"({ "off": true, "kids": [ { "id": "number" } ] })");
    // The first hidden nodes can be reached: one through its bind, one through "@marked", one as a
    // Good. The other three stay on the list: an id alone or an Ornament helps nobody find them,
    // and in the last the stall holds only the number, so switching it on leaves the plate around
    // it off.
    Write("t/plates.node", R"({ "class": "Stall", "set": { "offer": { "mark": "@marked" } },
        "kids": [
            { "bind": "sign", "off": true },
            { "id": "marked", "off": true },
            { "is": "Good", "off": true, "kids": [ { "bind": "label" } ] },
            { "id": "named", "off": true, "is": "Ornament" },
            { "id": "named", "off": true },
            { "use": "parts/plate", "edit": { "number": { "bind": "lamps" } } } ] })");
    const NodeFiles::Watch watch(files());
    Build("t/plates.node");
    std::vector<int> lines;
    for (const NodeIssue& issue : watch.neverOn) lines.push_back(issue.line);
    EXPECT_EQ(lines, (std::vector{6, 7, 8}))
        << "an id leads nowhere, and a number on a hidden plate stays hidden";
}

TEST_F(NodeFileTest, ChangedFilesAreReadAgain) {
    Write("t/parts/p.node", R"({ "id": "old" })");
    Write("t/a.node", R"({ "kids": [ { "use": "parts/p" } ] })");
    EXPECT_EQ(Build("t/a.node")->Children()[0]->Name(), "old");

    std::string changed;
    Subscriptions listening;
    // Declared after the text it writes to, so it stops listening before that text is gone.
    listening.Listen(files().onChanged, [&](const std::string& name) { changed += name; });
    // Nothing has been written since the build, so this look must stay silent.
    files().LookForChanges();
    EXPECT_EQ(changed, "");
    Write("t/parts/p.node", R"({ "id": "new" })");
    // Two writes in quick succession may get the same time on a coarse file system, so the change
    // is dated two seconds ahead to be noticed.
    fs::last_write_time(folder / "t/parts/p.node",
                        fs::file_time_type::clock::now() + std::chrono::seconds(2));
    files().LookForChanges();
    // Only the part was rewritten, yet the file that uses it is named, since that is the one to
    // build again.
    EXPECT_EQ(changed, "t/a.node");
    EXPECT_EQ(Build("t/a.node")->Children()[0]->Name(), "new");
}
