#pragma once

#include "kit/base/log.h"

namespace Ombrel::Tuppet {

/// Collects the warnings and errors that a story has not announced.
class LogWatch {
public:
    /// Lines that contain this text are no fault from now on. One such line has to come.
    void Allow(std::string text);

    /// While on, complaints about requests and the socket are no fault.
    void ForgiveNetwork(bool isOn);

    /// A line each, since the last call.
    std::string TakeFaults();

    /// What was allowed but has not come.
    std::vector<std::string> Unused() const;

private:
    void Hear(LogLevel level, std::string_view line);

    mutable std::mutex _lock;
    std::map<std::string, int> _allowed;
    bool _forgivesNetwork = false;
    std::vector<std::string> _faults;
    LogListener _listener{[this](LogLevel level, std::string_view line) { Hear(level, line); }};
};

}  // namespace Ombrel::Tuppet
