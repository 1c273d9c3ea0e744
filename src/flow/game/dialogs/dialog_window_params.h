// How the two windows that play a dialog are asked for. `DialogManager` is the usual way to "DialogWindow".
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
class CanvasRect;
}

namespace Ombrel::Tuppet {

struct BaseDialogParams : BaseWindowParams {
    int DialogId = 0;
    /// Called once, when the player has got to the end. Not for a window that fails to open or is closed from outside.
    std::function<void()> OnComplete;
    /// After so many seconds the window goes on as if tapped.
    float NextPhraseDelay = std::numeric_limits<float>::infinity();
};
RECORD_DERIVED(BaseDialogParams, BaseWindowParams, DialogId, NextPhraseDelay)

/// It opens over other windows.
struct DialogWindowParams : BaseDialogParams {
    static constexpr auto WindowName = "DialogWindow";

    explicit DialogWindowParams(int dialogId, std::function<void()> onComplete = {});
    /// From a script's "dialogId", without which it throws, and "delay".
    DialogWindowParams(const Value::Map& config, std::function<void()> onComplete);

    /// The two sides are fitted to it. May be null.
    Ref<CanvasRect> GuiContainer;
};

struct ItemDemonstrateDialogWindowParams : BaseDialogParams {
    static constexpr auto WindowName = "ItemDemonstrateDialogWindow";

    explicit ItemDemonstrateDialogWindowParams(int dialogId = 0, ItemPairs items = {},
                                               std::function<void()> onComplete = {});

    /// At least one. The first is shown.
    ItemPairs Items;
    /// Where there is one, the last phrase ends with a button that gives the items, from that point of the screen.
    std::function<void(Vec2 from)> Pay;
};
RECORD_DERIVED(ItemDemonstrateDialogWindowParams, BaseDialogParams, Items)

}  // namespace Ombrel::Tuppet
