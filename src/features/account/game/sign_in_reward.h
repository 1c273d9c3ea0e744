#pragma once

#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class BasePlayerModel;
class ConstantsPublicModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Banknotes for the first sign-in to the social network, wherever in the game it happens.
class SignInReward {
public:
    int Amount() const;
    bool IsPaid() const;
    /// Once for each player. The tag names the window that has asked for the sign-in.
    void Pay(const std::string& tag);

private:
    Inject<SignalBus> _signals;
    Inject<BasePlayerModel> _player;
    Inject<ConstantsPublicModel> _constants;
};

}  // namespace Ombrel::Tuppet
