#pragma once

#include "economy/engine/rewards/reward_ledger.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/signal_bus.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Engine {
class ScreenOwner;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class MuseumCollectionDataProvider;
class MuseumCollectionsPrivateModel;
class MuseumServicePublicModel;

/// The pieces that turn up by the way: one after every few customers served, crates filled or zones opened. How many it
/// takes is drawn anew for each piece, and at each start of the game. It must not outlive the museum.
class MuseumDrip {
public:
    explicit MuseumDrip(MuseumCollectionDataProvider& museum);
    MuseumDrip(const MuseumDrip&) = delete;

private:
    using Model = MuseumCollectionsPrivateModel;

    struct Deed {
        std::string_view Event;
        int (Model::*Count)() const;
        void (Model::*SetCount)(int);
        int (MuseumDrip::*Draw)();
        int Threshold = 0;
    };

    int DrawZones();
    int DrawDeliveries();
    int DrawMarketOrders();
    void CheckReceiveItemSignal(std::string_view event);
    void HandOut(ItemPairs pieces);
    Task<> PresentWhenFree();

    MuseumCollectionDataProvider& _museum;
    Inject<SignalBus> _signals;
    Inject<MuseumServicePublicModel> _rules;
    Inject<Model> _saved;
    Inject<RewardLedger> _ledger;
    Inject<ScreenOwner> _screen;
    AmbientRandom _random;
    std::array<Deed, 3> _deeds;

    /// Recorded, and still to be shown. One chest at a time, which then holds all that has come meanwhile.
    ItemPairs _queue;
    bool _isPresenting = false;
    TaskScope _presenting;
    Subscription _events;
    std::shared_ptr<bool> _alive = std::make_shared<bool>();
};

}  // namespace Ombrel::Tuppet
