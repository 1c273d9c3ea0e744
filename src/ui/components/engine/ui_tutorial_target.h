// What a step of the tutorial can highlight, point at, or press on the player's behalf.
#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// A component that implements it only overrides what differs from a plain rectangle that goes by its object's name.
class IUITutorialTarget {
public:
    using Action = std::function<void()>;

    virtual ~IUITutorialTarget() = default;

    /// An implementer that is no component must override this.
    virtual SceneObject& TargetObject() const { return dynamic_cast<const Component&>(*this).Object(); }

    /// The name by which scripts address it.
    virtual std::string Key() const { return TargetObject().Name(); }
    virtual CanvasRect& TargetRect() const { return TargetObject().GetOrAdd<CanvasRect>(); }

    /// Shifts the highlight, in screen pixels.
    virtual Vec2 PositionOffset() const { return {}; }
    /// Makes the highlight larger, in canvas units.
    virtual Vec2 SizeOffset() const { return {}; }
    /// Otherwise the highlight is round.
    virtual bool IsSquare() const { return true; }
    /// Whether highlight and pointer follow it every frame.
    virtual bool UpdatePosition() const { return false; }

    /// What pressing it does, and what touching down on it does. Empty for nothing.
    virtual Action OnClick() { return {}; }
    virtual Action OnSelect() { return {}; }

    /// The chance to look different while it is highlighted.
    virtual void Highlight(bool /*enable*/) {}

protected:
    /// Clicks the button for as long as that lives. Empty without one.
    static Action ClickOn(Ref<Button> button);
};

/// Of the targets below `root` with one of these keys, the first that is active in the scene, or else the first.
IUITutorialTarget* FindTutorialTarget(SceneObject& root, std::span<const std::string> keys);

/// Makes any element of a template a target.
class UITutorialTarget : public Component, public IUITutorialTarget {
public:
    /// Pressed on the tutorial's behalf. May be missing.
    Ref<Kit::Button> Button;

    CanvasRect& TargetRect() const override { return _rect ? *_rect : IUITutorialTarget::TargetRect(); }
    Vec2 PositionOffset() const override { return _positionOffset; }
    Vec2 SizeOffset() const override { return _sizeOffset; }
    bool IsSquare() const override { return _isSquare; }
    bool UpdatePosition() const override { return _updatePosition; }
    Action OnClick() override;

private:
    Ref<CanvasRect> _rect;  // its own unless named
    Vec2 _positionOffset;
    Vec2 _sizeOffset;
    bool _isSquare = true;
    bool _updatePosition = false;

    RECORD_FRIEND(UITutorialTarget);
};
RECORD_KEYS(UITutorialTarget, (_rect, "rect"), (_positionOffset, "positionOffset"), (_sizeOffset, "sizeOffset"),
            (_isSquare, "isSquare"), (_updatePosition, "updatePosition"), (Button, "button"))

/// Fades a picture in for as long as it is highlighted.
class UITransparentTutorialTarget : public UITutorialTarget {
public:
    void Highlight(bool enable) override;

private:
    Ref<Image> _transparentImage;

    RECORD_FRIEND(UITransparentTutorialTarget);
};
RECORD_DERIVED(UITransparentTutorialTarget, UITutorialTarget, _transparentImage)

/// Makes a target of an object that was found while the game runs.
class TutorialTargetFacade : public IUITutorialTarget {
public:
    struct Options {
        std::string Key;
        Vec2 PositionOffset;
        Vec2 SizeOffset;
        Action OnClick;
        Action OnSelect;
        bool IsSquare = false;
        bool UpdatePosition = false;
    };

    TutorialTargetFacade(SceneObject& target, Options settings) : Target(target), Settings(std::move(settings)) {}

    Ref<SceneObject> Target;
    Options Settings;

    SceneObject& TargetObject() const override { return *Target; }
    std::string Key() const override { return Settings.Key; }
    Vec2 PositionOffset() const override { return Settings.PositionOffset; }
    Vec2 SizeOffset() const override { return Settings.SizeOffset; }
    bool IsSquare() const override { return Settings.IsSquare; }
    bool UpdatePosition() const override { return Settings.UpdatePosition; }
    Action OnClick() override { return Settings.OnClick; }
    Action OnSelect() override { return Settings.OnSelect; }
};

/// Lets a step keep touches from passing through the empty parts of its rectangle. Its children still take theirs.
class TutorialWindowBlockComponent : public Component {
public:
    void Toggle(bool value) { Blocker().SetActive(value); }

protected:
    void OnCreate() override { Toggle(false); }

private:
    SceneObject& Blocker();

    Ref<CanvasRect> _blocker;  // made unless named

    RECORD_FRIEND(TutorialWindowBlockComponent);
};
RECORD(TutorialWindowBlockComponent, _blocker)

}  // namespace Ombrel::Engine
