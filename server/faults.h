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
    /// The call is not carried out, and answered with 507.
    DiskFull,
    /// Somebody else answers, also those who ask for a socket, with `Status` and a web page: the sign-in page of a
    /// hotel, or an expired tunnel.
    Stranger,
    /// The call is carried out, and answered after the delay.
    Slow,
    /// The call is carried out; the connection closes in the middle of the answer.
    HalfAnswer,
    /// The call is carried out; after the delay the connection closes without a word.
    NoAnswer,
    /// The call is carried out; one bit in the middle of the answer is wrong.
    Garbled,
    /// The next request over a socket whose event begins with `PathPrefix` is carried out. That socket closes in place
    /// of the answer, and from then on it is `CutOff`.
    LostAnswer,
};

/// How the server misbehaves on purpose, to show that the game copes. The connectivity check only feels `CutOff`.
struct Faults {
    Fault Kind = Fault::None;
    /// Counted from when the faults were set.
    int EveryNth = 1;
    std::chrono::milliseconds Delay{0};
    /// Only the calls whose paths begin with this are counted and hit.
    std::string PathPrefix = {};
    /// Of a `Stranger`.
    int Status = 200;
};

}  // namespace Ombrel::Server
