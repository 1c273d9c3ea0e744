#pragma once

#include <stdexcept>

namespace Ombrel::Engine {

/// A step of the tutorial throws it when the window that it needs has gone or does not come. The script then goes back
/// to where it opens that window.
struct LostWindow : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace Ombrel::Engine
