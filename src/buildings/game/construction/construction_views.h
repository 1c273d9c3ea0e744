// What covers a unit that is not finished. content/units/build.py makes their templates for each footprint. Those show
// it with the longer side to the upper left, and are mirrored for a unit that stands the other way.
#pragma once

#include "kit/animation/timeline.h"
#include "kit/base/wiring/inject.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Engine {
class ScreenOwner;
class UnitComponentsPool;
class UnitController;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitConstructionSiteComponent : public PooledUnitComponent {
public:
    /// The key in the pool; `viewName` replaces the footprint's own unless it is empty.
    static std::string KeyFor(const UnitController& unit, std::string_view viewName);
    static bool IsNeedFlipBuildUnit(bool isFlipped, bool isXBigger) { return isFlipped != isXBigger; }

    /// `footprint` is that of the unit unturned.
    void SetView(bool isFlipped, Vec2Int footprint);
    /// Moves each picture of a site that was put together by hand to the nearest half unit.
    void AllignRenderers();
};

/// The gift box in which a unit waits for its first tap. The clip of its opening has to call `ShowUnit`, `HideSides`
/// and `HideComplete`.
class UnitBoxComponent : public PooledUnitComponent {
public:
    static std::string KeyFor(const UnitController& unit, std::string_view viewName);

    /// Takes the unit's view in, and passes its own taps on to the unit.
    void Init(UnitController& unit);
    void SetView(bool isFlipped, Vec2Int footprint);
    Vec2 CloudPosition() const { return cloudPoint->WorldPosition(); }

    /// Opens with fireworks, gives the view back and returns to the pool, also when the unit leaves meanwhile. It only
    /// shows, and so goes on when the behaviour that asked has gone with its state. `onOpened` may be empty.
    void Unpack(UnitController& unit, std::function<void()> onOpened);

    /// Lets the unit fade in.
    void ShowUnit();
    void HideSides() { sides->SetActive(false); }
    void HideComplete() { isCompleted = true; }

    void Release() override { Done(); }

private:
    static Task<> UnpackAsync(Ref<UnitBoxComponent> box, UnitController& unit, std::function<void()> onOpened);
    void Done();

    Ref<Timeline> animator;
    Ref<SceneObject> pivot;
    Ref<SceneObject> mirror;  // holds all that turns with the unit
    Ref<SceneObject> sides;
    Ref<SceneObject> cloudPoint;

    Ref<SceneObject> unitView;
    Ref<SceneObject> unitViewParent;
    bool isCompleted = false;
    Inject<UnitComponentsPool> _pool;
    Inject<ScreenOwner> _screen;

    RECORD_FRIEND(UnitBoxComponent);
};
RECORD(UnitBoxComponent, animator, pivot, mirror, sides, cloudPoint)

}  // namespace Ombrel::Tuppet
