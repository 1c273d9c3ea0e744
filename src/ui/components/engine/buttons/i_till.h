#pragma once

#include "core/engine/signals/values/hud_state.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// What the player pays for. A lambda alone is a deed that is always possible.
struct Deed {
    std::function<void()> Do;
    /// Asked again after each detour, such as the one through the bank.
    std::function<bool()> IsPossible;

    Deed() = default;
    template <std::invocable F>
    Deed(F action) : Do(std::move(action)) {}
    Deed(std::function<void()> action, std::function<bool()> isPossible)
        : Do(std::move(action)), IsPossible(std::move(isPossible)) {}

    bool IsStillPossible() const { return !IsPossible || IsPossible(); }
};

/// How missing goods are offered.
struct GoodsOffer {
    std::string TitleKey = "buy";
    /// Sells what is missing and nothing else, and goes on only after a press on its button.
    bool ListsOnlyMissing = false;
    /// A ticket that can pay instead.
    std::string TicketKey = {};
    std::function<void()> OnTicket = {};
    /// In place of leading to where the item is made.
    std::function<void(const std::string& itemId)> OnSearch = {};
};

/// The one place where the player pays. Who has too little is led to the bank, or to the dialog that sells the missing
/// goods.
///
/// Whoever does the deed asks here, before all else: `if (!_till->Take({price}, Tag)) return false;`. A button that
/// shows the price, a `BaseViewContentButton`, takes nothing.
class ITill {
public:
    virtual ~ITill() = default;

    /// Takes the price, with its sound, or takes nothing. Once missing goods are bought, `goOn` is done.
    [[nodiscard]] virtual bool Take(const ItemPairs& price, const std::string& tag, const Deed& goOn = {},
                                    const GoodsOffer& offer = {.TitleKey = "required", .ListsOnlyMissing = true}) = 0;

    /// Does the deed of a button that shows this price. A deed that would take another amount of that item takes
    /// nothing; what it asked for is returned, to be shown.
    virtual std::optional<ItemPair> DoAtPrice(const ItemPair& shown, const std::function<void()>& deed) = 0;

    /// The same question without the taking, for a deed that takes its price later.
    [[nodiscard]] virtual bool CanPay(const ItemPairs& price, const Deed& goOn = {}, const GoodsOffer& offer = {}) = 0;

    /// Where the HUD counts that item; `None` for one that has no counter there.
    virtual HudGroup CounterOf(std::string_view itemId) const = 0;
};

}  // namespace Ombrel::Engine
