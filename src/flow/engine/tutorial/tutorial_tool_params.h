// How the windows of the tutorial's tools are asked for. All open over other windows; give them the tutorial's
// `Container` as their parent. A request for a pointer or a dialog that is open already changes what it shows.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

class ITutorialFocusService;
class IUITutorialTarget;

enum class PointerTypes { Arrow, Finger };
ENUM_NAMES(PointerTypes, Arrow, Finger)

/// Where a pointer points: its turn in degrees, anticlockwise.
enum class PointerRotations {
    Down = 0,
    RightDown = 45,
    Right = 90,
    RightUp = 135,
    Up = 180,
    LeftUp = 225,
    Left = 270,
    LeftDown = 315,
};
ENUM_NAMES(PointerRotations, Down, RightDown, Right, RightUp, Up, LeftUp, Left, LeftDown)

/// For the arrow, the finger and the swiping finger.
struct TutorialPointerToolParams : BaseWindowParams {
    static constexpr auto ArrowWindow = "Tutorial/TutorialArrowTool";
    static constexpr auto FingerWindow = "Tutorial/TutorialFingerTool";
    static constexpr auto SwipeWindow = "Tutorial/TutorialSwipeFingerTool";

    TutorialPointerToolParams();

    /// Takes the target's rectangle, and whether to follow it.
    void PointAt(const IUITutorialTarget& target);

    Ref<SceneObject> UIElement;
    bool UpdatePosition = false;
    /// The first and the last count; from the middle of the screen.
    std::vector<Vec2> SwipePoints;
    /// Where on the target the pointer sits, in half sizes from its centre.
    Vec2 OffsetMultiplier;
    /// Unless told, it points from the middle of the screen into the target's quarter.
    std::optional<PointerRotations> Direction;
};
RECORD_DERIVED(TutorialPointerToolParams, BaseWindowParams, SwipePoints, OffsetMultiplier, Direction)

/// One phrase of a dialog.
struct TutorialDialogParams : BaseWindowParams {
    static constexpr auto WindowName = "Tutorial/TutorialDialogWindow";

    /// The phrase stays until the window is closed.
    explicit TutorialDialogParams(int id = 0, int index = 0);

    /// From a step's "dialogId", "phraseIndex", "await", "delay", "screenQuarter" and "hiddenTapToContinue".
    TutorialDialogParams(const Value::Map& config, Vec2 highlitePosition, std::function<void()> onClick);

    int DialogId;
    int PhraseIndex;
    /// The bubble's direction from the middle of the screen; (0, 0) is opposite the highlight.
    Vec2Int ScreenQuarter;
    Vec2 HighlitePosition;
    /// A tap goes on. Otherwise the phrase goes on by itself after `AwaitDelay` seconds.
    bool Await = false;
    float AwaitDelay = std::numeric_limits<float>::infinity();
    /// Leaves out the sign that asks for the tap.
    bool HideAwait = false;
    /// Going on. May be empty.
    std::function<void()> OnClick;
};
RECORD_DERIVED(TutorialDialogParams, BaseWindowParams, DialogId, PhraseIndex, ScreenQuarter)

/// An arrow and a button on each of several places.
struct ChoiseTutorToolParams : BaseWindowParams {
    static constexpr auto WindowName = "Tutorial/ChoiseTutorTool";

    ChoiseTutorToolParams();

    /// Given the index of the place, at every tap.
    std::function<void(int)> ClickChoiseButtonAction;
    /// Kept hidden while the tool is open. Required.
    ITutorialFocusService* Focus = nullptr;
    /// In screen pixels.
    std::vector<Rect> Targets;
};

}  // namespace Ombrel::Engine
