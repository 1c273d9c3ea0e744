// The stage play of one truck line. It knows nothing of orders: its line tells it which mode to show.
#pragma once

#include "kit/base/wiring/inject.h"
#include "map/game/traffic/street_effects.h"
#include "ui/components/engine/motion/box_animation_controller.h"

namespace Ombrel::Engine {
class ISoundAdapter;
}

namespace Ombrel::Tuppet {

class TruckAnimationController : public Component {
public:
    void SetEngine(bool isOn);
    void Open() { animator->SetFlag("Open", true); }
    void Close() { animator->SetFlag("Open", false); }

private:
    Ref<ScaleShaker> shaker;
    Ref<StateAnimator> animator;
    /// Runs for as long as it is switched on.
    Ref<SceneObject> smoke;

    RECORD_FRIEND(TruckAnimationController);
};
RECORD(TruckAnimationController, shaker, animator, smoke)

class LoaderAnimationController : public Component {
public:
    void SetEngine(bool isOn) { shaker->SetEnabled(isOn); }

private:
    Ref<ScaleShaker> shaker;

    RECORD_FRIEND(LoaderAnimationController);
};
RECORD(LoaderAnimationController, shaker)

/// Shows one mode, or plays the passage to the next. Of the modes that are asked for during a passage the last is
/// played after it. Switched off, it jumps to the mode that was asked for last.
class DepotLineAnimationController : public Component {
public:
    enum class Mode { Inactive, ReadyToBuy, WaitForSend, InTravel, TakeRewards };

    /// Each may be empty. The first comes between the emptied boxes and those of the next order, and is cleared when
    /// the line is switched off.
    std::function<void()> OnHideBoxes, OnLoaderTurnOn, OnTruckTurnOn;

    void Init(bool isAvailableByLevel);
    /// Slides in from below: the further and the longer, the higher `order` is.
    void Show(int order);
    /// At least one, and at most as many as there are.
    void SetBoxesCount(int count);
    void SetMode(Mode mode, bool isAnimated);
    /// The departure has begun, and its boxes are not in the truck yet.
    bool IsLoadingTruck() const { return _isLoadingTruck; }

private:
    void OnDisable() override;

    void UpdateMode();
    void LayOutBoxes();
    void PlaceLoader(float x);
    void PlaceTruck(float x);
    void ShowTruck(bool isShown);
    Tween MoveLoader(float x, float seconds, Ease ease);
    Tween MoveTruck(float x, float seconds, Ease ease);
    float DelayOf(int box) const;

    Task<> PlayAsync(Mode from);
    Task<> ActivateAsync();
    Task<> BuyAsync();
    Task<> SwitchToOrdersAsync();
    Task<> DepartAsync();
    Task<> ArriveAsync();

    Ref<PanelAnimationController> levelPanel, buyPanel, timerPanel;
    Ref<LoaderAnimationController> loader;
    Ref<TruckAnimationController> truck;
    /// The part of the truck that lies behind the boxes.
    Ref<SceneObject> truckBack;
    std::vector<Ref<BoxAnimationController>> boxes;
    float loaderHiddenDelta = -600;
    /// How far the loader pushes, and how far before it the first box then stands.
    float loaderRightX = 380;
    float loaderIndent = 160;
    float boxesLeftX = -320;
    float boxesRightX = 280;
    /// From box to box while they are pushed.
    float boxesWidth = 90;
    float truckMoveDelta = 600;

    Mode _mode = Mode::WaitForSend;
    Mode _nextMode = Mode::WaitForSend;
    bool _isAvailableByLevel = true;
    bool _isInited = false;
    bool _isAnimationPlaying = false;
    bool _isLoadingTruck = false;
    int _boxesCount = 5;
    float _initY = 0, _loaderInitX = 0, _truckInitX = 0;
    Tween _showTween, _loaderTween, _truckTween;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(DepotLineAnimationController);
};
RECORD(DepotLineAnimationController, levelPanel, buyPanel, timerPanel, loader, truck, truckBack, boxes,
       loaderHiddenDelta, loaderRightX, loaderIndent, boxesLeftX, boxesRightX, boxesWidth, truckMoveDelta)

}  // namespace Ombrel::Tuppet
