// For verbs that bring entries of their own into the balance.
#pragma once

#include "core/engine/signals/sync_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "stories/runner/game_driver.h"

namespace Ombrel::Tuppet {

/// Now, and in each later run right after its pull, which brings the real balance back.
template <class Model, class Id, class Entry>
void AddToBalance(GameDriver& game, Id id, Entry entry) {
    const auto add = [&game, id, entry] {
        Model& model = game.Get<Model>();
        const auto table = std::make_shared<OrderedMap<Id, Entry>>(model.Content());
        table->Set(id, entry);
        model.Update(table);
    };
    add();
    game.Opened.On([&game, add] { game.Get<SignalBus>().On<PushDataSuccessSignal>(add).Detach(); }).Detach();
}

}  // namespace Ombrel::Tuppet
