#pragma once

#include "kit/base/tasks/completion.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "platform/engine/system_overlay.h"

namespace Ombrel::Tuppet {

/// One house advert. It counts down, and can be closed at any time, though before its end without the reward.
class HouseAdView : public SystemOverlay {
public:
    /// Tells, once it is closed, whether it was watched to its end.
    Completion<bool> Play(bool isRewarded);

    void Close();

private:
    void OnBackKey() override { Close(); }
    Task<> CountDown(bool isRewarded);

    int _seconds = 8;
    Ref<Label> _secondsLeft;
    Ref<ProgressBar> _progress;
    Ref<SceneObject> _whileRunning;
    Ref<SceneObject> _rewardHint;
    Ref<SceneObject> _rewardEarned;

    bool _isWatched = false;
    Completion<bool> _closed;

    RECORD_FRIEND(HouseAdView);
};
RECORD(HouseAdView, _seconds, _secondsLeft, _progress, _whileRunning, _rewardHint, _rewardEarned)

}  // namespace Ombrel::Tuppet
