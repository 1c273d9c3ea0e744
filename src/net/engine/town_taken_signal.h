#pragma once

namespace Ombrel::Engine {

/// Another device plays the town by now. What this game still changes would not count, so nothing more is sent.
struct TownTakenSignal {};

}  // namespace Ombrel::Engine
