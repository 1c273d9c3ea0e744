// Where the hole in the tutorial's shade lies, and what touches do:
//
//     auto hole = std::make_shared<TutorialUITargetFocusParams>(target, TutorialFocusActions{.OnClick = ...});
//     _focus->Focus(hole, target.UpdatePosition());
#pragma once

#include <functional>
#include <optional>

#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Camera;
class CanvasRect;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IUITutorialTarget;

/// Any of them may be empty. What lies under the hole never gets the touch: pass it on if it should.
struct TutorialFocusActions {
    /// A tap in the hole, and a finger that goes down on it or slides in. After either the shade goes.
    std::function<void()> OnClick;
    std::function<void()> OnSelect;
    /// A tap beside the hole.
    std::function<void()> OnMissClick;
    /// While this says yes, the hole ignores touches and the shade stays.
    std::function<bool()> IsLocked;
};

/// The button in the hole.
struct TutorialFocusButtonParams : TutorialFocusActions {
    Vec2 Position;   ///< of its centre, in screen pixels
    Vec2 SizeDelta;  ///< in canvas units
};

/// Places and sizes are canvas units, from the lower left of the screen.
class ITutorialFocusParams {
public:
    virtual ~ITutorialFocusParams() = default;

    /// How dark the shade is: with 0 it can't be seen, but still takes all touches.
    float Intencity = 1;
    /// How soft the hole's edge is.
    float Falloff = 20;
    /// Without it, the button stays where the last focus put it and does nothing.
    std::optional<TutorialFocusButtonParams> ButtonParams;

    /// Otherwise it is a circle, whose radius is the X of `Size`.
    virtual bool IsSquere() const = 0;
    /// Of the hole's centre.
    virtual Vec2 Possition() const = 0;
    virtual Vec2 Size() const = 0;

    /// Looks where the target is now.
    virtual void Update() {}

    /// Canvas units for each pixel.
    void SetScale(float scale) {
        _scale = scale;
        Update();
    }

protected:
    float _scale = 1;
};

/// At a fixed place, given in screen pixels.
class TutorialNonTargetCircleFocusParams : public ITutorialFocusParams {
public:
    TutorialNonTargetCircleFocusParams(Vec2 position, float radius, TutorialFocusActions actions);

    bool IsSquere() const override { return false; }
    Vec2 Possition() const override { return _position * _scale; }
    Vec2 Size() const override { return {_radius * _scale, 0}; }
    void Update() override { ButtonParams->SizeDelta = Vec2{2, 2} * _radius * _scale; }

private:
    Vec2 _position;
    float _radius;
};

class TutorialNonTargetRectFocusParams : public ITutorialFocusParams {
public:
    TutorialNonTargetRectFocusParams(Rect rect, std::function<void()> onClick);

    bool IsSquere() const override { return true; }
    Vec2 Possition() const override { return _rect.Centre() * _scale; }
    Vec2 Size() const override { return _rect.Size() * _scale; }
    void Update() override;

private:
    Rect _rect;
};

/// Around something that may move. When that is gone, the hole stays where it was last seen.
class TutorialTargetFocusParams : public ITutorialFocusParams {
public:
    struct Form {
        Vec2 PositionOffset;  ///< in screen pixels
        Vec2 SizeOffset;      ///< in canvas units
        bool IsSquare = false;
    };

    bool IsSquere() const final { return _form.IsSquare; }
    Vec2 Possition() const final { return (_onScreen.Centre() + _form.PositionOffset) * _scale; }
    Vec2 Size() const final;
    void Update() final;

protected:
    explicit TutorialTargetFocusParams(Form form) : _form(form) {}

    virtual std::optional<Rect> TargetOnScreen() const = 0;

private:
    Vec2 FullSize() const { return _onScreen.Size() * _scale + _form.SizeOffset; }

    Form _form;
    Rect _onScreen;
};

/// Without `OnClick` it has no button, and then none of the actions is ever run.
class TutorialUITargetFocusParams : public TutorialTargetFocusParams {
public:
    TutorialUITargetFocusParams(CanvasRect& target, Form form, TutorialFocusActions actions);
    TutorialUITargetFocusParams(const IUITutorialTarget& target, TutorialFocusActions actions);

private:
    std::optional<Rect> TargetOnScreen() const override;

    Ref<CanvasRect> _target;
};

/// Around a box of the map, with a softer edge.
class TutorialWorldTargetFocusParams : public TutorialTargetFocusParams {
public:
    TutorialWorldTargetFocusParams(Rect target, Camera& camera, Form form, TutorialFocusActions actions);

private:
    std::optional<Rect> TargetOnScreen() const override;

    Rect _target;
    Ref<Camera> _camera;
};

}  // namespace Ombrel::Engine
