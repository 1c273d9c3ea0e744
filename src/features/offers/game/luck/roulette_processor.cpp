/*
 * Moves a selection through the prizes that are still to be won and completes the one that was
 * drawn. The outcome is known before the walk starts, so the number of steps is computed to end on
 * it, and the easing only shapes the pace. The walk, the rest and the callback run as one task,
 * which Destroy() can cut off at any point before the callback.
 */
#include "features/offers/game/luck/roulette_processor.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float WalkSeconds = 3;
constexpr float RestSeconds = 2;

}  // namespace

// Whichever branch is taken, start plus the result leaves finish as the remainder by count. With
// five places, 2 to 4 takes 2 + 10 = 12 steps, 2 to 1 takes -1 + 15 = 14, and 2 to 2 takes 15. A
// single factor of 2 would make backward walks shorter than two rounds.
int RouletteProcessor::StepsBetween(int start, int finish, int count) {
    return finish - start + (finish > start ? 2 : 3) * count;
}

void RouletteProcessor::Start(const std::vector<Ref<PrizeItem>>& items, int prizeId, const Curve& easing,
                              std::function<void()> onComplete) {
    _uncompleted.clear();
    for (const Ref<PrizeItem>& item : items) {
        // Won prizes only lose the glow of the last win, and empty places are passed over.
        if (item->IsComplete())
            item->SetGlow(false);
        else if (item->PrizeId())
            _uncompleted.push_back(item);
    }
    const auto finish = std::ranges::find(_uncompleted, prizeId, [](const auto& item) { return item->PrizeId(); });
    if (finish == _uncompleted.end()) throw std::logic_error(Format("The board has no prize {0} left", prizeId));
    _currentIndex = static_cast<int>(_uncompleted.size()) / 2;
    _tasks.Start(SpinRoulette(static_cast<int>(finish - _uncompleted.begin()), easing, std::move(onComplete)));
}

void RouletteProcessor::Select(int index) {
    // The old place is reset first, so selecting the current place again still leaves it selected.
    _uncompleted[_currentIndex]->SetState(PrizeItemStates::Normal);
    _currentIndex = index;
    _uncompleted[_currentIndex]->SetState(PrizeItemStates::Selected);
}

Task<> RouletteProcessor::SpinRoulette(int finish, Curve easing, std::function<void()> onComplete) {
    const int count = static_cast<int>(_uncompleted.size());
    // A last remaining prize has nowhere to walk from, so it goes straight to the rest below,
    // without music.
    if (count > 1) {
        _dance = _sound->PlayFanfare(SFX::UI().DiscoParty.RouletteSpin, 0.5f, 1, {.IsLoop = true, .IsMusic = true});
        const int start = _currentIndex;
        const int steps = StepsBetween(start, finish, count);
        _spin = Tween::Over(_uncompleted[finish], WalkSeconds, [=, this](float share) {
                    // Halfway through 12 steps from 2 among five places, this is (2 + 6) % 5 = 3.
                    const int index = (start + static_cast<int>(share * static_cast<float>(steps))) % count;
                    // Many frames fall within one step, and only a change of place should sound.
                    if (index == _currentIndex) return;
                    _sound->PlaySound(SFX::UI().DiscoParty.PrizeSelection);
                    Select(index);
                }).Eased(easing);
        co_await _spin.Play();
        EndDance();
    }
    Select(finish);
    co_await Delay(RestSeconds);
    _uncompleted[finish]->SetState(PrizeItemStates::Completed);
    onComplete();
}

void RouletteProcessor::Destroy() {
    _spin.Kill();
    // Drops the task as well as the tween, so that neither the completed state nor the callback
    // follows.
    _tasks.Clear();
    EndDance();
}

void RouletteProcessor::EndDance() {
    // The voice is taken out of the member, so a second call finds null and does nothing.
    if (const Ref<Voice> dance = std::exchange(_dance, nullptr)) dance->FadeOutAndStop(1);
}

}  // namespace Ombrel::Tuppet
