// The marks that draw the player's eye to something new. An alert is known by its tags.
#pragma once

#include <string>
#include <vector>

namespace Ombrel::Engine {

struct AlertSignal {
    explicit AlertSignal(std::vector<std::string> tags) : Tags(std::move(tags)) {}

    std::vector<std::string> Tags;
};

struct RegisterAlertSignal : AlertSignal {
    using AlertSignal::AlertSignal;

    bool DeleteAfterRead = true;
};

struct DeleteAlertSignal : AlertSignal {
    using AlertSignal::AlertSignal;

    bool DeleteAll = false;
};

struct AlertRegistredSignal : AlertSignal {
    using AlertSignal::AlertSignal;
};

struct AlertDeletedSignal : AlertSignal {
    using AlertSignal::AlertSignal;
};

}  // namespace Ombrel::Engine
