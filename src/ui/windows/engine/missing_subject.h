#pragma once

#include <stdexcept>

namespace Ombrel::Engine {

/// What a window shows has gone while its request waited. It then stays closed, which is no fault.
struct MissingSubject : std::logic_error {
    using std::logic_error::logic_error;
};

}  // namespace Ombrel::Engine
