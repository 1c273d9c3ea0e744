/*
 * Tests small view helpers on a staged scene. Each test builds its objects from JSON templates or
 * adds them to the root, acts on one component, and reads the outcome from other objects: a
 * sprite's fill, a follower's position, the children of a list. Nothing is shared between the
 * tests; where a result depends on the stage, a step is run between the change and the check.
 */
#include "core/engine/views/view_helpers.h"

#include "core/engine/views/follow_target_world_and_ui_component.h"
#include "core/engine/views/pool_repository_controller.h"
#include "core/engine/views/sprite_fill_component.h"
#include "core/engine/views/sprites_to_ui_converter.h"
#include "kit/canvas/image.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

using ViewHelpers = StageTest;

TEST_F(ViewHelpers, WantAScrollBarOnlyForContentThatIsLarger) {
    // The content is as wide as the view but one unit taller, 101 against 100, so an equal size
    // must not ask for a bar while the smallest excess must.
    const ScrollView* view = Make(R"({"size": [100, 100], "ScrollView": {"_content": "Content"},
        "children": [{"name": "Content", "size": [100, 101]}]})")
                                 .Get<ScrollView>();
    EXPECT_FALSE(NeedHorizontalScrollbar(view));
    EXPECT_TRUE(NeedVerticalScrollbar(view));
    EXPECT_FALSE(NeedVerticalScrollbar(nullptr));
}

TEST_F(ViewHelpers, FillTheSpriteOfTheirObject) {
    SceneObject& route = Make(R"({"SpriteView": {}, "SpriteFillComponent": {"_fillAmount": 0.25}})");
    EXPECT_EQ(route.Get<SpriteView>()->Fill(), 0.25f);
    // The component caps what it passes on: 1.5 reaches the sprite as 1.
    route.Get<SpriteFillComponent>()->SetFillAmount(1.5f);
    EXPECT_EQ(route.Get<SpriteView>()->Fill(), 1);
}

TEST_F(ViewHelpers, FollowAnObjectUntilTheFollowerIsSwitchedOff) {
    SceneObject& hint = root.AddChild("Hint");
    SceneObject& cart = root.AddChild("Cart");
    auto& following = root.Add<FollowTargetWorldAndUIComponent>();
    following.Setup(root.AddChild("Camera").Add<Camera>(), 10);
    following.SetFollowing(hint, cart);
    cart.SetLocalPosition({1, 0});
    Step();
    EXPECT_EQ(hint.WorldPosition(), (Vec2{178, 80}));

    // The cart moves on after this, so an unchanged position shows that an inactive follower is
    // left where it was.
    hint.SetActive(false);
    cart.SetLocalPosition({2, 0});
    Step();
    EXPECT_EQ(hint.WorldPosition(), (Vec2{178, 80}));
}

TEST_F(ViewHelpers, TurnSpritesIntoImagesInTheirOrderOfDrawing) {
    // The roof is listed first but has the higher order, so it must end as the last child, which
    // is drawn on top. Its place two units up becomes 200, a hundred to the unit.
    SceneObject& house = Make(R"({"children": [{"name": "Roof", "at": [0, 2], "SpriteView": {"_order": 1}},
        {"name": "Wall", "SpriteView": {}}]})");
    house.Add<SpritesToUIConverter>().Convert();
    EXPECT_EQ(house.FindInChildren<SpriteView>(), nullptr);
    EXPECT_EQ(house.FindAllInChildren<Image>().size(), 2);
    EXPECT_EQ(house.Children().back()->LocalPosition(), (Vec2{0, 200}));
}

// Exists so that a template can fill a spawn strategy by naming the row to copy and the parent
// that receives the copies.
struct PooledList : Component {
    SpawnStrategyComponentInstantiate<Image> Rows;
};
RECORD(PooledList, Rows)
COMPONENT(PooledList)

TEST_F(ViewHelpers, PoolRowsThatATemplateNamesAndReplaceLostOnes) {
    SceneObject& view = Make(R"({"PooledList": {"Rows": {"_sourceSpawn": "Row", "parentTransform": "List"}},
        "children": [{"name": "Row", "Image": {}}, {"name": "List"}]})");
    // A reference taken while the list is still empty, so the counts below follow the pool as it
    // grows.
    const std::vector<SceneObject*>& shown = view.FindChild("List")->Children();
    PoolRepositoryController<Image> pool;
    pool.SetSpawnStrategy(view.Get<PooledList>()->Rows);
    pool.SetupActionWithDeactivateAll([](Image& row) { row.Object().SetActive(false); });

    pool.InitPoolLengh(3);
    // Asking for fewer rows than there are hands out two and leaves all three in the list.
    EXPECT_EQ(pool.GetPoolCollectionWithCount(2).size(), 2);
    EXPECT_EQ(shown.size(), 3);
    EXPECT_THROW(pool.TryGetFromIndex(3), std::out_of_range);

    const Ref<Image> first = pool.TryGetFromIndex(0);
    // The row vanishes without the pool being told. Deactivating must cope with the gap, and the
    // next request must keep the first row in front while bringing the list up to five.
    pool.TryGetFromIndex(1)->Object().Destroy();
    pool.DeactivateAll();
    EXPECT_TRUE(std::ranges::none_of(shown, &SceneObject::IsActive));
    EXPECT_EQ(pool.GetPoolCollectionWithCount(5).front(), first);
    EXPECT_EQ(shown.size(), 5);
}

}  // namespace
}  // namespace Ombrel::Engine
