/*
 * Starts a program with fork and exec and reads its output through a pipe. `_id` is the child's
 * number until `Wait` has collected it, and 0 afterwards, which `Wait` and `Kill` both check. The
 * destructor kills and collects the child before it closes the pipe.
 */
#include "kit/base/child_process.h"

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstring>

namespace Ombrel::Kit {

ChildProcess::ChildProcess(std::vector<std::string> command, Errors errors) {
    std::vector<char*> words;
    // These point into `command`, which must stay unchanged until the exec.
    for (std::string& word : command) words.push_back(word.data());
    words.push_back(nullptr);

    int ends[2];
    // Both ends close by themselves at the exec; the copies that `dup2` makes stay open.
    if (pipe2(ends, O_CLOEXEC) != 0 || (_id = fork()) < 0) throw std::runtime_error("Cannot start " + command.front());
    if (_id == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        dup2(ends[1], STDOUT_FILENO);
        if (errors == Errors::Read) dup2(ends[1], STDERR_FILENO);
        execvp(words.front(), words.data());
        dprintf(STDERR_FILENO, "%s: %s\n", words.front(), std::strerror(errno));
        // Leaves without the parent's exit handlers or its copied output buffers. Shells use 127
        // for a command that was not found.
        _exit(127);
    }
    // While this end stayed open here, reading would never come to an end.
    close(ends[1]);
    _output = ends[0];
}

ChildProcess::~ChildProcess() {
    Kill();
    close(_output);
}

std::optional<std::string> ChildProcess::ReadLine() {
    std::string line;
    for (char letter = 0; read(_output, &letter, 1) == 1; line += letter)
        if (letter == '\n') return line;
    return std::nullopt;
}

std::string ChildProcess::ReadAll() {
    std::string lines;
    while (const std::optional<std::string> line = ReadLine()) lines += *line + "\n";
    return lines;
}

int ChildProcess::Wait() {
    int status = 0;
    // Clearing `_id` first keeps a later `Kill` from hitting a process that got the same number. A
    // second call gives -1.
    if (_id == 0 || waitpid(std::exchange(_id, 0), &status, 0) < 0) return -1;
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

void ChildProcess::Kill() {
    // A 0 would send the signal to our whole process group.
    if (_id != 0) kill(_id, SIGKILL);
    Wait();
}

}  // namespace Ombrel::Kit
