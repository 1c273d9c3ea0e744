#pragma once

#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// Lets one task at a time load a key, while the others wait for what it brings.
class LoadsInFlight {
public:
    /// Holds a key for as long as it lives: a task that fails, or is ended with its owner, blocks nobody.
    class [[nodiscard]] Mark {
    public:
        Mark(LoadsInFlight& loads, std::string key);
        Mark(const Mark&) = delete;
        ~Mark();

    private:
        LoadsInFlight& _loads;
        std::string _key;
    };

    /// Done at once when nobody loads the key; otherwise tested once a frame.
    Task<> WaitFor(std::string key) const;

private:
    std::set<std::string> _keys;
};

}  // namespace Ombrel::Engine
