#pragma once

#include "economy/engine/levels/base_level_manager.h"
#include "kit/base/geometry.h"

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;

/// Experience is the item "xp" of the warehouse, and the balance says how much it takes to leave each level.
class LevelManager : public BaseLevelManager {
public:
    /// The level's reward flies from that place.
    void ConfirmLevelUp(Vec2 place);
    bool IsNeedLevelUp() const override;

protected:
    std::string OpenWindowLevelUp() override;
    void TakeExperience() override;

private:
    int Threshold() const;

    Inject<LevelsBalancePublicModel> _levels;
};

}  // namespace Ombrel::Tuppet
