// The game's boosters. What each costs, how long it lasts and how much it does stands in the balance under its id.
#pragma once

#include "economy/engine/boosters/boosters_manager.h"

namespace Ombrel::Tuppet {

/// Adds its modifier to a value, or multiplies by it, for the requests of one filter.
class BaseBooster : public IBooster {
public:
    std::string_view Id() const final { return _id; }
    float Boost(float value, std::string_view filter) const final;

    BaseBooster(std::string_view id, std::string_view filter) : _id(id), _filter(filter) {}

private:
    virtual float Apply(float value, float modifier) const = 0;

    std::string_view _id;
    std::string_view _filter;
    Inject<BoostersPublicModel> _balance;
};

class BaseValueAdditionBooster : public BaseBooster {
    using BaseBooster::BaseBooster;
    float Apply(float value, float modifier) const final { return value + modifier; }
};

class BaseValueMultiplicationBooster : public BaseBooster {
    using BaseBooster::BaseBooster;
    float Apply(float value, float modifier) const final { return value * modifier; }
};

struct FarmerBooster : BaseValueMultiplicationBooster {
    FarmerBooster() : BaseValueMultiplicationBooster("farmer", "farmer") {}
};

struct FertilizerBooster : BaseValueMultiplicationBooster {
    FertilizerBooster() : BaseValueMultiplicationBooster("fertilizer", "Field") {}
};

struct PortTimeBooster : BaseValueMultiplicationBooster {
    PortTimeBooster() : BaseValueMultiplicationBooster("portTimeBooster", "Delivery") {}
};

struct MineGoodsBooster : BaseValueAdditionBooster {
    MineGoodsBooster() : BaseValueAdditionBooster("miningBooster", "Mine") {}
};

struct CommerceTimeBooster : BaseValueMultiplicationBooster {
    CommerceTimeBooster() : BaseValueMultiplicationBooster("merchantTimeBooster", "Commerce") {}
};

struct BuildingTimeBooster : BaseValueMultiplicationBooster {
    BuildingTimeBooster() : BaseValueMultiplicationBooster("buildingTimeBooster", "Build") {}
};

struct CraftingTimeBooster : BaseValueMultiplicationBooster {
    CraftingTimeBooster() : BaseValueMultiplicationBooster("craftTimeBooster", "Craft") {}
};

struct ExchangeBooster : BaseValueAdditionBooster {
    ExchangeBooster() : BaseValueAdditionBooster("exchange", "Delivery") {}
};

struct FoundryBooster : BaseValueMultiplicationBooster {
    FoundryBooster() : BaseValueMultiplicationBooster("foundryBooster", "Foundry") {}
};

struct HelpFriendBooster : BaseValueMultiplicationBooster {
    HelpFriendBooster() : BaseValueMultiplicationBooster("friend", "FriendGifts") {}
};

/// Not bound: the game has no railway.
struct MoreGoodsBooster : BaseValueAdditionBooster {
    MoreGoodsBooster() : BaseValueAdditionBooster("moregoods", "railway") {}
};

/// Binds the boosters in the order in which the window lists them.
void InstallBoosters(Container& container);

/// How a building asks for its boosted time: `BaseBoosterLayer _layer{"growboost", "Field"};`.
class BaseBoosterLayer {
public:
    BaseBoosterLayer(std::string boosterTag, std::string filter)
        : BoosterTag(std::move(boosterTag)), Filter(std::move(filter)) {}

    std::string BoosterTag;
    /// As a rule the key of the behaviour that asks.
    std::string Filter;

    /// In whole seconds, by the boosters that were on when the work began.
    int GetProcessTime(int startTime, float seconds) const;
    int GetProcessTimeForNow(float seconds) const;

private:
    Inject<IBoosterService> _boosters;
    Inject<TimeManager> _time;
};

}  // namespace Ombrel::Tuppet
