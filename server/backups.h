#pragma once

#include "kit/base/files.h"

namespace Ombrel::Server {

/// Copies all accounts and towns into a new file, also while a server is at work on them.
Result<> BackUpTowns(const Path& database, const Path& copy);

/// Puts the towns of such a copy into the place of the present ones. If there are any, it gives the file that keeps
/// them: nothing is lost with a wrong copy. Fails while a server has the database open. Games that are still open end
/// instead of going on with what they remember of later days.
Result<Path> RestoreTowns(const Path& database, const Path& copy);

}  // namespace Ombrel::Server
