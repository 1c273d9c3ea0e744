/*
 * Moves the ships, panels and water of the port's window. For a line, SetMode either draws a mode
 * at once through UpdateMode or starts PlayAsync, which runs one passage after another until the
 * shown mode equals the requested one. The passages read the modes of the boxes to decide which to
 * open, close or hide, so the boxes must be drawn before an arrival is requested. The water works
 * on its own and keeps a list of the rings it has created.
 */
#include "features/trade/game/port/port_line_animation_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "buildings/game/port/port_unit_ship.h"
#include "features/trade/game/vehicle_line_views.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

using BoxMode = PortBoxController::Mode;

COMPONENT(ShipAnimationController)
COMPONENT(PortLineAnimationController)
COMPONENT(WaterController)

void ShipAnimationController::SetWidthForBoxesCount(int count, bool isAnimated) {
    CanvasRect& hull = *Object().Get<CanvasRect>();
    // Four boxes give 432 + 86 * 2 = 604; a count below two gives 432 and one above five gives
    // 690.
    const float width = minWidth + centerPartWidth * static_cast<float>(std::clamp(count, 2, 5) - 2);
    _widthTween.Kill();
    if (!isAnimated) return hull.SetWidth(width);
    // The stretch starts from the present width, so one that interrupts another does not jump.
    _widthTween = Tween::Over(this, 0.5f,
                              [&hull, start = hull.Size().X, width](float share) {
                                  hull.SetWidth(std::lerp(start, width, share));
                              })
                      .Eased(Ease::OutCubic)
                      .Play();
}

// ---- A line at rest

void PortLineAnimationController::Init(int index, bool isAvailableByLevel) {
    _isAvailableByLevel = isAvailableByLevel;
    // The rest positions are taken once, because on a later call the line may be sliding in or the
    // ship may be away. The level flag is renewed each time.
    if (_initY) return;
    _initY = Object().LocalPosition().Y;
    _shipInitX = _vessel->LocalPosition().X;
    _shipAngle = static_cast<float>(index) * 120;
    _bouyAngle = _shipAngle + 60;
}

void PortLineAnimationController::Show(int order) {
    _showTween.Kill();
    // Throws if Init has not stored the height to slide to.
    _showTween = SlideLineIn(Object(), _initY.value(), order);
}

void PortLineAnimationController::OnUpdate() {
    const WaterAnimationParams& water = waterAnimationParams;
    // The swaying moves the body inside the vessel, so it does not disturb the sideways passage,
    // which moves the vessel itself.
    water.shipBody->SetLocalPosition({0, water.shipSwayingAmplitude * Sway(_shipAngle, water.shipSwayingSpeed)});
    water.bouyBody->SetLocalPosition({0, water.bouySwayingAmplitude * Sway(_bouyAngle, water.bouySwayingSpeed)});
}

// Finishes a passage that was under way by drawing its outcome, so that the line is not left
// between two modes.
void PortLineAnimationController::OnDisable() { SetMode(_nextMode, false); }

void PortLineAnimationController::SetMode(Mode mode, bool isAnimated) {
    _nextMode = mode;
    if (isAnimated && IsRunningOrAboutTo()) {
        // A running PlayAsync looks at the requested mode again after its passage, so a second
        // routine would only fight with it.
        if (!_isAnimationPlaying) Routines().Start(PlayAsync());
        return;
    }
    Routines().Clear();
    for (const Tween& tween : {_shipTween, _arrowsTween}) tween.Kill();
    // A routine that was cleared does not reach its own last line, so the flag is reset here;
    // otherwise no later passage would start.
    _isAnimationPlaying = false;
    _mode = mode;
    // Before Init the ship's rest position is unknown, so the mode is only stored.
    if (_initY) UpdateMode();
}

void PortLineAnimationController::UpdateMode() {
    const bool isAtBerth = _mode == Mode::WaitForSend;
    // A passage that was cut short may have left the line closed to taps.
    canvasGroup->SetInteractable(true);
    arrows->SetAlpha(isAtBerth ? 1 : 0);
    PlaceShip(!isAtBerth);
    SetWake(isAtBerth);
    buyPanel->SetShown(_mode == Mode::ReadyToBuy && _isAvailableByLevel);
    levelPanel->SetShown(_mode == Mode::ReadyToBuy && !_isAvailableByLevel);
    timerPanel->SetShown(_mode == Mode::InTravel);
    sendPanel->SetShown(isAtBerth);
    ShowFreeBerth();
}

void PortLineAnimationController::ShowFreeBerth() {
    comingShip->SetActive(_mode == Mode::ReadyToBuy);
    angler->SetActive(_mode == Mode::Inactive);
}

void PortLineAnimationController::PlaceShip(bool isAway) {
    _vessel->SetLocalPosition({_shipInitX + (isAway ? shipMoveDelta : 0), _vessel->LocalPosition().Y});
}

void PortLineAnimationController::SetWake(bool isOn) {
    for (Emitter* wake : {frontParticles.Get(), backParticles.Get()}) isOn ? wake->Play() : wake->Stop();
}

// ---- Passages

Tween PortLineAnimationController::Sail(bool isAway, float seconds, Ease ease, Emitter& spray) {
    // Emits one particle for each step that ends at least 40 units from the last splash, so a
    // passage of 1500 units gives at most 37, however high the frame rate.
    const auto splash = [this, &spray, lastX = _vessel->LocalPosition().X]() mutable {
        if (std::abs(_vessel->LocalPosition().X - lastX) < 40) return;
        lastX = _vessel->LocalPosition().X;
        spray.Emit(1);
    };
    const float x = _shipInitX + (isAway ? shipMoveDelta : 0);
    return _shipTween = MoveXTo(*_vessel, x, seconds).Eased(ease).OnStep(splash).Play();
}

void PortLineAnimationController::FadeArrows(float alpha) {
    _arrowsTween.Kill();
    _arrowsTween = FadeTo(*arrows, alpha, 0.3f).Eased(Ease::OutCubic).Play();
}

Task<> PortLineAnimationController::PlayAsync() {
    _isAnimationPlaying = true;
    while (_mode != _nextMode) {
        // The mode is taken over before its passage is played, so a request that comes meanwhile
        // differs from it and causes another round. If the request returns to this same mode, the
        // loop ends.
        _mode = _nextMode;
        ShowFreeBerth();
        switch (_mode) {
            case Mode::Inactive: UpdateMode(); break;
            case Mode::ReadyToBuy: co_await ActivateAsync(); break;
            case Mode::WaitForSend: co_await ArriveAsync(); break;
            case Mode::InTravel: co_await SailAsync(); break;
        }
    }
    _isAnimationPlaying = false;
}

Task<> PortLineAnimationController::ActivateAsync() {
    (_isAvailableByLevel ? buyPanel : levelPanel)->ShowAnimated();
    // Holds back the next passage while the panel appears.
    co_await Delay(0.3);
}

Task<> PortLineAnimationController::ArriveAsync() {
    canvasGroup->SetInteractable(false);
    for (const auto& panel : {levelPanel, buyPanel, timerPanel}) panel->HideAnimated();
    // After a very short trip the departure has closed the new boxes already.
    for (const auto& box : boxes) {
        const bool hasGoods = box->GetMode() == BoxMode::Opened || box->GetMode() == BoxMode::Closed;
        // PrepareBoxes has drawn the boxes as they will be at the quay. They are turned back to
        // closed or hidden here, and the second loop opens them after the ship has arrived.
        if (box->GetMode() != BoxMode::Sold) box->SetMode(hasGoods ? BoxMode::Closed : BoxMode::Hidden, false);
    }
    PlaceShip(true);
    SetWake(false);
    co_await Sail(false, 3, Ease::OutCubic, *frontParticles);

    for (const auto& box : boxes) {
        if (box->GetMode() == BoxMode::Sold) continue;
        const bool hasGoods = box->GetMode() == BoxMode::Closed;
        box->SetMode(hasGoods ? BoxMode::Opened : BoxMode::BuyNewSlot, true);
        if (hasGoods) _sound->PlaySound(SFX::PortSounds::BoxOpenCloseSounds);
        co_await Delay(0.1);
        // The first box without goods becomes the slot for sale and the rest stay hidden. With
        // three offers, boxes 0 to 2 open, box 3 is for sale and box 4 is not touched.
        if (!hasGoods) break;
    }
    canvasGroup->SetInteractable(true);
    SetWake(true);
    sendPanel->ShowAnimated();
    FadeArrows(1);
}

Task<> PortLineAnimationController::SailAsync() {
    canvasGroup->SetInteractable(false);
    sendPanel->HideAnimated();
    for (const auto& box : boxes) {
        const bool isOpened = box->GetMode() == BoxMode::Opened;
        // Sold and hidden boxes stay as they are and cost no delay.
        if (!isOpened && box->GetMode() != BoxMode::BuyNewSlot) continue;
        co_await Delay(0.1);
        box->SetMode(isOpened ? BoxMode::Closed : BoxMode::Hidden, true);
    }
    co_await Delay(0.3);

    FadeArrows(0);
    const Tween leaving = Sail(true, 4, Ease::InQuad, *backParticles);
    // The wake stops a second before the ship does. With the quadratic ease it has then covered
    // 0.75 * 0.75 of its way, about 844 of 1500 units.
    co_await Delay(3);
    SetWake(false);
    // A ship that is due back already has new boxes, which are not for sale before it lies at the quay.
    if (_nextMode == Mode::InTravel) {
        canvasGroup->SetInteractable(true);
        timerPanel->ShowAnimated();
    }
    // Without this wait an arrival that is already due would move the same vessel while it is
    // still leaving.
    co_await leaving;
}

// ---- The water

void WaterController::OnEnable() {
    // Without a source there is nothing to copy, and an interval of zero or less would keep the
    // loop below from ending.
    if (sourceRings.empty() || moveInterval <= 0) return;
    // Fills the water as if rings had been coming for a while: with 50 and 6 seconds there are
    // nine, at shares from 0 to 0.96.
    for (float time = 0; time < moveDuration; time += moveInterval) CreateRing(time / moveDuration);
    Routines().Start(KeepCreatingAsync());
}

void WaterController::OnDisable() {
    for (const Ref<SceneObject>& ring : std::exchange(_rings, {}))
        if (ring) ring->Destroy();
}

Task<> WaterController::KeepCreatingAsync() {
    for (;;) {
        // The wait comes first because OnEnable has just created a ring at the start of the way.
        co_await Delay(moveInterval);
        CreateRing(0);
    }
}

// Draws up to ten times for a place at least 400 from the previous ring, then accepts the last
// draw, so narrow water cannot hang it. The first ring is compared with the largest float and
// passes at once.
float WaterController::DrawRingX(float width, float ringWidth) {
    float x = 0;
    for (int draw = 0; draw < 10; ++draw) {
        x = width * _random->Share() - width / 2 - ringWidth;
        if (std::abs(x - _prevRingsX) >= 400) break;
    }
    return _prevRingsX = x;
}

void WaterController::CreateRing(float startFactor) {
    SceneObject& ring = CopyOf(*sourceRings[_random->Range(0, static_cast<int>(sourceRings.size()))], Object(), true);
    // Rings that finished their way have destroyed themselves; their empty references are dropped
    // here so that the list does not grow.
    std::erase_if(_rings, [](const Ref<SceneObject>& one) { return !one; });
    _rings.emplace_back(ring);

    const Vec2 water = Object().Get<CanvasRect>()->Size(), size = ring.Get<CanvasRect>()->Size();
    const float x = DrawRingX(water.X, size.X), edge = (water.Y + size.Y) / 2;
    // While it sinks by twice the edge, a ring drifts right by one edge. Water 1000 high and a
    // ring of 200 give an edge of 600: from 600 down to -600, and 600 to the right.
    const Vec2 end{x + edge, -edge};
    ring.SetLocalPosition(Lerp(Vec2{x, edge}, end, startFactor));
    // The time shrinks with the way that is left, so rings created midway move as fast as the
    // others: from a share of 0.48 it takes 26 of 50 seconds.
    MoveTo(ring, end, (1 - startFactor) * moveDuration)
        .Eased(Ease::Linear)
        .OnComplete([&ring] { ring.Destroy(); })
        .Play();
}

}  // namespace Ombrel::Tuppet
