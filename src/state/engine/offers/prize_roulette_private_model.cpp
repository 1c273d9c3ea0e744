/*
 * Keeps the board of each prize roulette: which prizes are won and how the prizes lie. The
 * record's own methods change only the record; the model looks it up by action id, applies the
 * change and then marks the `Actions` key. A record must first be made by `TryCreateAndAddAction`,
 * since the setters here do not create one.
 */
#include "state/engine/offers/prize_roulette_private_model.h"

namespace Ombrel::Engine {

namespace {

std::string JoinNumbers(const std::vector<int>& numbers) {
    std::vector<std::string> texts;
    for (const int number : numbers) texts.push_back(std::to_string(number));
    return Join(texts, ",");
}

}  // namespace

void PrizeRoulettePrivateScheme::AddCompletedPrize(int prizeId) {
    if (!IsPrizeCompleted(prizeId)) CompletedPrizeIds.push_back(prizeId);
}

std::string PrizeRoulettePrivateScheme::ToText() const {
    // Lists the ids and not their number: after prizes 4 and 7 the text has "4,7", and "0" when
    // nothing is won.
    const std::string won = CompletedPrizeIds.empty() ? "0" : JoinNumbers(CompletedPrizeIds);
    const std::string order = PrizesPlacementOrder ? JoinNumbers(*PrizesPlacementOrder) : "";
    return Format("{{Id: {0}, CompletedPrizes count: {1}, PrizesPlacementOrder: {2}}}", Id, won, order);
}

PrizeRoulettePrivateModel::Action PrizeRoulettePrivateModel::TryCreateAndAddAction(std::string_view actionId) {
    if (HasAction(actionId)) return nullptr;

    const Action action = Data().Actions.GetOrAdd(actionId);
    SetKeyDirty(&Scheme::Actions);
    return action;
}

bool PrizeRoulettePrivateModel::IsPrizeCompleted(std::string_view actionId, int prizeId) const {
    const Action action = Find(actionId);
    return action && action->IsPrizeCompleted(prizeId);
}

void PrizeRoulettePrivateModel::AddCompletedPrize(std::string_view actionId, int prizeId) {
    const Action action = Find(actionId);
    if (!action) return;

    // A prize that was won before leaves the list alone, but the key is marked all the same.
    action->AddCompletedPrize(prizeId);
    SetKeyDirty(&Scheme::Actions);
}

std::optional<std::vector<int>> PrizeRoulettePrivateModel::GetPlacementOrder(std::string_view actionId) const {
    const Action action = Find(actionId);
    // Gives none both for an unknown roulette and for one not yet laid out.
    return action ? action->PrizesPlacementOrder : std::nullopt;
}

void PrizeRoulettePrivateModel::SetPlacementOrder(std::string_view actionId, std::vector<int> order) {
    const Action action = Find(actionId);
    if (!action) return;

    action->PrizesPlacementOrder = std::move(order);
    SetKeyDirty(&Scheme::Actions);
}

void PrizeRoulettePrivateModel::Delete(std::string_view actionId) {
    if (Data().Actions.Remove(actionId)) SetKeyDirty(&Scheme::Actions);
}

}  // namespace Ombrel::Engine
