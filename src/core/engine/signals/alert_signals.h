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

/// An alert that stays until it is deleted, however often a badge has read it.
inline RegisterAlertSignal LastingAlert(std::vector<std::string> tags) {
    RegisterAlertSignal alert(std::move(tags));
    alert.DeleteAfterRead = false;
    return alert;
}

/// Deletes all alerts that have these tags, read or not.
inline DeleteAlertSignal EndOfAlerts(std::vector<std::string> tags) {
    DeleteAlertSignal alerts(std::move(tags));
    alerts.DeleteAll = true;
    return alerts;
}

struct AlertRegistredSignal : AlertSignal {
    using AlertSignal::AlertSignal;
};

struct AlertDeletedSignal : AlertSignal {
    using AlertSignal::AlertSignal;
};

}  // namespace Ombrel::Engine
