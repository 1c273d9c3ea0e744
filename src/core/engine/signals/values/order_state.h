#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The state of one box of a truck or a ship.
enum class OrderState { Empty, WaitLoad, NeedHelp, Helped, LoadedByFriend, Loaded, Reward };
ENUM_NAMES(OrderState, Empty, WaitLoad, NeedHelp, Helped, LoadedByFriend, Loaded, Reward)

}  // namespace Ombrel::Engine
