// The turns that the pictures of building sites take, and parts for covers of a unit's own making, which no template
// has.
#pragma once

#include <map>

#include "kit/base/wiring/inject.h"
#include "kit/scene/world/sprite_view.h"
#include "kit/scene/world/tap_shape.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Tuppet {

class AnimalAnimatorController;

/// Of each family of sites, the index of the view that was shown last.
struct PresentedSiteViews : std::map<std::string, std::size_t> {};

/// Shows the next view of its family, so that sites which are begun one after another differ.
class ConstructionSiteSelector : public Component {
    void OnStart() override;

    std::string constructionName;
    std::vector<std::string> constructionsSitesViewsList;  // keys of templates
    Inject<PresentedSiteViews> _presentedViews;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(ConstructionSiteSelector);
};
RECORD(ConstructionSiteSelector, constructionName, constructionsSitesViewsList)

/// Gives a walker one drawing order when it enters the `TapShape` on this object, and another when it leaves. It
/// searches the scene in every frame, so it suits a single odd cover; ordinary ones are sorted by their footprints.
class BuildOrderController : public Component {
    void OnUpdate() override;

    int enterOrder = 0;
    int exitOrder = 0;
    std::vector<Ref<AnimalAnimatorController>> _inside;

    RECORD_FRIEND(BuildOrderController);
};
RECORD(BuildOrderController, enterOrder, exitOrder)

/// A point of a cover, with the step on the grid that belongs to it.
struct PointBundle {
    Vec2Int Instruction;
    Ref<SceneObject> Transform;
};
RECORD(PointBundle, Instruction, Transform)

/// A box of wall tiles around a footprint of any size.
class BoxOverUnitComponent : public PooledUnitComponent {
public:
    /// `cellSize` is a cell's width and depth in the world, and `cellHeight` scales the far corner of the tap area.
    void BuildBox(Vec2Int size, float height, Vec2 cellSize, float cellHeight);
    void Rebuild(Vec2Int footprint) { BuildBox(footprint, 2.1f, {2, 1}, 1); }
    /// `footprint` is that of the unit unturned.
    void SetView(bool isFlipped, Vec2Int footprint);
    Task<> OpenBox();
    void Release() override;

private:
    void AddWall(bool isFront, Vec2 place, bool isMirrored, Vec2 upperSize);

    SpriteRef _forwardUpTile;
    SpriteRef _forwardBotTile;
    SpriteRef _backUpTile;
    SpriteRef _backBotTile;
    Ref<TapPolygon> _polygonCollider2D;
    float FrontZdelta = -0.1f;
    float BackZdelta = -0.11f;
    float WallHeighDelta = 0;
    float WallMinHeight = 2;
    float FrontWallWithFactor = 1;
    float BackWallWithFactor = 1;

    std::vector<Ref<SpriteView>> _wallRenderers;

    RECORD_FRIEND(BoxOverUnitComponent);
};
RECORD(BoxOverUnitComponent, _forwardUpTile, _forwardBotTile, _backUpTile, _backBotTile, _polygonCollider2D,
       FrontZdelta, BackZdelta, WallHeighDelta, WallMinHeight, FrontWallWithFactor, BackWallWithFactor)

}  // namespace Ombrel::Tuppet
