#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "economy/game/boosters/boosters.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"

namespace Ombrel::Engine {
class EventsPointAggregator;
class GameEventSignal;
class IStockModel;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class FeedPublicModel;
class FormulasProvider;
class IItemProvider;
class IStockCapacityService;

struct AnimalFeedingBoosterLayer : BaseBoosterLayer {
    AnimalFeedingBoosterLayer() : BaseBoosterLayer("farmer", "farmer") {}
};

/// An animal farm, or a machine that is fed: a unit of another type than "Farming". Its product is the first item of
/// the balance whose `Power` is the unit's id.
class FeedAnimalsUnitBehaviour : public BaseFeedUnitBehaviour {
public:
    /// Takes one of the feed, and starts as many of these empty slots as there are whole portions. Names those; none
    /// without the feed, or without a slot.
    std::optional<std::vector<int>> Feed(const std::string& feedId, std::vector<int> slots);
    /// The product flies from `place`, on the screen, with what it earns in events. The warehouse needs room for it.
    bool Collect(int slot, Vec2 place);
    bool SpeedUp(int slot);
    bool BuySlot();

    /// How much of a portion one of the feed is. 0 for one that nobody eats here.
    virtual int WorthOf(std::string_view feedId) const;
    /// For one more slot, here or in the warehouse.
    bool HasFeed() const;
    /// What one product earns in the running competitions.
    ItemPairs EventPoints() const;

    bool IsInteractableOnClosedZone() const override;
    void OnClick() override { CallCraftWindow(false); }

    bool HasAnimals() const override;
    std::string MaterialId() const override;
    ItemPairs GetOut() const override;
    bool CanCollect() const override;
    void CallCraftWindow(bool tutorialMode) override;
    int GetCraftDuration(int startTime) const override;
    std::pair<std::string, int> BuySlotPrice() const override;

private:
    GameEventSignal CompletionEvent() const;

    Inject<ITill> _till;
    Inject<IStockModel> _stock;
    Inject<FeedPublicModel> _feeds;
    Inject<FormulasProvider> _formulas;
    Inject<EventsPointAggregator> _eventPoints;
    Inject<IItemProvider> _items;
    Inject<IStockCapacityService> _capacity;
    AnimalFeedingBoosterLayer _boosters;
};

/// For the window that the farm's settings name. It reads its own name, slot counts and prices in those settings.
struct PaddockWindowParams : GuidedWindowParams {
    Ref<FeedAnimalsUnitBehaviour> AnimalFeedingUnitBehaviour;
};

}  // namespace Ombrel::Tuppet
