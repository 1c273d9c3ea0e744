#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/offers/offer_records.h"

namespace Ombrel::Engine {

/// How the roulette's window shows a prize.
enum class PrizeItemStates { Normal, Selected, Completed };

/// The player's board of one roulette. Its operations mark nothing.
struct PrizeRoulettePrivateScheme {
    int CompletedPrizesCount() const { return static_cast<int>(CompletedPrizeIds.size()); }
    bool IsPrizeCompleted(int prizeId) const { return std::ranges::count(CompletedPrizeIds, prizeId) > 0; }
    /// A prize counts once.
    void AddCompletedPrize(int prizeId);
    std::string ToText() const;

    std::string Id;
    /// Prize ids as they lie on the board; none until the window has laid them out.
    std::optional<std::vector<int>> PrizesPlacementOrder;
    /// In the order of winning.
    std::vector<int> CompletedPrizeIds;
};
RECORD(PrizeRoulettePrivateScheme, Id, PrizesPlacementOrder, CompletedPrizeIds)

struct PrizeRoulettesPrivateScheme {
    OfferRecords<PrizeRoulettePrivateScheme> Actions;
};
RECORD(PrizeRoulettesPrivateScheme, Actions)

/// The prize roulettes in which the player takes part. For a roulette without a record, changes do nothing and
/// questions are answered with no.
class PrizeRoulettePrivateModel : public BaseRuntimeModel<PrizeRoulettesPrivateScheme> {
public:
    using Action = std::shared_ptr<PrizeRoulettePrivateScheme>;

    std::string_view DataName() const override { return "prizeRoulettes"; }

    bool HasAction(std::string_view actionId) const { return Data().Actions.Contains(actionId); }
    std::vector<Action> GetActions() const { return Data().Actions.Values(); }
    int GetActionsCount() const { return static_cast<int>(Data().Actions.size()); }
    /// The new record; null when there is one already.
    Action TryCreateAndAddAction(std::string_view actionId);

    bool IsPrizeCompleted(std::string_view actionId, int prizeId) const;
    void AddCompletedPrize(std::string_view actionId, int prizeId);

    std::optional<std::vector<int>> GetPlacementOrder(std::string_view actionId) const;
    void SetPlacementOrder(std::string_view actionId, std::vector<int> order);

    void Delete(std::string_view actionId);
    void DeleteAll() { Set(&Scheme::Actions, {}); }

private:
    Action Find(std::string_view actionId) const { return Data().Actions.GetOr(actionId); }
};

}  // namespace Ombrel::Engine
