// What the props editor can select: the items that stand on the map, and the entries of its palette.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/input/input_handler.h"

namespace Ombrel::Engine {
struct InputModel;
}

namespace Ombrel::Constructor {

using namespace Engine;

class IManagableProps : public Component {
public:
    /// The key of the template that copies are made of.
    virtual std::string TemplatePath() const = 0;
    virtual void Select() = 0;
    virtual void Deselect() = 0;
    virtual void Flip() {}
    virtual float GetScale() const { return 1; }
    virtual void SetScale(float /*scale*/) {}
};

/// An item was tapped, touched or begun to be dragged.
struct ClickForestPropsSignal {
    Ref<IManagableProps> PropsItem;
};

inline constexpr Color SelectedTint{0.5f, 0.5f, 0.5f, 1};

/// An item on the map. It can be tapped and dragged while the editor runs, and just stands there in the game.
class BaseEditorPropsController : public IManagableProps, public ITouchable, public IClickable, public IDragable {
public:
    std::string TemplatePath() const override { return Object().TemplateKey(); }
    void Select() override;
    void Deselect() override { SetTint({1, 1, 1, 1}); }

    bool IsMirrored() const { return _isMirrored; }
    void Flip() override;
    float GetScale() const override { return Object().LocalScale().X; }
    void SetScale(float scale) override { Object().SetLocalScale({scale, scale}); }

    float GetY() const override { return Object().WorldPosition().Y; }
    void OnTouchDown() override;
    void OnClick() override { LetGo(); }
    void OnStartDrag() override { Tell(); }
    void OnDrag() override;
    void OnFinishDrag() override {}

protected:
    void OnCreate() override {
        if (_isMirrored) MirrorPictures();
    }

private:
    void Tell();
    void LetGo();
    void MirrorPictures();
    void SetTint(Color tint);
    Vec2 TouchedPoint() const;

    bool _isMirrored = false;
    Vec2 _touchOffset;
    Subscription _touchFinished;
    Inject<SignalBus> _signals;
    Inject<InputModel> _input;

    RECORD_FRIEND(BaseEditorPropsController);
};
RECORD(BaseEditorPropsController, _isMirrored)

class EditorPropsController : public BaseEditorPropsController {};
RECORD_DERIVED(EditorPropsController, BaseEditorPropsController)
class EditorPresetController : public BaseEditorPropsController {};
RECORD_DERIVED(EditorPresetController, BaseEditorPropsController)
class EditorAnimalController : public BaseEditorPropsController {};
RECORD_DERIVED(EditorAnimalController, BaseEditorPropsController)

/// The footprint of a prop, and the shadow that the atlas has for its picture. Taps only reach it in the editor.
class PropsCollider : public Component {
public:
    Vec2 Offset() const { return _offset * Object().LocalScale().X; }
    float Scale() const { return _scale * Object().LocalScale().X; }

    /// The nearest, the right and the left corner of the footprint with a small margin, in the world.
    std::array<Vec2, 3> GetColliderCorners() const;

protected:
    void OnCreate() override;

private:
    Vec2 _offset;
    float _scale = 1;

    RECORD_FRIEND(PropsCollider);
};
RECORD(PropsCollider, _offset, _scale)

}  // namespace Ombrel::Constructor
