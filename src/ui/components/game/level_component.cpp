/*
 * Fills the level display. The player's level picks the balance row whose Exp is the target, and
 * the stock supplies the experience counted against it.
 */
#include "ui/components/game/level_component.h"

#include "balance/game/progress/levels_balance_public_model.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

COMPONENT(LevelComponent)

void LevelComponent::Draw() {
    const int gathered = _stock->Count(CurrencyName::Experience);
    const int needed = _levels->GetBalanceByLevel(_player->Level()).Exp;
    _levelText->SetText(std::to_string(_player->Level()));
    _xpText->SetText(ConvertToCashForm(gathered) + "/" + ConvertToCashForm(needed));
    // The cast comes before the division because both counts are ints: 50 of 200 must give 0.25,
    // not 0.
    _xpProgress->SetShare(static_cast<float>(gathered) / static_cast<float>(needed));
}

}  // namespace Ombrel::Tuppet
