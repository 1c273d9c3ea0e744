/*
 * Picks or builds the covers of unfinished units, and switches the drawing order of walkers that
 * cross one. The selector acts once, at its start, and shares its turns with others through
 * `_presentedViews`, while the order controller compares the walkers with its tap area on every
 * update. The box is put together from wall pieces by `BuildBox`, turned by `SetView` and taken
 * down by `Release`. `BuildBox` resets scale and position, so `SetView` has to come after it.
 */
#include "buildings/game/construction/site_parts.h"

#include "buildings/game/construction/construction_views.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "map/game/traffic/animal_animator_controller.h"

namespace Ombrel::Tuppet {

COMPONENT(ConstructionSiteSelector)
COMPONENT(BuildOrderController)
COMPONENT(BoxOverUnitComponent)

void ConstructionSiteSelector::OnStart() {
    if (constructionsSitesViewsList.empty()) return;
    const auto [shown, isFirst] = _presentedViews->try_emplace(constructionName, 0);
    // With three views the index goes 0, 1, 2 and back to 0. Comparing with `>=` also brings it
    // back when a selector of the same name has a shorter list.
    if (!isFirst && ++shown->second >= constructionsSitesViewsList.size()) shown->second = 0;
    _templates->Instantiate(constructionsSitesViewsList[shown->second], Object());
}

void BuildOrderController::OnUpdate() {
    const TapShape* area = Object().Get<TapShape>();
    if (!area) return;
    SceneObject* scene = &Object();
    while (scene->Parent()) scene = scene->Parent();
    // Walkers can be destroyed while they are inside, so their empty refs are dropped before the
    // search.
    std::erase_if(_inside, [](const auto& walker) { return !walker; });
    for (AnimalAnimatorController* walker : scene->FindAllInChildren<AnimalAnimatorController>()) {
        const auto known = std::ranges::find(_inside, walker, &Ref<AnimalAnimatorController>::Get);
        const bool isInside = area->Holds(walker->Object().WorldPosition());
        // Only a crossing changes the order; a walker that stays inside or outside is left alone.
        if (isInside == (known != _inside.end())) continue;
        walker->SetOrderInLayer(isInside ? enterOrder : exitOrder);
        if (isInside)
            _inside.emplace_back(walker);
        else
            _inside.erase(known);
    }
}

void BoxOverUnitComponent::BuildBox(Vec2Int size, float height, Vec2 cellSize, float cellHeight) {
    constexpr float HighestWall = 5;
    // The height is raised to `WallMinHeight` and then cut at 5: with a minimum of 2, a height of
    // 1 gives 2, and 2.1 stays.
    const float wall = std::min(std::max(height, WallMinHeight), HighestWall);
    const Vec2 upperSize{cellSize.X / 2, cellSize.Y * (wall + WallHeighDelta)};
    const auto corner = [&](int x, int y) {
        // Steps on the grid become diagonals: with cells of 2 by 1, `corner(1, 0)` is (1, 0.5) and
        // `corner(0, 1)` is (-1, 0.5). The near corner is the origin.
        return Vec2{static_cast<float>(x - y) * cellSize.X / 2, static_cast<float>(x + y) * cellSize.Y / 2};
    };

    // Takes down the walls of an earlier call, so that building again does not pile them up.
    Release();
    for (int y = 1; y <= size.Y; ++y) AddWall(true, corner(0, y), false, upperSize);
    for (int x = 1; x <= size.X; ++x) AddWall(true, corner(x, 0), true, upperSize);
    for (int x = 1; x <= size.X; ++x) AddWall(false, corner(x, size.Y), true, upperSize);
    for (int y = 1; y <= size.Y; ++y) AddWall(false, corner(size.X, y), false, upperSize);

    Object().SetLocalScale({1, 1});
    Object().SetLocalPosition({});
    const Vec2 left = corner(0, size.Y), right = corner(size.X, 0), up{0, wall};
    _polygonCollider2D->SetPaths(
        {{Vec2{}, left, left + up, corner(size.X, size.Y) + up * cellHeight, right + up, right}});
}

void BoxOverUnitComponent::AddWall(bool isFront, Vec2 place, bool isMirrored, Vec2 upperSize) {
    upperSize.X *= isFront ? FrontWallWithFactor : BackWallWithFactor;
    const auto add = [&](const SpriteRef& sprite, std::optional<Vec2> size) {
        SceneObject& piece = Object().AddChild("Wall");
        piece.SetLocalPosition(place);
        piece.SetLocalScale({isMirrored ? -1.f : 1.f, 1});
        SpriteView& view = piece.Add<SpriteView>();
        view.SetSprite(sprite);
        view.SetSize(size);
        view.SetDepth(isFront ? FrontZdelta : BackZdelta);
        _wallRenderers.emplace_back(view);
    };
    add(isFront ? _forwardUpTile : _backUpTile, upperSize);
    add(isFront ? _forwardBotTile : _backBotTile, {});
}

void BoxOverUnitComponent::SetView(bool isFlipped, Vec2Int footprint) {
    // Unflipped, a 3 by 2 footprint is mirrored and a 2 by 3 one is not; flipped, it is the other
    // way round.
    const bool isMirrored = UnitConstructionSiteComponent::IsNeedFlipBuildUnit(isFlipped, footprint.X > footprint.Y);
    Object().SetLocalPosition({0, 0.015f});
    Object().SetLocalScale({isMirrored ? -1.f : 1.f, 1});
}

Task<> BoxOverUnitComponent::OpenBox() { co_await Delay(0.5f); }

void BoxOverUnitComponent::Release() {
    for (; !_wallRenderers.empty(); _wallRenderers.pop_back())
        if (_wallRenderers.back()) _wallRenderers.back()->Object().Destroy();
}

}  // namespace Ombrel::Tuppet
