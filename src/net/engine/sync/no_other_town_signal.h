#pragma once

namespace Ombrel::Engine {

/// The account with which the player has just signed in keeps no other town.
struct NoOtherTownSignal {};

}  // namespace Ombrel::Engine
