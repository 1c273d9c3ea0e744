#pragma once

namespace Ombrel::Engine {

/// The player's level, for what unlocks with it.
class ILevelAvailable {
public:
    virtual ~ILevelAvailable() = default;

    virtual int Level() const = 0;
    bool IsAvailableLevel(int requestLvl) const { return Level() >= requestLvl; }
};

}  // namespace Ombrel::Engine
