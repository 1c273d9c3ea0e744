#pragma once

#include <sys/types.h>

namespace Ombrel::Kit {

/// Another program, whose output is read here. It is killed when this object, or the thread that made it, goes.
class ChildProcess {
public:
    /// Where its error stream goes: on to ours, or among the output.
    enum class Errors { PassedOn, Read };

    /// The first word is the program, which is looked up as a shell would. No shell reads the others.
    explicit ChildProcess(std::vector<std::string> command, Errors errors = Errors::PassedOn);
    ChildProcess(const ChildProcess&) = delete;
    ~ChildProcess();

    /// Waits for the next whole line; none when the program has ended.
    std::optional<std::string> ReadLine();

    /// Waits until it has ended, and gives the lines that were left.
    std::string ReadAll();

    /// Waits for the program's end and gives its exit code, or -1 when a signal ended it.
    int Wait();

    /// Stops it without warning. What it has written can still be read.
    void Kill();

private:
    pid_t _id = 0;
    int _output = -1;
};

}  // namespace Ombrel::Kit
