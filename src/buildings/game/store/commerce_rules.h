// The rules by which the store fills its slots. Its settings list them by their keys.
#pragma once

#include "buildings/game/store/commerce_offers.h"

namespace Ombrel::Kit {
class Container;
class Random;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

struct BaseCommerceRuleScheme {
    virtual ~BaseCommerceRuleScheme() = default;

    float Weight = 0;
};
RECORD(BaseCommerceRuleScheme, Weight)

/// A rule serves all stores; its settings belong to each of them.
class ICommerceRule {
public:
    virtual ~ICommerceRule() = default;

    virtual std::string Key() const = 0;
    /// At most `count`. `offered` has the ids of what is on sale already, and `scheme` comes from `ParseScheme`.
    virtual ItemPairs GetOffers(const std::vector<std::string>& offered, int count,
                                const BaseCommerceRuleScheme& scheme) = 0;
    virtual std::shared_ptr<BaseCommerceRuleScheme> ParseScheme(const Value& settings) const = 0;
};

void InstallCommerceRules(Container& container);

/// The rules of one store with their settings, in the order in which they fill the slots.
class CommerceRules {
public:
    using Offers = SharedList<CommerceOfferScheme>;

    /// A key that no rule has is logged and passed over.
    void PrepareRuleSchemes(const OrderedMap<std::string, Value>& rules);

    /// Each rule in turn fills the list up to its share of `slots`, by its weight among the rules that are left. So
    /// what one cannot deliver falls to the later ones, and the list is short only if the last falls short too.
    Offers GetOffersList(int slots) const;
    /// Makes that many of them, drawn by lot, offers for an advert.
    void SetAdSlots(Offers& offers, int count) const;
    /// From the first rule that has one; says whether any had.
    bool AddOneOffer(Offers& offers) const;

private:
    struct Entry {
        ICommerceRule* Rule;
        std::shared_ptr<BaseCommerceRuleScheme> Scheme;

        /// Says how many it has added.
        int AddTo(Offers& offers, int count) const;
    };

    std::vector<Entry> _entries;
    Inject<Container> _container;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
