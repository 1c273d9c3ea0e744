/*
 * Sets up a take with its playhead at the chosen start, and lets a coroutine wait until it has
 * completed or been dropped.
 */
#include "kit/animation/take.h"

#include "kit/base/tasks/waits.h"

namespace Ombrel::Kit {

Take::Take(std::string clipName, ClipRef clip, const TakeOptions& options)
    : _clipName(std::move(clipName)), _options(options), _playhead(std::move(clip), options.From) {}

Task<bool> EndOf(TakeRef take) {
    co_await Until([&take] { return take->HasCompleted() || take->IsDropped(); });
    co_return take->HasCompleted();
}

}  // namespace Ombrel::Kit
