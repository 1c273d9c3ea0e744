/*
 * Fills in the parameters for the two dialog windows, from plain arguments or from a script's map.
 * The map form finds the id first, throwing without one, then goes through the plain form and
 * reads the optional delay last.
 */
#include "flow/game/dialogs/dialog_window_params.h"

#include "core/engine/utility/value_reading.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {
namespace {

int DialogIdIn(const Value::Map& config) {
    if (const std::optional<int> id = TryGetValue<int>(config, "dialogId")) return *id;
    throw std::runtime_error("A dialog needs its \"dialogId\"");
}

}  // namespace

DialogWindowParams::DialogWindowParams(int dialogId, std::function<void()> onComplete) {
    DialogId = dialogId;
    OnComplete = std::move(onComplete);
    // A default that `DialogManager` replaces for a dialog that goes with a window.
    WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
}

DialogWindowParams::DialogWindowParams(const Value::Map& config, std::function<void()> onComplete)
    : DialogWindowParams(DialogIdIn(config), std::move(onComplete)) {
    // Without it the delay stays infinite.
    if (const std::optional<int> delay = TryGetValue<int>(config, "delay"))
        NextPhraseDelay = static_cast<float>(*delay);
}

ItemDemonstrateDialogWindowParams::ItemDemonstrateDialogWindowParams(int dialogId, ItemPairs items,
                                                                     std::function<void()> onComplete)
    : Items(std::move(items)) {
    // Assigned in the body, because an initialiser list cannot name members of a base.
    DialogId = dialogId;
    OnComplete = std::move(onComplete);
}

}  // namespace Ombrel::Tuppet
