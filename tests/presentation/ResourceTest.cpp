/*
 * Checks how resources are asked for, shared and given back. A ResourceLoader stands for one
 * owner: it fetches handles through the common ResourceCache, and what it still holds goes back
 * when it is destroyed. The tests follow the cache's count of held handles and the objects their
 * callbacks received. A first request is answered in a later frame, so a frame has to run before
 * its result can be checked.
 */
#include "engine/scene/Scene.h"
#include "presentation/Screens.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/resources/ResourceCollection.h"

#include <gmock/gmock.h>

namespace {
class Resources : public testing::Test {
protected:
    Screens game;
    // Taken from the game, so it must be declared after it.
    ResourceCache& cache = game.Get<ResourceCache>();
    std::vector<Object*> came;
    // Notes the object without owning it. The pointers are for comparing and stay behind in the
    // list after their loader has given the views back.
    ResourceLoader::Loaded Keep() {
        return [this](ResourceHandle& handle) { came.push_back(handle.SceneObject()); };
    }
};
const char* const kView = "ui.itemCollectionView";
}    // namespace

TEST(ResourceName, TellsTypeAndPath) {
    const ResourceName view = ResourceName::Parse("ui.storageView"),
                       long_ = ResourceName::Parse("tex.avatar.a.b"), bare = ResourceName::Parse("click");
    EXPECT_EQ(view.typeName + " " + view.packageName + " " + view.Path(), "ui storageView ui/storageView");
    // Parts after the third are dropped: "tex.avatar.a.b" has the full name "tex.avatar.a",
    // without the b.
    EXPECT_EQ(long_.fullName, "tex.avatar.a");
    EXPECT_EQ(bare.typeName + bare.fullName, ".click.click");
}

TEST_F(Resources, GiveEachOwnerAViewOfItsOwnAndUseItAgain) {
    {
        const auto loader = game.GetServices().Make<ResourceLoader>();
        // The false asks for a view that arrives inactive, and the third request leaves it out and
        // gets an active one. Two requests for the same name must yield two objects, since each
        // owner changes its own.
        loader->GetResource(kView, Keep(), false);
        loader->GetResource(kView, Keep(), false);
        EXPECT_TRUE(came.empty());
        game.Frame();
        ASSERT_EQ(came.size(), 2u);
        EXPECT_NE(came[0], came[1]);
        EXPECT_FALSE(came[0]->IsActive());
        // Once the file has been loaded the callback runs inside the call, so callers must be
        // ready for an answer before GetResource returns.
        loader->GetResource(kView, Keep());    // its file is known
        ASSERT_EQ(came.size(), 3u);
        EXPECT_TRUE(came[2]->IsActive());
    }
    EXPECT_EQ(cache.HeldCount(), 0);

    const ObjRef<Object> old = came[0];
    const auto other = game.GetServices().Make<ResourceLoader>();
    const ResourceLoadRequestPtr again = other->GetResource(kView, Keep());
    // The loader's end returned three views to the cache. The new owner gets one of them and no
    // fourth is made, but which one is left open.
    EXPECT_THAT((std::vector{came[0], came[1], came[2]}), testing::Contains(came.back()));
    other->Release(again);
    // The reference is tested just if the view used again was came[0]. In that case it must have
    // become empty, although the object itself lives on in the cache.
    EXPECT_FALSE(old && came.back() == came[0]) << "nobody may hold on to what has gone back";
    // The pattern ignores case and takes * for any ending. Three views go, which also shows that
    // the released one came back, and nothing is left for EvictAll.
    EXPECT_EQ(cache.EvictByName({"ui.ITEMcoll*"}), 3);
    EXPECT_EQ(cache.EvictAll(), 0);
}

TEST_F(Resources, GiveBackWhatWasCalledOff) {
    const auto loader = game.GetServices().Make<ResourceLoader>();
    const ResourceLoadRequestPtr request = loader->GetResource(kView, Keep());
    // Cancel returns true because the request is still waiting.
    EXPECT_TRUE(request->Cancel());
    auto owner = game.GetServices().Make<ResourceLoader>();
    owner->GetResource(kView, Keep());
    owner->GetResources({kView, "au.ui.click"}, [&](ResourceCollection&) { came.push_back(nullptr); });
    // The owner goes while a single request and a collection are both under way. Neither callback
    // may run afterwards: the first would note an object and the second a null, so either would
    // show in the list.
    owner = nullptr;
    game.Run(0.5);
    EXPECT_TRUE(came.empty());
    EXPECT_EQ(cache.HeldCount(), 0);
}

TEST_F(Resources, ComeTogetherOrNotAtAll) {
    const auto loader = game.GetServices().Make<ResourceLoader>();
    int complete = 0;
    std::vector<std::string> missing;
    const auto ask = [&](bool releaseOnError) {
        // Five names, with the view and the texture asked for twice and one view that can't be
        // found. With releaseOnError the one failure cancels the whole collection and gives
        // everything back. Without it the rest is delivered and the failure is just reported.
        return loader->GetResources(
            {kView, "tex.currency.Coins", "ui.snowView", kView, "tex.currency.Coins"},
            [&](ResourceCollection&) { ++complete; }, false, releaseOnError,
            [&](const ResourceError& error) { missing.push_back(error.resourceName); });
    };
    const auto strict = ask(true);
    game.Frame();
    EXPECT_EQ(complete, 0);
    EXPECT_TRUE(strict->IsCanceled());
    EXPECT_EQ(loader->HeldCount(), 0);

    const auto rest = ask(false);
    game.Frame();
    EXPECT_EQ(complete, 1);
    // One report from each of the two collections, as a path and not as the dotted name.
    EXPECT_THAT(missing, testing::ElementsAre("ui/snowView", "ui/snowView"));
    // Get hands out each view once: two were asked for, so the third call finds none until one is
    // returned. A texture can be shared, so its two requests are one handle with two references.
    const ResourceHandlePtr first = rest->Get(kView), second = rest->Get(kView);
    EXPECT_NE(first, second);
    EXPECT_EQ(rest->Get(kView), nullptr);
    EXPECT_TRUE(rest->Return(first));
    EXPECT_EQ(rest->Get(kView), first);
    EXPECT_EQ(rest->GetFirst("tex.currency.Coins")->ReferenceCount(), 2);
    loader->Release(rest->GetFirst("tex.currency.Coins"));
    // Two views and the texture are still held, because releasing the texture took away one of its
    // two references.
    EXPECT_EQ(loader->HeldCount(), 3);
    loader->ReleaseAll();
    EXPECT_EQ(cache.HeldCount(), 0);

    // The unknown type "snow" fails inside the call, without a frame. The error raises the counter
    // from 1 to 2.
    loader->GetResource("snow.man", Keep(), true, [&](const ResourceError& error) {
        EXPECT_EQ(error.errorType, ResourceErrorType::InternalCacheNotFound);
        ++complete;
    });
    EXPECT_EQ(complete, 2);
}
