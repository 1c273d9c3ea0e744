#pragma once

#include <stdexcept>

namespace Ombrel::Engine {

/// A step of the tutorial throws it when the window that it needs has gone or does not come. The script then goes back
/// to where it opens that window.
struct LostWindow : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// A step throws it when the player has tried in vain what it shows, or can't even try: the balance may ask for more
/// than the lesson has brought. Nobody is held for that, so the tutorial ends.
struct VainDeed : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace Ombrel::Engine
