/*
 * Lets items on the map be tinted, mirrored and dragged in the editor, and gives props their
 * shadow and footprint. A touch holds the camera and subscribes to the end of the touch, dragging
 * moves the item, and letting go frees the camera and fires the click signal. `_touchFinished`
 * doubles as the mark that a touch is under way.
 */
#include "tools/game/editor/managable_props.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/input_signals.h"
#include "kit/base/wiring/container.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_model.h"
#include "tools/game/editor/map_editor.h"

namespace Ombrel::Constructor {

COMPONENT(BaseEditorPropsController)
COMPONENT(EditorPropsController)
COMPONENT(EditorPresetController)
COMPONENT(EditorAnimalController)
COMPONENT(PropsCollider)

// ---- Items on the map

void BaseEditorPropsController::Tell() { _signals->Fire(ClickForestPropsSignal{this}); }

void BaseEditorPropsController::Select() { SetTint(SelectedTint); }

void BaseEditorPropsController::SetTint(Color tint) {
    for (SpriteView* sprite : Object().FindAllInChildren<SpriteView>()) sprite->SetTint(tint);
}

void BaseEditorPropsController::Flip() {
    // The flag and the pictures must change together: the flag is what is recorded, and `OnCreate`
    // mirrors the pictures again from it.
    _isMirrored = !_isMirrored;
    MirrorPictures();
}

// The parts of a group may be mirrored by themselves.
void BaseEditorPropsController::MirrorPictures() {
    for (SpriteView* sprite : Object().FindAllInChildren<SpriteView>()) sprite->SetMirrored(!sprite->IsMirrored());
}

Vec2 BaseEditorPropsController::TouchedPoint() const {
    const Camera* camera = GetStage().GetScenery().MainCamera();
    // Without a camera the point is zero at touch and drag alike, so the item stays in place.
    return camera ? camera->ScreenToWorld(_input->TouchPosition) : Vec2{};
}

// The map's camera stays where it is while a finger is on the item.
void BaseEditorPropsController::OnTouchDown() {
    _touchFinished = _signals->On<TouchFinishSignal>([this] { LetGo(); });
    _signals->Fire(ChangeCameraStateSignal().SetHoldState());
    // Keeps the item from jumping to the finger: an item at X 10, touched at 8, gives 2, and a
    // finger at 11 then puts it at 13.
    _touchOffset = Object().WorldPosition() - TouchedPoint();
}

void BaseEditorPropsController::OnDrag() { Object().SetWorldPosition(TouchedPoint() + _touchOffset); }

void BaseEditorPropsController::LetGo() {
    // Both the click and the end of the touch lead here. The first resets the subscription, and
    // the second finds it empty and leaves.
    if (!_touchFinished) return;
    _touchFinished.Reset();
    _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
    Tell();
}

// ---- Footprints

void PropsCollider::OnCreate() {
    if (!Inject<MapEditor>().TryGet())
        for (TapShape* shape : Object().GetAll<TapShape>()) shape->Destroy();

    const auto* picture = Object().Get<SpriteView>();
    if (!picture || !picture->GetSprite()) return;
    if (SpriteRef shade = Inject<Atlases>()->Find(picture->GetSprite()->Key + "_shadow")) {
        SpriteView& shadow = Object().Add<SpriteView>();
        shadow.SetSprite(std::move(shade));
        shadow.SetSortingLayer(SortingLayer::Shadow);
        shadow.SetMirrored(picture->IsMirrored());
    }
}

std::array<Vec2, 3> PropsCollider::GetColliderCorners() const {
    const Vec2 cell = Inject<TilemapGridService>()->TilemapCellSize();
    // With a cell of 2 by 1, scale 1 and the prop's point at (0, 0), the margin is (0.3, 0.15) and
    // half a cell (1, 0.5). The corners are then (0, -0.15), (1.3, 0.5) and (-1.3, 0.5).
    const Vec2 margin = cell * 0.15f, half = cell / 2 * Scale();
    const Vec2 nearest = Object().WorldPosition() + Offset() - Vec2{0, margin.Y};
    return {nearest, nearest + half + margin, nearest + Vec2{-half.X - margin.X, half.Y + margin.Y}};
}

}  // namespace Ombrel::Constructor
