#pragma once

#include <chrono>

namespace Ombrel::Server {

enum class Fault {
    None,
    /// Every connection is closed at once, sockets too, whatever `EveryNth` says.
    CutOff,
    /// The call is not carried out, and answered with 500.
    Error,
    /// The call is not carried out, and answered with 408.
    Maintenance,
    /// The call is carried out, and answered after the delay.
    Slow,
    /// The call is carried out; the connection closes in the middle of the answer.
    HalfAnswer,
    /// The call is carried out; after the delay the connection closes without a word.
    NoAnswer,
};

/// How the server misbehaves on purpose, to show that the game copes. The connectivity check only feels `CutOff`.
struct Faults {
    Fault Kind = Fault::None;
    /// Counted from when the faults were set.
    int EveryNth = 1;
    std::chrono::milliseconds Delay{0};
};

}  // namespace Ombrel::Server
