#pragma once

#include <sys/types.h>

namespace Ombrel::Kit {

/// Another program, whose output the test reads. It is killed when this object, or the test's process, goes.
class ChildProcess {
public:
    /// The first word is the program, which is looked up as a shell would.
    explicit ChildProcess(std::vector<std::string> command);
    ChildProcess(const ChildProcess&) = delete;
    ~ChildProcess();

    /// Waits for the next whole line; none when the program has ended.
    std::optional<std::string> ReadLine();

    /// Waits for the program's end and gives its exit code, or -1 when a signal ended it.
    int Wait();

    /// Stops it without warning. What it has written can still be read.
    void Kill();

private:
    pid_t _id = 0;
    int _output = -1;
};

}  // namespace Ombrel::Kit
