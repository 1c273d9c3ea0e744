#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Server {

/// What the server gives, and how much of it one guest may take. An address stands for all who play behind it. Where
/// something runs out, whoever has most of it gives way first, so the others notice nothing.
///
/// These are also options of `tuppet_server`.
struct Budget {
    /// Open at the same time. By default, a process on Linux may have 1024 files open.
    int Connections = 512;
    int ConnectionsOfPlayer = 32;
    /// In memory, for all connections: requests that are still coming in, and answers that nobody has taken yet.
    int WaitingMegabytes = 64;
    /// On the disk, for each player. A town of 3,000 units takes a third.
    int StoredMegabytes = 4;
    /// On the disk, for all players whose accounts were made at one address.
    int StoredMegabytesOfAddress = 64;
    /// Numbers, texts, lists and maps that one push may bring or change. A town of 3,000 units has 60,000.
    int ValuesOfPush = 200'000;
    /// Made at one address within a day. After as many wrong words for a test login, each further one has to wait.
    int NewAccounts = 30;
};
RECORD_KEYS(Budget, (Connections, "--connections"), (ConnectionsOfPlayer, "--connections-of-player"),
            (WaitingMegabytes, "--waiting-mb"), (StoredMegabytes, "--stored-mb"),
            (StoredMegabytesOfAddress, "--stored-mb-of-address"), (ValuesOfPush, "--values-of-push"),
            (NewAccounts, "--new-accounts"))

constexpr std::int64_t Megabytes(int count) { return std::int64_t{count} << 20; }

}  // namespace Ombrel::Server
