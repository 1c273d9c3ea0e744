/*
 * Puts four kinds of view pool through hand-out, release and reuse, on top of an asset service
 * whose content arrives two frames late. Requests are coroutines, so a test either awaits one or
 * starts several and then steps the frames itself. A pool finds a view by the index the view
 * reports, and that index is written by the test after the hand-out. What the pools do inside is
 * read from outside: from release callbacks, from weak handles to the loaded assets, from the
 * children of the scene and from the log.
 */
#include "assets/engine/assets_installer.h"
#include "assets/engine/loading/shipped_content.h"
#include "assets/engine/pools/base_cached_template_pool.h"
#include "assets/engine/pools/base_playable_with_completion_pool.h"
#include "assets/engine/pools/base_pre_inited_pool.h"
#include "assets/engine/pools/base_static_item_pool.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct PooledAnimal : Component, IPoolableView {
    std::string Id() const override { return Object().Name(); }
    // Read from the field at the moment of the call, so a test renumbers a view in use by writing
    // Number.
    int Index() const override { return Number; }
    void Release() override { OnRelease(); }

    int Number = 0;
    // Starts as an empty lambda and not as an empty function, because calling an empty
    // std::function throws and most views here are released without a hook.
    std::function<void()> OnRelease = [] {};
};
COMPONENT(PooledAnimal)

template <template <class> class Kind>
class AnimalPool : public Kind<PooledAnimal> {
    // Put before the id to form the asset key: "hen" is loaded as "Animals/hen", the key under
    // which Define stores it.
    std::string TemplateFolder() const override { return "Animals/"; }
};

/// The real content, two frames late. It remembers what it gave.
struct LateContent : ShippedContent {
    // The key is taken by value because the coroutine sleeps for two frames before using it, and a
    // reference could be dangling by then.
    Task<AssetHandle> LoadAsync(std::string key, TypeId kind) override {
        co_await Frames(2);
        const AssetHandle asset = co_await ShippedContent::LoadAsync(key, kind);
        Loads.push_back(asset);
        co_return asset;
    }

    // Also true when nothing was loaded, so it says something only after a load.
    bool AreAllFreed() const { return std::ranges::all_of(Loads, &std::weak_ptr<const void>::expired); }

    // Weak, so that this record does not itself keep an asset alive and hide that its holders have
    // let go.
    std::vector<std::weak_ptr<const void>> Loads;
};

class ViewPools : public StageTest {
protected:
    ViewPools() {
        container.BindInstance(content).As<IContentDelivery>();
        InstallAssetService(container);
        Define("hen");
        Define("cow");
    }

    void Define(std::string id) { templates.Define("Animals/" + id, R"({"PooledAnimal": {}})"); }

    /// As with units, the index is given after the view was handed out.
    PooledAnimal* Take(std::string id, int index) {
        // Until the next line the view answers with the Number it had, 0 for a new one, so it can
        // be looked up by its index only after Take returns.
        PooledAnimal* animal = Await(pool.GetFreeUnit(id));
        animal->Number = index;
        return animal;
    }

    LateContent content;
    AnimalPool<BaseCachedTemplatePool> pool;
};

TEST_F(ViewPools, AViewThatWentBackIsResetAndHandedOutAgain) {
    PooledAnimal* first = Take("hen", 1);
    PooledAnimal* second = Take("hen", 2);
    first->Object().SetParent(root.AddChild("Yard"));
    // Tied to this use of the view, not to its address: it must turn false once the view is handed
    // out again, although the raw pointer stays the same.
    const Ref<PooledAnimal> formerUse = first;
    int resets = 0;
    // Adds 1 only if the view still runs when it is told, so a total of 1 shows a single release
    // that came before the deactivation.
    first->OnRelease = [&] { resets += first->IsRunning(); };

    // The second 1 and the 99 match no view in use and must change nothing.
    for (const int index : {1, 1, 99}) pool.ReleaseUnit(index);
    EXPECT_EQ(resets, 1);
    EXPECT_FALSE(first->Object().IsActive());
    EXPECT_EQ(first->Object().Parent(), &root);
    EXPECT_EQ(pool.GetFreeUnitFromPool("cow"), nullptr);

    EXPECT_EQ(Take("hen", 3), first);
    EXPECT_TRUE(first->IsRunning());
    EXPECT_FALSE(formerUse);
    // The reused view joins at the end, so the order is that of the latest hand-out.
    EXPECT_THAT(pool.Instants(), ElementsAre(second, first));
}

TEST_F(ViewPools, AViewTakesTheLayerOfItsParentForOneUse) {
    SceneObject& sideMap = root.AddChild("SideMap");
    sideMap.SetLayer(7);
    SceneObject& hen = Take("hen", 1)->Object();
    hen.SetParent(sideMap);
    EXPECT_EQ(hen.Layer(), 7);
    pool.ReleaseUnits();
    // The template gives no layer, so the 7 taken from the side map must be gone in the next use.
    EXPECT_EQ(Take("hen", 1)->Object().Layer(), 0);
}

TEST_F(ViewPools, AViewKeepsTheLayerOfItsTemplateInEveryUse) {
    templates.Define("Animals/mole", R"({"PooledAnimal": {}, "layer": 9})");
    SceneObject& sideMap = root.AddChild("SideMap");
    sideMap.SetLayer(7);
    // The second round gets a view that has been released, which shows that the reset keeps the
    // template's 9.
    for (int use = 0; use < 2; ++use) {
        SceneObject& mole = Take("mole", 1)->Object();
        mole.SetParent(sideMap);
        EXPECT_EQ(mole.Layer(), 9);
        pool.ReleaseUnits();
    }
}

TEST_F(ViewPools, FindsViewsByTheIndexThatTheyHaveNow) {
    PooledAnimal* hen = Take("hen", 1);
    PooledAnimal* cow = Take("cow", 2);
    EXPECT_EQ(pool.GetInstance(1), hen);

    // The pool is not told of the swap, so it has to ask the views for their index at look-up
    // instead of remembering the one from before.
    std::swap(hen->Number, cow->Number);
    EXPECT_EQ(pool.GetInstance(1), cow);
    EXPECT_EQ(pool.GetInstance(2), hen);
    pool.ReleaseUnit(2);
    EXPECT_EQ(pool.GetInstance(2), nullptr);
}

TEST_F(ViewPools, AllGoBackOnceAndInTheirOrderEvenWhenOneReleasesAnother) {
    const std::vector hens{Take("hen", 1), Take("hen", 2), Take("hen", 3)};
    // Releases the third view while the pool is still going through its views. Were it put back a
    // second time, the free count would be 4 and one view could go to two users.
    hens[1]->OnRelease = [&] { pool.ReleaseUnit(3); };
    pool.ReleaseUnits();

    EXPECT_THAT(pool.Instants(), IsEmpty());
    EXPECT_EQ(pool.FreeCount("hen"), 3);
    // The first to go back is the first to be handed out.
    EXPECT_EQ(pool.GetFreeUnitFromPool("hen"), hens[0]);
}

TEST_F(ViewPools, ForgetsViewsThatWereDestroyed) {
    Take("hen", 1);
    Take("cow", 2);
    pool.ReleaseUnit(2);
    ASSERT_NE(pool.GetInstance(1), nullptr);
    // Hits both the hen in use and the free cow, since a released view waits under the root.
    root.DestroyChildren();
    Step();

    EXPECT_EQ(pool.GetInstance(1), nullptr);
    EXPECT_EQ(pool.GetFreeUnitFromPool("cow"), nullptr);
    EXPECT_THAT(pool.Instants(), IsEmpty());
}

TEST_F(ViewPools, ManyRequestsAtOnceShareOneLoadAndHoldItOnce) {
    std::vector<Task<PooledAnimal*>> requests;
    // All ten start before a frame has passed, so nine of them find the load under way and must
    // join it.
    for (int count = 0; count < 10; ++count) requests.push_back(pool.GetFreeUnit("hen"));
    Step(4);
    EXPECT_EQ(pool.Instants().size(), 10);
    EXPECT_EQ(content.Loads.size(), 1);

    // Gives up the pool's own hold in its name. The first release uses up the single hold, so the
    // second has nothing left and fails.
    container.Get<IAssetService>().ReleaseAsset("Animals/hen", TypeOf<BaseTemplatePool<PooledAnimal>>());
    log.Clear();
    container.Get<IAssetService>().ReleaseAsset("Animals/hen", TypeOf<BaseTemplatePool<PooledAnimal>>());
    EXPECT_THAT(log.Errors(), HasSubstr("Fail to release"));
}

TEST_F(ViewPools, ATemplateThatFailedIsTriedAgain) {
    EXPECT_EQ(Await(pool.GetFreeUnit("pig")), nullptr);
    EXPECT_THAT(log.Errors(), HasSubstr("Cant load prefab for id \"pig\" at path: Animals/."));
    EXPECT_THAT(log.Errors(), HasSubstr("Fail get prefab by key pig. Error:"));
    // Preparing a view from a missing template must end quietly, without throwing.
    Await(pool.PreinstantiateUnit("pig"));

    Define("pig");
    // The failure was not remembered: the same pool loads the id once it exists.
    EXPECT_NE(Await(pool.GetFreeUnit("pig")), nullptr);
}

TEST_F(ViewPools, ATemplateOfSomethingElseLeavesNothingBehind) {
    templates.Define("Animals/stone", "{}");
    EXPECT_EQ(Await(pool.GetFreeUnit("stone")), nullptr);
    // The stone has no PooledAnimal, so whatever was made of it must be removed again.
    EXPECT_THAT(root.Children(), IsEmpty());
}

TEST_F(ViewPools, PreparingAViewDoesNotTouchOneInUseWithTheSameIndex) {
    PooledAnimal* inUse = Take("cow", 0);
    // The new hen also has Number 0. Putting it back by index could release the cow instead.
    Await(pool.PreinstantiateUnit("hen"));
    EXPECT_EQ(pool.FreeCount("hen"), 1);
    EXPECT_THAT(pool.Instants(), ElementsAre(inUse));
}

TEST_F(ViewPools, APoolFilledAheadLetsItsTemplatesGoAndComplainsOfMoreViews) {
    AnimalPool<BasePreInitedPool> filled;
    // Three views for each of the two ids, six together.
    filled.Initialize({"hen", "cow"}, 3);
    Step(4);
    EXPECT_EQ(filled.FreeCount("hen") + filled.FreeCount("cow"), 6);
    EXPECT_TRUE(content.AreAllFreed());
    EXPECT_TRUE(filled.PreloadUnit("hen").IsDone());

    for (int count = 0; count < 3; ++count) Await(filled.GetFreeUnit("hen"));
    EXPECT_EQ(log.Errors(), "");
    // The fourth hen exceeds the three prepared. It is still delivered, but with a complaint.
    EXPECT_NE(Await(filled.GetFreeUnit("hen")), nullptr);
    EXPECT_EQ(log.Errors(), "Ты используешь неправильный пул\n");
}

TEST_F(ViewPools, AStaticPoolCopiesItsFirstViewAndHoldsNoTemplate) {
    AnimalPool<BaseStaticItemPool> copies;
    // Both are requested before the first load has ended, so the second cannot yet rely on a
    // finished first view.
    auto first = copies.GetFreeUnit("hen"), second = copies.GetFreeUnit("hen");
    Await(std::move(first))->Object().SetLocalPosition({4, 2});
    Await(std::move(second));
    EXPECT_TRUE(content.AreAllFreed());

    const std::size_t loads = content.Loads.size();
    // The position was set on the first view only, so finding it here shows that the copy is made
    // from that view and not from the template.
    EXPECT_EQ(Await(copies.GetFreeUnit("hen"))->Object().LocalPosition(), Vec2(4, 2));
    EXPECT_EQ(content.Loads.size(), loads);
    EXPECT_EQ(log.Errors(), "");
}

struct PooledSplash : Component, IPlayableWithCompletionCallback {
    void Play(std::function<void()> completeCallback) override { Complete = std::move(completeCallback); }

    // Kept so that the test itself decides when the effect is over.
    std::function<void()> Complete;
};
COMPONENT(PooledSplash)

class SplashPool : public BasePlayableWithCompletionPool<PooledSplash> {
    // Hangs under the root, so it is not counted among the children of the water.
    void InitializeFxReference() override { fxRef = GetStage().Root().AddChild("Splash", false).Add<PooledSplash>(); }
};

TEST_F(ViewPools, EffectsComeBackWhenTheyHavePlayedAndThePoolGrowsWhenEmpty) {
    SceneObject& water = root.AddChild("Water");
    SplashPool& splashes = water.Add<SplashPool>();
    Step();
    for (int count = 0; count < 5; ++count) splashes.GetFx();
    EXPECT_EQ(water.Children().size(), 5);

    // The five before are all still out, so this one has to be added as the sixth child.
    PooledSplash& splash = splashes.GetFx();
    splashes.PlayFx(splash, {3, 4});
    EXPECT_TRUE(splash.IsRunning());
    EXPECT_EQ(splash.Object().LocalPosition(), Vec2(3, 4));

    splash.Complete();
    EXPECT_FALSE(splash.IsRunning());
    // The splash that finished is the only free one, so it comes back and the count stays at six.
    EXPECT_EQ(&splashes.GetFx(), &splash);
    EXPECT_EQ(water.Children().size(), 6);
}

}  // namespace
}  // namespace Ombrel::Engine
