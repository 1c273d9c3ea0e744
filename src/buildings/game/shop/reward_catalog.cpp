/*
 * Tells the reward code which rewards are units, creates them, and names what is given in place of
 * one the player has enough of. It holds no state and asks the catalogue, the town, the shop, the
 * storage and the museum. An id without a catalogue entry is neither a design nor a keepsake.
 */
#include "buildings/game/shop/reward_catalog.h"

#include "balance/game/units/units_public_model.h"
#include "buildings/game/museum/museum_collection_service.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/signals/alert_signals.h"
#include "core/game/currency_name.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Tuppet {

bool RewardCatalog::IsUnit(std::string_view id) const { return _units->ExistsUnit(id); }

std::shared_ptr<UnitScheme> RewardCatalog::MakeUnit(const std::string& id) {
    return _town->Create(id, _shop->GetUnitInstance(id));
}

bool RewardCatalog::IsDesign(const std::string& id) const {
    const UnitPublicScheme* unit = _units->GetUnitPublicSchemeFromUnitId(id);
    return unit && unit->Type == UnitType::Skin;
}

bool RewardCatalog::IsKeepsake(const std::string& id) const {
    const UnitPublicScheme* unit = _units->GetUnitPublicSchemeFromUnitId(id);
    return unit && unit->CanPutOnStock && !unit->IsItSell;
}

// An empty result means that the reward itself is given.
std::optional<ItemPair> RewardCatalog::InPlaceOf(const std::string& id) const {
    constexpr int BanknotesForADesign = 15;
    constexpr int MostKeepsakes = 2;
    if (IsDesign(id) && _storage->ExistsId(id)) return ItemPair(CurrencyName::Hard, BanknotesForADesign);
    if (!IsKeepsake(id)) return std::nullopt;

    // The first two are given. With two owned, the next turns into its selling price.
    if (_town->CountOwned(id) < MostKeepsakes) return std::nullopt;
    const ItemPair worth = _shop->GetUnitSellCost(id, 1, 0);
    // A keepsake worth nothing is still given, rather than swapped for nothing.
    return worth.second > 0 ? std::optional(worth) : std::nullopt;
}

void RewardCatalog::ExchangeFound(ItemPairs& reward) {
    // Without a museum service the reward stays unchanged.
    if (MuseumCollectionService* museum = _museum.TryGet()) museum->ExchangeFound(reward);
}

void RewardCatalog::MarkAsNew(const std::string& id) {
    if (IsDesign(id)) _signals->Fire(RegisterAlertSignal({id, "free"}));
}

}  // namespace Ombrel::Tuppet
