#pragma once

#include "economy/engine/rewards/drawn_prize.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class ConstantsPublicModel;
class IWindowManager;
class ScreenOwner;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Banknotes for the first sign-in to the social network, wherever in the game it happens. It pays by itself, once for
/// each player; windows only say what there is to win. A sign-in whose town a crash has brought back from before is
/// paid at the next start, when the device signs in again.
class SignInReward {
public:
    SignInReward();

    int Amount() const;
    bool IsPaid() const;

private:
    void Pay();
    Task<> ShowAsync();

    Inject<SignalBus> _signals;
    Inject<BasePlayerModel> _player;
    Inject<ConstantsPublicModel> _constants;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    DrawnPrize _prize;
    Subscription _signIns;
    TaskScope _showing;
};

}  // namespace Ombrel::Tuppet
