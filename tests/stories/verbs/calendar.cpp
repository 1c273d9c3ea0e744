// The calendar of timed events.
#include "balance/engine/events/events_public_model.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/signal_bus.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// The real calendar comes with each pull.
void RunOnly(Story& story, Words& words) {
    std::set<std::string> kinds;
    do kinds.insert(words.Next("a kind of event"));
    while (!words.AtEnd());

    GameDriver& game = story.Game();
    // The verb itself filters nothing: it leaves a handler that, once the game opens, subscribes
    // to the pulls. The handlers run after this function has returned, so they hold their own copy
    // of `kinds`.
    game.Opened
        .On([&game, kinds] {
            game.Get<SignalBus>()
                .On<PushDataSuccessSignal>([&game, kinds] {
                    auto& model = game.Get<EventsPublicModel>();
                    const auto calendar = std::make_shared<EventsPublicScheme>(model.Content());
                    // Works on a copy, which then replaces the model's content. Entries without an
                    // event entity go too.
                    calendar->RemoveIf([&](const auto& entry) {
                        return !entry.second.EventEntity() || !kinds.contains(entry.second.EventEntity()->Collection);
                    });
                    model.Update(calendar);
                })
                .Detach();
        })
        .Detach();
}
STORY_VERB("only", RunOnly)

}  // namespace
}  // namespace Ombrel::Tuppet
