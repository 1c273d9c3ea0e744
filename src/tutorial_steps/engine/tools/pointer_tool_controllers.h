// The windows that show the player where to touch. They take no touches themselves, but for the choice's buttons.
#pragma once

#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "kit/scene/particles/emitter.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class BaseTutorialToolController : public TypedWindowController<TutorialPointerToolParams> {
protected:
    void BeforeOpenHook() override;
    void MissClick() override {}

    /// Drawn pointing down at its origin.
    Ref<SceneObject> pointer;

    RECORD_FRIEND(BaseTutorialToolController);
};
RECORD_DERIVED(BaseTutorialToolController, BaseWindowController, pointer)

/// Sits on a target of the interface. A further request moves it to another without closing it.
class TutorialPointerToolController : public BaseTutorialToolController {
public:
    /// The turn that leads from the middle of the screen into the target's quarter.
    static PointerRotations DirectionTo(Vec2 target, Vec2 centerScreen);

protected:
    void BeforeOpenHook() override;
    virtual void SetPointDirection(PointerRotations direction);

private:
    void OnLateUpdate() override;
    void TakeTarget();
    void SetPointPosition();

    Vec2 _placedOnScreenOf;
};
RECORD_DERIVED(TutorialPointerToolController, BaseTutorialToolController)

/// Grows in and swings. It may have a picture of its own for each side.
class TutorialArrowToolController : public TutorialPointerToolController {
    void BeforeOpenHook() override;
    void AfterOpenHook() override { OpeningTasks().Start(GrowAsync()); }
    void SetPointDirection(PointerRotations direction) override;
    Task<> GrowAsync();

    Ref<SceneObject> _leftArrow;
    Ref<SceneObject> _rightArrow;
    Ref<SceneObject> _topArrow;
    Ref<SceneObject> _bottomArrow;

    RECORD_FRIEND(TutorialArrowToolController);
};
RECORD_DERIVED(TutorialArrowToolController, TutorialPointerToolController, _leftArrow, _rightArrow, _topArrow,
               _bottomArrow)

/// Comes, presses, and goes back, again and again.
class TutorialFingerToolController : public TutorialPointerToolController {
    void BeforeOpenHook() override;
    void BeforeCloseHook() override { _fingerAnimation.Kill(); }
    void SetPointDirection(PointerRotations direction) override;

    Ref<SceneObject> _iconFinger;
    Ref<SceneObject> _flippable;  // the hand leans, so that its mirror image has to be turned back
    Ref<SceneObject> _beginPoint;
    Ref<SceneObject> _endPoint;
    Ref<Emitter> _ringVFX;
    float _beginTime = 0.4f;
    float _scalePressTime = 0.4f;
    float _endTime = 0.4f;
    float _scalePress = 0.85f;
    Ease _beginMoveEaseType = Ease::OutQuad;
    Ease _endMoveEaseType = Ease::InOutQuad;
    Tween _fingerAnimation;

    RECORD_FRIEND(TutorialFingerToolController);
};
RECORD_DERIVED(TutorialFingerToolController, TutorialPointerToolController, _iconFinger, _flippable, _beginPoint,
               _endPoint, _ringVFX, _beginTime, _scalePressTime, _endTime, _scalePress, _beginMoveEaseType,
               _endMoveEaseType)

/// Strokes along a line until the player taps anywhere.
class TutorialSwipeFingerToolController : public BaseTutorialToolController {
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void AfterCloseHook() override;
    void MissClick() override { FireClose(); }
    void ShowParts(bool areShown);

    Ref<SceneObject> _blackOut;
    Ref<CanvasRect> _highlightLine;  // its pivot is at its left end
    float _swipeAnimDuration = 2;
    Tween _tween;

    RECORD_FRIEND(TutorialSwipeFingerToolController);
};
RECORD_DERIVED(TutorialSwipeFingerToolController, BaseTutorialToolController, _blackOut, _highlightLine,
               _swipeAnimDuration)

/// Lets the player pick one of several things. Taps beside its buttons fall through.
class ChoiseTutorToolController : public TypedWindowController<ChoiseTutorToolParams> {
public:
    /// The buttons stay.
    void DisableArrows();

    /// In the order of the targets; none once the arrows are gone.
    std::vector<Ref<SceneObject>> OfferedButtons() const;

private:
    void BeforeOpenHook() override;
    void AfterOpenHook() override { OpeningTasks().Start(AppearAsync()); }
    void AfterCloseHook() override;
    Task<> AppearAsync();
    SceneObject& PlaceCopy(const SceneObject& sample, Vec2 screenPoint);

    Ref<SceneObject> _pointerSample;
    Ref<SceneObject> _buttonSample;
    std::vector<Ref<SceneObject>> _pointers;
    std::vector<Ref<SceneObject>> _buttons;

    RECORD_FRIEND(ChoiseTutorToolController);
};
RECORD_DERIVED(ChoiseTutorToolController, BaseWindowController, _pointerSample, _buttonSample)

}  // namespace Ombrel::Engine
