#include "buildings/engine/landmarks/base_point_of_interesting_behaviour.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

class PointOfInterestingBehaviour : public BasePointOfInterestingBehaviour {};
UNIT_BEHAVIOUR(PointOfInterestingBehaviour, "PointOfInteresting", Home)

}  // namespace Ombrel::Tuppet
