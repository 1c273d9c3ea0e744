/*
 * Fills a store with offers by means of weighted rules. InstallCommerceRules binds the rules to
 * the container, PrepareRuleSchemes pairs those named in the settings with their parsed schemes,
 * and GetOffersList walks these pairs in order. Each rule sees what is on offer already and may
 * return less than it was asked for, which leaves more to the later ones. A rule gets its scheme
 * back through the base type, so an entry must keep a rule together with the scheme that this same
 * rule parsed.
 */
#include "buildings/game/store/commerce_rules.h"

#include "balance/engine/rewards/random_item_receipt_public_scheme.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/citizens/citizens_manager.h"
#include "kit/base/numbers.h"
#include "kit/base/random.h"
#include "kit/base/wiring/container.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

struct RandomTierCommerceRuleScheme : BaseCommerceRuleScheme {
    // Caps the count that the multiplier yields.
    int ItemsMaxCount = 0;
    /// An offer has up to so many items for each field that the town may have.
    float ItemsCountMultiplier = 0;
};
RECORD_DERIVED(RandomTierCommerceRuleScheme, BaseCommerceRuleScheme, ItemsMaxCount, ItemsCountMultiplier)

struct OrdersCommerceRuleScheme : BaseCommerceRuleScheme {
    /// The share of the orders that lack something which get an offer.
    float OrdersCoverProportion = 1;
    std::string OrdersType;
};
RECORD_DERIVED(OrdersCommerceRuleScheme, BaseCommerceRuleScheme, OrdersCoverProportion, OrdersType)

struct DefaultOfferCommerceRuleScheme : BaseCommerceRuleScheme {
    /// As "4-8:wheat/3:corn".
    std::string Material;
    // Derived from Material and therefore not listed in the record below.
    RandomItemReceiptPublicScheme RandomItem;

    // Parses once, so that drawing needn't read the text again. An empty Material leaves
    // RandomItem as it was constructed.
    void AfterReading() {
        if (!Material.empty()) RandomItem = RandomItemReceiptPublicScheme::Parse(Material);
    }
};
RECORD_DERIVED(DefaultOfferCommerceRuleScheme, BaseCommerceRuleScheme, Material)

namespace {

using Ids = std::vector<std::string>;

bool Has(const Ids& ids, const std::string& id) { return std::ranges::find(ids, id) != ids.end(); }

// Stands between the untyped interface and a rule with its own kind of scheme, so that Draw gets
// the right type and a positive count.
template <class Scheme>
class TypedCommerceRule : public ICommerceRule {
public:
    ItemPairs GetOffers(const Ids& offered, int count, const BaseCommerceRuleScheme& scheme) final {
        // The count can be zero or negative when earlier rules have already passed this one's
        // share. The cast throws std::bad_cast for a scheme of another rule.
        return count > 0 ? Draw(offered, count, dynamic_cast<const Scheme&>(scheme)) : ItemPairs{};
    }
    std::shared_ptr<BaseCommerceRuleScheme> ParseScheme(const Value& settings) const final {
        return std::make_shared<Scheme>(FromValue<Scheme>(settings, Key()));
    }

private:
    virtual ItemPairs Draw(const Ids& offered, int count, const Scheme& scheme) = 0;
};

/// Goods of one tier. One comes twice only when all have come once.
class BaseRandomTierCommerceRule : public TypedCommerceRule<RandomTierCommerceRuleScheme> {
public:
    // Tier 2 answers to "RandomTier2Rule", and the settings must use just that spelling.
    std::string Key() const final { return Format("RandomTier{0}Rule", Tier()); }

private:
    virtual int Tier() const = 0;

    // Shuffles the candidates and deals them in turn, then draws at random. With 3 candidates and
    // 5 offers, the first three are all different and the last two repeat any of them. Without
    // candidates the list is empty, and the slots fall to later rules.
    ItemPairs Draw(const Ids& offered, int count, const RandomTierCommerceRuleScheme& scheme) final {
        Ids candidates;
        for (const auto& [id, item] : _items->Content())
            if (IsCandidate(item) && !Has(offered, item.Id())) candidates.push_back(item.Id());
        _random->Shuffle(candidates);

        ItemPairs offers;
        const int kinds = static_cast<int>(candidates.size());
        for (int offer = 0; offer < count && kinds > 0; ++offer) {
            const std::string& id = candidates[offer < kinds ? offer : _random->Range(0, kinds)];
            // The upper end of the range is exclusive, as the index above relies on too, hence the
            // + 1: a GetCount of 4 gives 1 to 4 items.
            offers.emplace_back(id, _random->Range(1, GetCount(scheme) + 1));
        }
        return offers;
    }

    bool IsCandidate(const ItemPublicScheme& item) const {
        using enum ItemType;
        // Items of other types are not offered by these rules, whatever their tier.
        constexpr std::array Types{Plant, Craft, Exotic, Yard, Resources};
        return item.Config.Tier == Tier() && item.Config.Level <= _player->Level() && item.IsBuyable &&
               !item.Id().empty() && std::ranges::find(Types, item.Type) != Types.end();
    }

    // With a multiplier of 0.25 and a cap of 10, a limit of 12 fields gives 3 and one of 60 gives
    // 10, not 15. Anything below 1 becomes 1, so that small towns get offers too.
    int GetCount(const RandomTierCommerceRuleScheme& scheme) const {
        // The limit for the present number of citizens, not the fields that have been built.
        const int fields = _unitCounts->GetUnitMaxCount("field", _citizens->Citizens());
        const float bound = static_cast<float>(fields) * scheme.ItemsCountMultiplier;
        return bound < 1 ? 1 : RoundEven(std::min(bound, static_cast<float>(scheme.ItemsMaxCount)));
    }

    Inject<ItemsPublicModel> _items;
    Inject<PlayerModel> _player;
    Inject<UnitCountByCitizenPublicModel> _unitCounts;
    Inject<CitizensManager> _citizens;
    Inject<Random> _random;
};

// A type of its own for each tier lets the container bind them side by side.
template <int Number>
class RandomTierCommerceRule : public BaseRandomTierCommerceRule {
    int Tier() const override { return Number; }
};

/// The first thing that each open order lacks, in the whole count that it asks for.
class OrdersCommerceRule : public TypedCommerceRule<OrdersCommerceRuleScheme> {
    // Goes through all open orders before cutting the list, because the share is taken of
    // everything that could be offered. Orders that lack wheat, wheat and corn yield wheat and
    // corn.
    ItemPairs Draw(const Ids& offered, int count, const OrdersCommerceRuleScheme& scheme) final {
        Ids taken = offered;
        ItemPairs offers;
        for (const auto& order : _orders->GetOpenedOrders(scheme.OrdersType)) {
            const auto lacking = std::ranges::find_if(
                order->Required, [this](const ItemPair& item) { return !_stock->HasItem(item.first, item.second); });
            // Only the first lacking item is looked at. If that is on offer already, the order
            // adds nothing, even if it lacks more.
            if (lacking == order->Required.end() || Has(taken, lacking->first)) continue;
            taken.push_back(lacking->first);
            offers.push_back(*std::ranges::find(order->Required, lacking->first, &ItemPair::first));
        }
        // With 4 offers, a proportion of 0.5 and a count of 3, two remain, those of the earliest
        // orders. The clamp keeps a proportion above 1 from padding the list with empty offers,
        // and a negative one from reaching resize.
        const int covered = RoundEven(scheme.OrdersCoverProportion * static_cast<float>(offers.size()));
        offers.resize(std::clamp(std::min(count, covered), 0, static_cast<int>(offers.size())));
        return offers;
    }

    Inject<IOrderManager> _orders;
    Inject<IStockModel> _stock;
};

// Differs from the next class only in its key. Which orders it reads is up to the OrdersType in
// its settings, and separate keys let the settings hold both.
class MarketOrdersCommerceRule : public OrdersCommerceRule {
    std::string Key() const override { return "MarketOrdersRule"; }
};

class DeliveryOrdersCommerceRule : public OrdersCommerceRule {
    std::string Key() const override { return "DeliveryOrdersRule"; }
};

/// Fills whatever is left, also with what is on sale already.
class DefaultOfferCommerceRule : public TypedCommerceRule<DefaultOfferCommerceRuleScheme> {
    std::string Key() const override { return "DefaultOfferRule"; }

    // The ids on offer are ignored, so this rule can repeat them. A draw that yields no item is
    // not made up for, and the result may be shorter than the count.
    ItemPairs Draw(const Ids&, int count, const DefaultOfferCommerceRuleScheme& scheme) override {
        ItemPairs offers;
        for (; count > 0; --count)
            if (const auto item = scheme.RandomItem.GenerateItem(*_random)) offers.push_back(*item);
        return offers;
    }

    Inject<Random> _random;
};

template <class... Rules>
void BindRules(Container& container) {
    (container.Bind<Rules>().template As<ICommerceRule>(), ...);
}

}  // namespace

// A new rule has to be added to this list, or PrepareRuleSchemes will report its key as unknown.
void InstallCommerceRules(Container& container) {
    BindRules<RandomTierCommerceRule<0>, RandomTierCommerceRule<1>, RandomTierCommerceRule<2>,
              RandomTierCommerceRule<3>, RandomTierCommerceRule<4>, MarketOrdersCommerceRule,
              DeliveryOrdersCommerceRule, DefaultOfferCommerceRule>(container);
}

// Replaces the earlier entries. The order of the settings matters: it decides which rule draws
// first in GetOffersList and AddOneOffer.
void CommerceRules::PrepareRuleSchemes(const OrderedMap<std::string, Value>& rules) {
    _entries.clear();
    const auto bound = _container->All<ICommerceRule>();
    for (const auto& [key, settings] : rules) {
        const auto rule = std::ranges::find(bound, key, [](const ICommerceRule& one) { return one.Key(); });
        // An unknown rule gets no entry, so its weight doesn't count either and the others share
        // all the slots.
        if (rule == bound.end())
            Log::Error("The store's settings name the unknown rule \"{0}\"", key);
        else
            _entries.push_back({&rule->get(), rule->get().ParseScheme(settings)});
    }
}

int CommerceRules::Entry::AddTo(Offers& offers, int count) const {
    // Built anew for each call, so that a rule also sees what the rules before it have just added.
    // Sold offers count as well.
    Ids offered;
    for (const auto& offer : offers) offered.push_back(offer->MaterialId);
    const ItemPairs drawn = Rule->GetOffers(offered, count, *Scheme);
    for (const auto& [id, amount] : drawn)
        offers.push_back(std::make_shared<CommerceOfferScheme>(CommerceOfferScheme{id, amount}));
    // What was really drawn, which may be less than the count.
    return static_cast<int>(drawn.size());
}

// A share is the total to be reached after a rule, measured against the weight still left. With 6
// slots and weights 1 and 2, the first rule aims at 2 and the second at 6, so it draws 4, or 5 if
// the first found only one. If all weights are 0, the first rule is asked for everything.
CommerceRules::Offers CommerceRules::GetOffersList(int slots) const {
    float weightLeft = 0;
    for (const Entry& entry : _entries) weightLeft += entry.Scheme->Weight;

    Offers offers;
    int collected = 0;
    for (const Entry& entry : _entries) {
        const float weight = entry.Scheme->Weight;
        // Weights with fractions leave a remainder in place of 0, which must not rob the last rules of their turn.
        const int share = weightLeft > 1e-4f ? RoundEven(weight * static_cast<float>(slots) / weightLeft) : slots;
        collected += entry.AddTo(offers, std::min(share, slots) - collected);
        if (collected >= slots) break;
        weightLeft -= weight;
    }
    // Until here the offers stand in the order of the rules.
    _random->Shuffle(offers);
    return offers;
}

void CommerceRules::SetAdSlots(Offers& offers, int count) const {
    // Copies the pointers, not the offers: the marks reach the caller's offers while their order
    // stays. A count beyond the list marks them all, and marks set earlier remain.
    Offers drawn = offers;
    _random->Shuffle(drawn);
    for (int offer = 0; offer < count && offer < std::ssize(drawn); ++offer) drawn[offer]->IsAdvertising = true;
}

bool CommerceRules::AddOneOffer(Offers& offers) const {
    // Stops at the first rule that yields something, so here the order counts and the weights
    // don't. False means that no rule had anything, and the list is unchanged.
    return std::ranges::any_of(_entries, [&](const Entry& entry) { return entry.AddTo(offers, 1) > 0; });
}

}  // namespace Ombrel::Tuppet
