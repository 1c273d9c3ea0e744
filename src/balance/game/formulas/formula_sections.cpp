/*
 * Defines the section that the speed-up cost model hands to its base, with the key its table is
 * found under.
 */
#include "balance/game/formulas/speed_up_cost_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<SpeedUpCostPublicScheme> SpeedUpCostSection{"speedupcost", SectionPlace::BareConfig};

}  // namespace Ombrel::Tuppet
