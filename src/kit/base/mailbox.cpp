/*
 * Queues work under a lock and runs it outside the lock, on the thread that calls `Deliver`, so a
 * letter may itself post; that one waits for the next call.
 */
#include "kit/base/mailbox.h"

#include "kit/base/log.h"

namespace Ombrel::Kit {

void Mailbox::Post(Letter letter) {
    const std::scoped_lock lock(_lock);
    if (_isClosed) return;
    _letters.push_back(std::move(letter));
    _hasLetters = true;
}

void Mailbox::Deliver() {
    if (!_hasLetters) return;
    for (Letter& letter : TakeAll()) Guarded("Work from another thread failed", letter);
}

void Mailbox::Close() {
    {
        const std::scoped_lock lock(_lock);
        _isClosed = true;
    }
    // Destroys the dropped letters after the lock is released, since their destructors may call
    // `Post`.
    TakeAll();
}

std::vector<Mailbox::Letter> Mailbox::TakeAll() {
    const std::scoped_lock lock(_lock);
    _hasLetters = false;
    return std::exchange(_letters, {});
}

}  // namespace Ombrel::Kit
