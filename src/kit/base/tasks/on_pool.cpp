/*
 * Hands a job to the loop's pool and suspends the task until a letter brings the outcome back to
 * the loop's thread.
 */
#include "kit/base/tasks/on_pool.h"

#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/mailbox.h"
#include "kit/base/tasks/thread_pool.h"

namespace Ombrel::Kit {

Task<> Detail::RunOnPool(std::move_only_function<void()> work) {
    FrameLoop& loop = FrameLoop::Current();
    const Completion<> finished;
    // The envelope is made on the calling thread, so letters are numbered in the order of these
    // calls, however the jobs finish.
    loop.Pool().Add([work = std::move(work), finished = finished, answer = Mailbox::Envelope(loop.Inbox())]() mutable {
        std::exception_ptr error;
        try {
            work();
        } catch (...) {
            error = std::current_exception();
        }
        answer.Post([finished = std::move(finished), error] { error ? finished.Fail(error) : finished.Set(); });
    });
    co_await finished;
}

}  // namespace Ombrel::Kit
