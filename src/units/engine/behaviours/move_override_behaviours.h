// States in which a unit may be moved, or may not, whatever its entry in the balance says.
#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class AllowMoveUnitBehaviour : public BaseUnitBehaviour {
protected:
    void Init() override;
    void Release() override;
};

class BlockMoveUnitBehaviour : public BaseUnitBehaviour {
protected:
    void Init() override;
    void Release() override;
};

}  // namespace Ombrel::Engine
