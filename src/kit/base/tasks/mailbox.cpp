/*
 * Queues callables under a lock, so that any thread can post them and `Deliver` can run them on
 * another. An announced letter takes its number when its `Envelope` is made, not when it is
 * posted, and `WaitForAnnounced` sorts by it.
 */
#include "kit/base/tasks/mailbox.h"

#include "kit/base/log.h"

namespace Ombrel::Kit {

Mailbox::Envelope::Envelope(std::shared_ptr<Mailbox> mailbox) : _mailbox(std::move(mailbox)) {
    const std::scoped_lock lock(_mailbox->_lock);
    _number = ++_mailbox->_lastNumber;
    ++_mailbox->_outstanding;
}

void Mailbox::Envelope::Post(Letter letter) {
    // Emptying `_mailbox` makes later calls, the destructor's included, do nothing, so
    // `_outstanding` falls once per envelope.
    const std::shared_ptr<Mailbox> mailbox = std::exchange(_mailbox, nullptr);
    if (!mailbox) return;

    const std::scoped_lock lock(mailbox->_lock);
    if (letter && !mailbox->_isClosed) {
        mailbox->_letters.push_back({_number, std::move(letter)});
        mailbox->_hasLetters = true;
    }
    if (--mailbox->_outstanding == 0) mailbox->_arrived.notify_all();
}

void Mailbox::Post(Letter letter) {
    const std::scoped_lock lock(_lock);
    if (_isClosed) return;
    _letters.push_back({++_lastNumber, std::move(letter)});
    _hasLetters = true;
}

void Mailbox::WaitForAnnounced() {
    std::unique_lock lock(_lock);
    _arrived.wait(lock, [this] { return _outstanding == 0; });
    std::ranges::sort(_letters, {}, &Posted::Number);
}

void Mailbox::Deliver() {
    if (!_hasLetters) return;
    // The letters are taken out before they run, so one may post again without a deadlock; the new
    // one waits for the next `Deliver`.
    for (Posted& letter : TakeAll()) Guarded("Work from another thread failed", letter.Work);
}

void Mailbox::Close() {
    {
        const std::scoped_lock lock(_lock);
        _isClosed = true;
    }
    TakeAll();
}

std::vector<Mailbox::Posted> Mailbox::TakeAll() {
    const std::scoped_lock lock(_lock);
    _hasLetters = false;
    return std::exchange(_letters, {});
}

}  // namespace Ombrel::Kit
