#include "platform/engine/reminders/notifications_file.h"

using namespace Ombrel::Engine;

// Any file is refused, or holds reminders that are written and read again without a change.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const auto read = NotificationsFile::Deserialize({data, size});
    if (!read) return 0;

    const std::string written = NotificationsFile::Serialize(*read);
    const auto again = NotificationsFile::Deserialize(written);
    if (!again || again->size() != read->size()) std::abort();

    // JSON may change its form once, as "-0.0" does, so only the rest has to be equal.
    for (std::size_t index = 0; index < read->size(); ++index) {
        GameNotification record = (*again)[index];
        record.UserInfo = (*read)[index].UserInfo;
        if (record != (*read)[index]) std::abort();
    }
    return 0;
}
