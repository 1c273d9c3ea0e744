#pragma once

namespace Ombrel::Tuppet {

class GameDriver;

/// Until something ripens, is made, is built, comes back from its trip, or until a new customer comes; endless when
/// nothing of that is on its way.
double SecondsToNextGain(GameDriver& game);

}  // namespace Ombrel::Tuppet
