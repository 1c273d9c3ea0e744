// How a reward is shown; see `RewardSignal`.
#pragma once

#include <functional>
#include <string>

#include "kit/base/geometry.h"

namespace Ombrel::Engine {

struct RewardViewParams {
    std::string ViewType;
    Vec2 Position;
    /// Each entry flies as several icons.
    bool ByPiece = false;
    std::function<void()> OnComplete;
};

struct ChestRewardParam {
    enum class SkinNameType { case1, case2, case3, case4, case5 };
    enum class BackgroundWindow { DefaultBlur, Fader };

    /// Offers to double the reward for an advertisement.
    bool IsShowAds = false;
    SkinNameType SkinName = SkinNameType::case1;
    BackgroundWindow BackgroundWindowType = BackgroundWindow::DefaultBlur;
    /// For a reward that comes by itself: what it is for. The chest then waits for its turn on the screen.
    std::string TitleKey = {};
};

struct MaterialRewardParam {
    float StartFlyScale = 0;
    bool AutoGetReward = false;
};

/// For a reward that comes by itself. It waits for its turn on the screen.
struct MaterialTitleRewardParam {
    std::string TitleKey;
};

}  // namespace Ombrel::Engine
