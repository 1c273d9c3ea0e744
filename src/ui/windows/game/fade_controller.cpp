/*
 * Fades a coloured copy of a template image in and out as the signals ask. Close requests queue in
 * `_fades`, and one task, `RunFades`, takes them in order. An open request completes the earliest
 * fade not yet asked to open, which lets that task go on to uncover.
 */
#include "ui/windows/game/fade_controller.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(FadeController)

void FadeController::OnCreate() {
    Keep(_signals->On<CloseFadeSignal>([this](auto& signal) { OnCloseFade(signal); }));
    Keep(_signals->On<OpenFadeSignal>([this](auto& signal) { OnOpenFade(signal); }));
}

void FadeController::OnCloseFade(const CloseFadeSignal& signal) {
    _fades.push_back({signal});
    // A fade stays queued until it is uncovered, so a size above 1 means that the task is running
    // and its loop will reach the new request.
    if (_fades.size() == 1) Tasks().Start(RunFades());
}

void FadeController::OnOpenFade(const OpenFadeSignal& signal) {
    // With two fades queued and the first already asked to open, this marks the second, which may
    // not have begun to cover.
    for (const Fade& fade : _fades)
        if (!fade.IsAskedToOpen.IsDone()) return fade.IsAskedToOpen.Set();

    // There is nothing to uncover.
    _signals->Fire(FadingPartFinished{signal.TemplateName});
}

Task<> FadeController::RunFades() {
    // Requests may arrive during the waits. `push_back` on a deque leaves references to its
    // elements valid, so the front can be awaited meanwhile.
    for (; !_fades.empty(); _fades.pop_front()) {
        ChangeColorToClosed(_fades.front().Request);
        co_await Cover();
        co_await _fades.front().IsAskedToOpen;
        co_await Uncover();
    }
}

Task<> FadeController::Cover() {
    Log::Message("started fading");
    if (!_spawnedTemplate) _spawnedTemplate = CopyOf(_fadeTemplate->Object(), Object()).Get<Image>();
    _spawnedTemplate->Object().SetActive(true);
    co_await ChangeColorTo(_params.FadingColor.WithAlpha(1));
    co_await Delay(_params.FadingDelay);
    _signals->FireGuarded(FadingPartFinished{_params.TemplateName});
    Log::Message("waited for the {0} seconds fading delay", _params.FadingDelay);
}

Task<> FadeController::Uncover() {
    co_await ChangeColorTo(_fadeTemplate->GetColor());
    _spawnedTemplate->Object().SetActive(false);
    _signals->FireGuarded(FadingPartFinished{_params.TemplateName});
}

Task<> FadeController::ChangeColorTo(Color color) {
    co_await TweenOf(*_spawnedTemplate, &Image::GetColor, &Image::SetColor, color, _params.FadingDuration).Play();
}

}  // namespace Ombrel::Tuppet
