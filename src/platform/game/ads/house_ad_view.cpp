#include "platform/game/ads/house_ad_view.h"

#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(HouseAdView, Close)

Completion<bool> HouseAdView::Play(bool isRewarded) {
    Tasks().Start(CountDown(isRewarded));
    return _closed;
}

// It goes by frames, so time in which the game was minimised does not count as watched.
Task<> HouseAdView::CountDown(bool isRewarded) {
    _rewardHint->SetActive(isRewarded);
    for (float watched = 0; watched < _seconds; watched += FrameLoop::Current().RealDeltaTime()) {
        _secondsLeft->SetText(std::to_string(CeilToInt(_seconds - watched)));
        _progress->SetShare(watched / _seconds);
        co_await NextFrame();
    }
    _isWatched = true;
    _whileRunning->SetActive(false);
    _rewardEarned->SetActive(isRewarded);
}

void HouseAdView::Close() {
    Object().Destroy();
    _closed.Set(_isWatched);
}

}  // namespace Ombrel::Tuppet
