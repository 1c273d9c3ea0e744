// What the trading post's windows are opened with.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

class TradingPostUnitBehaviour;

struct TradingPostWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "TradingPost/TradingPostWindow";

    Ref<Tuppet::TradingPostUnitBehaviour> TradingPostUnitBehaviour;
};

struct OrderViewWindowParams : TradingPostWindowParams {
    static constexpr auto WindowName = "TradingPost/OrderViewWindow";

    /// The goods that may come, each with 0.
    ItemPairs RewardItems;
    /// The destination's name.
    std::string StateId;
    /// The cart to send.
    int orderId = 0;
};

struct TradingPostUnloadWindowParams : TradingPostWindowParams {
    static constexpr auto WindowName = "TradingPost/TradingPostUnloadWindow";

    /// The cart to unload.
    int orderId = 0;
};

}  // namespace Ombrel::Tuppet
