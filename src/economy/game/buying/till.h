#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

class Till : public ITill {
public:
    [[nodiscard]] bool Take(const ItemPairs& price, const std::string& tag, const Deed& goOn,
                            const GoodsOffer& offer) override;
    std::optional<ItemPair> DoAtPrice(const ItemPair& shown, const std::function<void()>& deed) override;
    [[nodiscard]] bool CanPay(const ItemPairs& price, const Deed& goOn = {}, const GoodsOffer& offer = {}) override;

    HudGroup CounterOf(std::string_view itemId) const override;

    /// Says that the soft or the hard currency is short, and offers its page of the bank.
    void LeadToBank(std::string_view currency);

private:
    /// What the pressed button shows, until its price is taken, and what the deed asked for instead.
    struct Promise {
        ItemPair Shown;
        std::optional<ItemPair> Asked;
    };

    bool BreaksPromise(const ItemPairs& price);
    void OfferGoods(const ItemPairs& required, const Deed& goOn, const GoodsOffer& offer);

    Promise* _promise = nullptr;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
};

}  // namespace Ombrel::Tuppet
