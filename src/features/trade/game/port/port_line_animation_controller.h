// The stage play of the port's window. It knows nothing of prices: a line tells it which mode to show.
#pragma once

#include "features/trade/game/port/port_box_controller.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/particles/emitter.h"

namespace Ombrel::Engine {
class AmbientRandom;
class ISoundAdapter;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Stretches the hull on its object.
class ShipAnimationController : public Component {
public:
    void SetWidthForBoxesCount(int count, bool isAnimated);

private:
    /// For two boxes, and for each further one up to five.
    float minWidth = 432;
    float centerPartWidth = 86;
    Tween _widthTween;

    RECORD_FRIEND(ShipAnimationController);
};
RECORD(ShipAnimationController, minWidth, centerPartWidth)

struct WaterAnimationParams {
    Ref<SceneObject> shipBody, bouyBody;
    /// The speeds are in degrees a second.
    float shipSwayingAmplitude = 2, shipSwayingSpeed = 120;
    float bouySwayingAmplitude = 2, bouySwayingSpeed = 120;
};
RECORD(WaterAnimationParams, shipBody, bouyBody, shipSwayingAmplitude, shipSwayingSpeed, bouySwayingAmplitude,
       bouySwayingSpeed)

/// Shows one mode, or plays the passage to the next. Of the modes that are asked for during a passage the last is
/// played after it. Switched off, it jumps to the mode that was asked for last.
class PortLineAnimationController : public Component {
public:
    enum class Mode { Inactive, ReadyToBuy, WaitForSend, InTravel };

    /// By `index` the lines rock out of step.
    void Init(int index, bool isAvailableByLevel);
    void Show(int order);
    void SetBoxesCount(int count, bool isAnimated) { ship->SetWidthForBoxesCount(count, isAnimated); }
    void SetMode(Mode mode, bool isAnimated);

private:
    void OnUpdate() override;
    void OnDisable() override;

    void UpdateMode();
    void ShowFreeBerth();
    void PlaceShip(bool isAway);
    Tween Sail(bool isAway, float seconds, Ease ease, Emitter& spray);
    void SetWake(bool isOn);
    void FadeArrows(float alpha);

    Task<> PlayAsync();
    Task<> ActivateAsync();
    Task<> ArriveAsync();
    Task<> SailAsync();

    Ref<OpacityGroup> canvasGroup, arrows;
    Ref<ShipAnimationController> ship;
    /// What sails: the ship with its wake.
    Ref<SceneObject> _vessel;
    Ref<Emitter> frontParticles, backParticles;
    std::vector<Ref<PortBoxController>> boxes;
    /// At a berth without a ship: the outline of the next one to buy, or who fishes there until then.
    Ref<SceneObject> comingShip, angler;
    Ref<PanelAnimationController> levelPanel, buyPanel, timerPanel, sendPanel;
    /// How far to the right of its berth the ship is when away.
    float shipMoveDelta = 1500;
    WaterAnimationParams waterAnimationParams;

    Mode _mode = Mode::WaitForSend;
    Mode _nextMode = Mode::WaitForSend;
    bool _isAnimationPlaying = false;
    bool _isAvailableByLevel = true;
    /// Where the line and the ship rest; none before `Init`.
    std::optional<float> _initY;
    float _shipInitX = 0;
    float _shipAngle = 0, _bouyAngle = 0;
    Tween _showTween, _shipTween, _arrowsTween;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(PortLineAnimationController);
};
RECORD(PortLineAnimationController, canvasGroup, arrows, ship, _vessel, frontParticles, backParticles, boxes,
       comingShip, angler, levelPanel, buyPanel, timerPanel, sendPanel, shipMoveDelta, waterAnimationParams)

/// Lets rings drift down its rectangle for as long as it is switched on.
class WaterController : public Component {
private:
    void OnEnable() override;
    void OnDisable() override;

    Task<> KeepCreatingAsync();
    /// It starts at that share of its way.
    void CreateRing(float startFactor);
    float DrawRingX(float width, float ringWidth);

    std::vector<Ref<SceneObject>> sourceRings;
    float moveDuration = 50;
    float moveInterval = 6;

    std::vector<Ref<SceneObject>> _rings;
    float _prevRingsX = std::numeric_limits<float>::max();
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(WaterController);
};
RECORD(WaterController, sourceRings, moveDuration, moveInterval)

}  // namespace Ombrel::Tuppet
