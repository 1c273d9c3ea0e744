#include "server/backups.h"

#include <fcntl.h>

#include <cstdio>
#include <cstring>

#include "kit/base/text.h"
#include "server/accounts.h"
#include "server/budget.h"
#include "server/database.h"

namespace Ombrel::Server {
namespace {

namespace fs = std::filesystem;

/// After a crash, the second of a database's files holds its latest changes. Beside another database it would spoil it.
constexpr std::array Endings{"", "-wal", "-shm"};

Path Beside(const Path& file, std::string_view ending) { return file.string() + std::string(ending); }

/// Whichever of a database's files is there, or an empty path. A name is free only without any of them: the second may
/// outlive the first where somebody removes that by hand.
Path Occupant(const Path& database) {
    for (const char* ending : Endings)
        if (const Path file = Beside(database, ending); fs::exists(file)) return file;
    return {};
}

using OpenFile = std::unique_ptr<std::FILE, decltype(&std::fclose)>;

/// No server can open the database while the result lives. Those of all versions hold a lock of SQLite's while they
/// have it open.
OpenFile KeepServersOut(const Path& database) {
    OpenFile file(std::fopen(database.c_str(), "r+e"), std::fclose);
    flock all{.l_type = F_WRLCK, .l_whence = SEEK_SET};
    if (file ? ::fcntl(::fileno(file.get()), F_OFD_SETLK, &all) == 0 : errno == ENOENT) return file;
    throw std::runtime_error(errno == EAGAIN ? Format("A server is at work on {0}. Stop it first.", database.string())
                                             : Format("{0}: {1}", database.string(), std::strerror(errno)));
}

/// The name of a database that is being made. Whatever lies there is gone with this object.
class Draft {
public:
    explicit Draft(const Path& target) : File(Beside(target, ".draft")) { Remove(); }
    Draft(const Draft&) = delete;
    ~Draft() { Remove(); }

    const Path File;

private:
    void Remove() const {
        for (const char* ending : Endings) (void)Files().Remove(Beside(File, ending));
    }
};

void CopyTowns(const Path& source, const Path& target) {
    Database towns(target);
    towns.CopyFrom(source);
    if (towns.QueryOne("PRAGMA integrity_check") != Value("ok"))
        throw std::runtime_error(Format("{0} is damaged", source.string()));
    if (towns.Query("SELECT 1 FROM sqlite_schema WHERE name = 'accounts'").empty())
        throw std::runtime_error(Format("{0} holds no towns", source.string()));
    // What lies still for years needs no companions, and can be read where nobody may write.
    towns.Query("PRAGMA journal_mode = DELETE");
}

Path MoveAside(const Path& database) {
    int number = 1;
    const auto kept = [&] { return Beside(database, Format(".replaced-{0}", number)); };
    while (!Occupant(kept()).empty()) ++number;
    for (const char* ending : Endings)
        if (const Path file = Beside(database, ending); fs::exists(file)) fs::rename(file, Beside(kept(), ending));
    return fs::exists(kept()) ? kept() : Path();
}

}  // namespace

Result<> BackUpTowns(const Path& database, const Path& copy) try {
    if (const Path other = Occupant(copy); !other.empty())
        return Failure(Format("{0} is there already. Give the copy a new name.", other.string()));
    const Draft draft(copy);
    CopyTowns(database, draft.File);
    fs::rename(draft.File, copy);
    return {};
} catch (const std::exception& error) {
    return Failure(error.what());
}

Result<Path> RestoreTowns(const Path& database, const Path& copy) try {
    const OpenFile alone = KeepServersOut(database);
    const Draft draft(database);
    CopyTowns(copy, draft.File);
    {
        Database towns(draft.File);
        Accounts(towns, Budget()).EndAllGames();
    }
    const Path kept = MoveAside(database);
    fs::rename(draft.File, database);
    return kept;
} catch (const std::exception& error) {
    return Failure(error.what());
}

}  // namespace Ombrel::Server
