/*
 * Ties each unit table to the section name and C++ type under which it is looked up in a public
 * document; the units model reads two of the three.
 */
#include "balance/game/units/unit_balance_config.h"
#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "balance/game/units/units_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<UnitsBalancePublicScheme> UnitsBalanceSection{"unitbalance", SectionPlace::Config};
constinit const Section<UnitCountByCitizenScheme> UnitCountByCitizenSection{"unitcountbycitizen", SectionPlace::Config};
constinit const Section<UnitsPublicScheme> UnitsSection{"units"};

}  // namespace Ombrel::Tuppet
