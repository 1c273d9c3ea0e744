/*
 * Moves a line of the depot between its modes, at once or with animation. _nextMode is the mode
 * asked for last, and _mode is the one that is shown or being played. SetMode either settles
 * everything through UpdateMode or starts PlayAsync, which plays passages until the two modes
 * agree. Steps of the loader's tween also lay out the boxes, and steps of the truck's tween carry
 * its back part along. Init must come before placing, because it stores the home positions.
 */
#include "features/trade/game/depot/depot_line_animation_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "features/trade/game/vehicle_line_views.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

using Mode = DepotLineAnimationController::Mode;

void SetX(SceneObject& object, float x) { object.SetLocalPosition({x, object.LocalPosition().Y}); }

// The listener is taken by value, so it can clear or replace its own field while it runs. An unset
// one is skipped.
void Report(std::function<void()> listener) {
    if (listener) listener();
}

}  // namespace

COMPONENT(TruckAnimationController)
COMPONENT(LoaderAnimationController)
COMPONENT(DepotLineAnimationController)

void TruckAnimationController::SetEngine(bool isOn) {
    shaker->SetEnabled(isOn);
    smoke->SetActive(isOn);
}

void DepotLineAnimationController::Init(bool isAvailableByLevel) {
    _isAvailableByLevel = isAvailableByLevel;
    // The level flag is renewed on each call, but the home positions are read once. A later
    // reading could catch the loader or truck in the middle of a move.
    if (std::exchange(_isInited, true)) return;
    _initY = Object().LocalPosition().Y;
    _loaderInitX = loader->Object().LocalPosition().X;
    _truckInitX = truck->Object().LocalPosition().X;
}

void DepotLineAnimationController::OnDisable() {
    // The line settles in the mode asked for last, so a passage that was cut short does not leave
    // the truck or the boxes halfway.
    if (_isInited) SetMode(_nextMode, false);
    OnHideBoxes = nullptr;
}

void DepotLineAnimationController::Show(int order) {
    _showTween.Kill();
    _showTween = SlideLineIn(Object(), _initY, order);
}

// ---- Where things stand

void DepotLineAnimationController::SetBoxesCount(int count) {
    // At least one box stays in use: a count of 0 becomes 1, and a count above the number of boxes
    // becomes that number.
    _boxesCount = std::clamp(count, 1, static_cast<int>(boxes.size()));
    for (int box = 0; box < std::ssize(boxes); ++box) boxes[box]->Object().SetActive(box < _boxesCount);
    LayOutBoxes();
}

// They keep the spacing of a full row around its middle, until the loader reaches them.
void DepotLineAnimationController::LayOutBoxes() {
    const float width = boxesRightX - boxesLeftX;
    // With edges at 0 and 400 and five boxes the step is 100. Three boxes in use then start at 100
    // and stand at 100, 200 and 300. A single box would divide by zero, so its step is 0.
    const float step = boxes.size() > 1 ? width / static_cast<float>(boxes.size() - 1) : 0;
    const float start = boxesLeftX + (width - step * static_cast<float>(_boxesCount - 1)) * 0.5f;
    const float fork = loader->Object().LocalPosition().X + loaderIndent;
    for (int box = 0; box < _boxesCount; ++box) {
        const float pushed = fork + boxesWidth * static_cast<float>(boxes[box]->Index());
        // A box stays at its place until the fork's position for it is further right, and from
        // then on it moves with the loader.
        SetX(boxes[box]->Object(), std::max(start + step * static_cast<float>(box), pushed));
    }
}

void DepotLineAnimationController::PlaceLoader(float x) {
    SetX(loader->Object(), x);
    LayOutBoxes();
}

void DepotLineAnimationController::PlaceTruck(float x) {
    SetX(truck->Object(), x);
    truckBack->SetLocalPosition(truck->Object().LocalPosition());
}

void DepotLineAnimationController::ShowTruck(bool isShown) {
    truck->Object().SetActive(isShown);
    truckBack->SetActive(isShown);
}

Tween DepotLineAnimationController::MoveLoader(float x, float seconds, Ease ease) {
    // The earlier tween is stopped first, or two of them would set the same position in turn.
    _loaderTween.Kill();
    return _loaderTween = MoveXTo(loader->Object(), x, seconds).Eased(ease).OnStep([this] { LayOutBoxes(); });
}

Tween DepotLineAnimationController::MoveTruck(float x, float seconds, Ease ease) {
    _truckTween.Kill();
    return _truckTween = MoveXTo(truck->Object(), x, seconds).Eased(ease).OnStep([this] {
        truckBack->SetLocalPosition(truck->Object().LocalPosition());
    });
}

// ---- Modes

void DepotLineAnimationController::SetMode(Mode mode, bool isAnimated) {
    _nextMode = mode;
    if (isAnimated && IsRunningOrAboutTo()) {
        // While a passage plays, only _nextMode changes, and the running loop picks it up.
        // Starting a second loop would move the same parts twice.
        if (!_isAnimationPlaying && mode != _mode) Routines().Start(PlayAsync(_mode));
        return;
    }
    // Going to a mode at once drops the running passage and its tweens before anything is placed,
    // since they would otherwise move the parts again. The flags are reset here because the
    // dropped coroutine does not reach the lines that clear them.
    Routines().Clear();
    _loaderTween.Kill();
    _truckTween.Kill();
    _isAnimationPlaying = _isLoadingTruck = false;
    _mode = mode;
    // Before Init there are no home positions to place things from, so the mode is only stored.
    if (_isInited) UpdateMode();
}

void DepotLineAnimationController::UpdateMode() {
    // A line counts as owned in every mode but Inactive and ReadyToBuy. InTravel keeps the loader
    // in the yard, while the truck and boxes are away.
    const bool isOwned = _mode != Mode::Inactive && _mode != Mode::ReadyToBuy;
    const bool isAtHome = isOwned && _mode != Mode::InTravel;
    loader->SetEngine(false);
    loader->Object().SetActive(isOwned);
    PlaceLoader(_loaderInitX + (isOwned ? 0 : loaderHiddenDelta));
    truck->SetEngine(false);
    truck->Close();
    ShowTruck(isAtHome);
    PlaceTruck(_truckInitX + (isAtHome ? 0 : truckMoveDelta));

    for (const auto& box : boxes) isAtHome ? box->Show() : box->Hide();
    buyPanel->SetShown(_mode == Mode::ReadyToBuy && _isAvailableByLevel);
    levelPanel->SetShown(_mode == Mode::ReadyToBuy && !_isAvailableByLevel);
    timerPanel->SetShown(_mode == Mode::InTravel);
}

// ---- Passages

Task<> DepotLineAnimationController::PlayAsync(Mode from) {
    _isAnimationPlaying = true;
    // The mode may change again during a passage. If InTravel and then TakeRewards are asked for
    // while one plays, the next step goes straight to TakeRewards.
    for (; from != _nextMode; from = _mode) {
        switch (_mode = _nextMode) {
            case Mode::Inactive: UpdateMode(); break;
            case Mode::ReadyToBuy: co_await ActivateAsync(); break;
            // The same mode is reached in two ways: a line just bought drives in for the first
            // time, while one that was already owned changes its boxes.
            case Mode::WaitForSend: co_await (from == Mode::ReadyToBuy ? BuyAsync() : SwitchToOrdersAsync()); break;
            case Mode::InTravel: co_await DepartAsync(); break;
            case Mode::TakeRewards: co_await ArriveAsync(); break;
        }
    }
    _isAnimationPlaying = false;
}

/// The last box pops first.
float DepotLineAnimationController::DelayOf(int box) const { return static_cast<float>(_boxesCount - 1 - box) * 0.1f; }

Task<> DepotLineAnimationController::ActivateAsync() {
    (_isAvailableByLevel ? buyPanel : levelPanel)->ShowAnimated();
    co_await Delay(0.3);
}

Task<> DepotLineAnimationController::BuyAsync() {
    levelPanel->HideAnimated();
    buyPanel->HideAnimated();
    PlaceLoader(_loaderInitX + loaderHiddenDelta);
    loader->Object().SetActive(true);
    loader->SetEngine(true);
    // This drive is not waited for, so the loader and the truck, which ArriveAsync brings in, come
    // together in 1.5 seconds each.
    MoveLoader(_loaderInitX, 1.5f, Ease::OutCubic).OnComplete([this] { loader->SetEngine(false); }).Play();
    co_await ArriveAsync();
}

Task<> DepotLineAnimationController::SwitchToOrdersAsync() {
    const Completion<> hidden;
    // The first box has the longest delay: with four boxes it starts 0.3 seconds after the last
    // one. The end of its hiding therefore stands for the whole row.
    boxes.front()->OnHideAnimationComplete = [hidden] { hidden.Set(); };
    for (int box = 0; box < std::ssize(boxes); ++box)
        box < _boxesCount ? boxes[box]->HideAnimated(DelayOf(box)) : boxes[box]->Hide();
    co_await hidden;
    boxes.front()->OnHideAnimationComplete = nullptr;

    // The listener is called while the boxes are hidden, so a change to their contents is not
    // seen. Two frames pass before they return.
    Report(OnHideBoxes);
    co_await Frames(2);
    for (int box = 0; box < _boxesCount; ++box) {
        boxes[box]->ShowAnimated(DelayOf(box));
        _sound->PlaySound(SFX::UI().Port.BoxOpenSounds);
        co_await Delay(0.1);
    }
    co_await Delay(0.5);
}

Task<> DepotLineAnimationController::DepartAsync() {
    _isLoadingTruck = true;
    co_await Delay(1);
    loader->SetEngine(true);
    truck->Open();
    Report(OnLoaderTurnOn);
    co_await Delay(0.5);
    // Each step of this move lays out the boxes again, which is how the loader pushes them to the
    // right. They are hidden once it has arrived.
    co_await MoveLoader(loaderRightX, 2, Ease::InOutQuad).Play();
    for (const auto& box : boxes) box->Hide();
    _isLoadingTruck = false;
    co_await Delay(0.2);

    // The loader drives back while the truck closes and starts its engine, so this move is not
    // waited for.
    MoveLoader(_loaderInitX, 2, Ease::InOutQuad).OnComplete([this] { loader->SetEngine(false); }).Play();
    co_await Delay(0.5);
    truck->Close();
    co_await Delay(0.5);
    truck->SetEngine(true);
    Report(OnTruckTurnOn);
    co_await Delay(0.5);

    // The tween is kept so that the timer can appear one second into the two-second drive, and the
    // end of the drive is still awaited before the truck is hidden.
    const Tween leaving = MoveTruck(_truckInitX + truckMoveDelta, 2, Ease::InCubic).Play();
    co_await Delay(1);
    timerPanel->ShowAnimated();
    co_await leaving;
    truck->SetEngine(false);
    ShowTruck(false);
}

Task<> DepotLineAnimationController::ArriveAsync() {
    timerPanel->HideAnimated();
    // The truck is put outside before it is shown, so it does not appear at its old place for a
    // moment.
    PlaceTruck(_truckInitX + truckMoveDelta);
    ShowTruck(true);
    truck->SetEngine(true);
    co_await MoveTruck(_truckInitX, 1.5f, Ease::OutCubic).Play();
    truck->SetEngine(false);
    for (int box = 0; box < _boxesCount; ++box) boxes[box]->ShowAnimated(DelayOf(box));
    co_await Delay(0.5);
}

}  // namespace Ombrel::Tuppet
