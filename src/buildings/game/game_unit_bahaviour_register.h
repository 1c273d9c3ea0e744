#pragma once

#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

/// The behaviour keys that this game's balance and saves use besides the engine's. Each class takes its own with
/// `UNIT_BEHAVIOUR`; a key that none has taken is passed over, and what is saved under it is kept.
class GameUnitBahaviourRegister : public IUnitBehaviourRegister {
public:
    int Weight() const override { return 1; }
    std::vector<std::string> ReservedKeys() const override;
};

}  // namespace Ombrel::Tuppet
