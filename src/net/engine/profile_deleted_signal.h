#pragma once

namespace Ombrel::Engine {

/// The server has carried out a `DeleteProfileSignal`, and nothing is sent to it any more. It comes before that
/// signal's `Result` is called.
struct ProfileDeletedSignal {};

}  // namespace Ombrel::Engine
