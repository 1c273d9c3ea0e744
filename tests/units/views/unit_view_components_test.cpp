/*
 * Checks the components that choose a unit's picture or animation, on small scenes made from
 * templates. The skeleton tests build a component with a skeleton on its child, tell it what to
 * play, and compare the clip that starts with the one running later. The remaining tests change a
 * state or a progress and read the name of the sprite, and for a crop also whether it can be
 * tapped.
 */
#include "assets/engine/sprite_atlas_manager.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/tap_shape.h"
#include "support/stage_test.h"
#include "units/engine/views/base_plant_component.h"
#include "units/engine/views/skeleton_unit_components.h"
#include "units/engine/views/unit_sprite_view_component.h"

namespace Ombrel::Engine {
namespace {

// Adds nothing to its base, but has a registered name, by which a template can create it.
struct PlainPlant : BasePlantComponent {};
RECORD_DERIVED(PlainPlant, BasePlantComponent)
COMPONENT(PlainPlant)

class UnitViewComponents : public StageTest {
protected:
    /// With a skeleton on a child, whose clips last a second each.
    template <class T>
    T& WithSkeleton(const std::string& fields, const std::vector<std::string>& clips) {
        // Templates name a type without its namespace, so what follows the last colon is taken.
        // Without a colon, rfind gives npos, and adding 1 wraps to 0, which keeps the whole name.
        const std::string fullName(TypeOf<T>()->Name), name = fullName.substr(fullName.rfind(':') + 1);
        std::string table;
        for (const std::string& clip : clips) table += (table.empty() ? "\"" : ", \"") + clip + R"(": {"seconds": 1})";
        // The fields are pasted in after a comma, so at least one must be given.
        SceneObject& view = Make("{\"" + name + R"(": {"_skeletonAnimation": "Figure", )" + fields +
                                 R"(}, "children": [{"name": "Figure", "Skeleton": {"_clips": {)" + table + "}}}]}");
        skeleton = view.FindChild("Figure")->Get<Skeleton>();
        return *view.Get<T>();
    }

    // "none" means that nothing has been started, unlike an entry whose clip name is empty.
    // WithSkeleton has to run first, as it sets the pointer.
    std::string Clip() const { return skeleton->Present() ? skeleton->Present()->ClipName() : "none"; }

    /// The clip now, and the one that has been going for a while after it.
    std::string Clips() {
        const std::string first = Clip();
        Step(5, 0.5);
        return first + " " + Clip();
    }

    Skeleton* skeleton = nullptr;
};

TEST_F(UnitViewComponents, WorkAndIdleBeginOnceEachWithOrWithoutTheirWayIn) {
    auto& part = WithSkeleton<SkeletonAnimateByStateUnitComponent>(
        R"("_names": {"idleAnimationName": "idle", "inWorkAnimationName": "in", "workAnimationName": "work",
                      "outWorkAnimationName": "out"},
           "_animation": [{"workAnimationName": "toil"}])",
        {"idle", "in", "work", "out", "toil"});
    part.PlayIdle(true);
    EXPECT_EQ(Clips(), "idle idle");
    part.PlayWork(true);
    EXPECT_EQ(Clips(), "in work");
    // Work is already going on, so the way in is not played again.
    part.PlayWork(true);
    EXPECT_EQ(Clips(), "work work");
    part.SetState(5);
    part.PlayIdle(true);
    EXPECT_EQ(Clips(), "out idle");
    // With false the way in is skipped.
    part.PlayWork(false);
    part.SetState(0);
    // A new state does not touch the clip that is playing; its names count from the next call on.
    EXPECT_EQ(Clips(), "work work");

    part.PlayIdle(true);
    // The entry for state 0 names just a work clip, so idle has none, and "toil" starts without a
    // way in.
    EXPECT_EQ(Clip(), "");
    part.PlayWork(true);
    EXPECT_EQ(Clips(), "toil toil");
}

TEST_F(UnitViewComponents, SleepPausesWhileTheUnitIsMovedAndComesBackOnlyIfItIsStillIdle) {
    auto& sleep = WithSkeleton<SkeletonUnitSleepComponent>(R"("_sleepAnimationName": "snore")", {"snore"});
    sleep.PlayIdle(false);
    sleep.OnRelocationStarted();
    EXPECT_FALSE(sleep.Object().IsActive());
    sleep.OnRelocationEnded();
    EXPECT_EQ(Clips(), "snore snore");

    sleep.OnRelocationStarted();
    // Work begins during the move, so the end of the move must not bring the sleep back.
    sleep.PlayWork(false);
    sleep.OnRelocationEnded();
    EXPECT_FALSE(sleep.Object().IsActive());
}

TEST_F(UnitViewComponents, ASitePlaysTheClipsOfItsSizeOnceItIsShown) {
    auto& site = WithSkeleton<SkeletonBuildAnimateComponent>(
        R"("_skeletonDataAssets": ["units/barn"])",
        {"3_2_in", "3_2_work", "3_2_out", "3_2_out_final", "3_2_out_final_static"});
    site.SetSize({3, 2});
    EXPECT_EQ(skeleton->Skin(), nullptr) << "no skin has that size in its name";
    // The site is not shown yet, so the call starts nothing and has to be repeated below.
    site.PlayWorkAnimation(true);
    EXPECT_EQ(Clip(), "none");

    site.SetActiveVisualContainer(true);
    site.PlayWorkAnimation(true);
    EXPECT_EQ(Clips(), "3_2_in 3_2_work");
    site.PlayOutFinalStaticAnimation(true);
    EXPECT_EQ(Clips(), "3_2_out 3_2_out_final_static");
    site.PlayOutAnimation();
    EXPECT_EQ(Clip(), "3_2_out_final");
}

TEST_F(UnitViewComponents, ALevelWithoutAPictureHasTheLast) {
    SceneObject& body = *templates.Instantiate("UnitParts/s_warehouse", root)->FindBelow("Body");
    // The picture's number is the state plus 1, so state 1 shows the second. States past the end
    // and below 0 both show the third, and the negative one is logged too.
    for (const auto& [state, picture] : {std::pair{1, "s_warehouse_2"}, {7, "s_warehouse_3"}, {-1, "s_warehouse_3"}}) {
        body.Get<UnitSpriteViewComponent>()->SetState(state);
        EXPECT_EQ(body.Get<SpriteView>()->GetSprite()->Name, picture);
    }
    EXPECT_EQ(log.Errors(), "state < 0!!!\n");
    log.Clear();
}

TEST_F(UnitViewComponents, ACropLooksRipeOnlyWhenItIs) {
    container.Bind<SpriteAtlasManager>();
    Await(container.Get<SpriteAtlasManager>().InitializeAsync());
    SceneObject& crop = Make(R"({"SpriteView": {}, "PlainPlant": {"_plantRenderer": "."}})");
    PlainPlant& plant = *crop.Get<PlainPlant>();
    const auto picture = [&] { return crop.Get<SpriteView>()->GetSprite()->Name; };
    plant.SetPlant("wheat", false);
    // Progress outside 0 to 1 is held to the first and last stage. At 0.99 the crop still shows
    // stage 3, as the ripe stage 4 begins at exactly 1.
    for (const auto& [progress, stage] : {std::pair{-0.5f, 1}, {0.5f, 2}, {0.99f, 3}, {1.f, 4}, {7.f, 4}}) {
        plant.SetProgress(progress);
        EXPECT_EQ(picture(), Format("wheat_st{0}", stage));
    }
    plant.SetPlant("corn", false);
    plant.SetProgress(1);
    EXPECT_EQ(picture(), "corn_st4");

    // Probes ten points straight up from the origin, from 0 to 0.45, and is content with one hit.
    const auto canBeTapped = [&] {
        return std::ranges::any_of(std::views::iota(0, 10),
                                   [&](int i) { return crop.Get<TapShape>()->Holds({0, i * 0.05f}); });
    };
    EXPECT_TRUE(canBeTapped());
    plant.HidePlant(false);
    EXPECT_FALSE(canBeTapped());
}

}  // namespace
}  // namespace Ombrel::Engine
