// The bridges of the mechanics that need no timers.
#pragma once

#include "platform/game/ads/base_ads_bridge.h"

namespace Ombrel::Tuppet {

/// A day has `Cycles` cycles of `Cap` adverts, with a pause after each advert and a longer one after each cycle.
class OrderAdsBridge : public BaseAdsBridge {
public:
    bool CanShowAd() override { return BaseAdsBridge::CanShowAd() && CheckCap(); }

    /// Whether the limits allow an advert. It clears the pauses that have run out.
    bool CheckCap();

protected:
    explicit OrderAdsBridge(std::string mechanicKey);

    void DebitAd() override;
};

class MarketAdsBridge : public OrderAdsBridge {
public:
    MarketAdsBridge() : OrderAdsBridge("market") {}
};

class CitizenOrderAdsBridge : public OrderAdsBridge {
public:
    CitizenOrderAdsBridge() : OrderAdsBridge("citizenOrder") {}
};

/// It has no limit of its own: its owner says when a cycle is over.
class OwnerCycledAdsBridge : public BaseAdsBridge {
public:
    void GoNextCycle();

protected:
    using BaseAdsBridge::BaseAdsBridge;
};

class CommerceAdsBridge : public OwnerCycledAdsBridge {
public:
    CommerceAdsBridge() : OwnerCycledAdsBridge("commerce") {}

    /// How many of a merchant's slots are sold for an advert.
    int GetAdSlotsCount(int slots) const;
};

class MysteryChestAdsBridge : public OwnerCycledAdsBridge {
public:
    MysteryChestAdsBridge() : OwnerCycledAdsBridge("mysteryChest") {}

    bool CheckCap() const { return true; }
};

/// Doubles what a reward chest holds.
class RewardChestAdsBridge : public BaseAdsBridge {
public:
    RewardChestAdsBridge() : BaseAdsBridge("dailyBonus") {}

    /// Whether none was watched today.
    bool CheckCap() const { return GetShoots() < 1; }
    void ManualDebitAd() { DebitAd(); }
};

}  // namespace Ombrel::Tuppet
