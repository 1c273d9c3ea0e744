/*
 * Opens one SQLite file, runs statements on it and turns failures into exceptions. Statements go
 * through Query to Run, which prepares, binds and steps them and copies out the rows; the
 * settings, the checkpoint and the borders of a transaction are such statements too. Their
 * statuses reach Check, which tells a full disk from other failures, if need be by reserving room
 * in a trial file beside the database. All methods share one connection, so whatever runs within
 * InTransaction belongs to its transaction.
 */
#include "server/database.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include "kit/base/text.h"

namespace Ombrel::Server {
namespace {

int Bind(sqlite3_stmt* statement, int place, const Value& argument) {
    if (argument.IsNull()) return sqlite3_bind_null(statement, place);
    if (!argument.IsText()) return sqlite3_bind_int64(statement, place, argument.AsInteger());
    const std::string& text = argument.AsText();
    // SQLITE_STATIC makes SQLite keep the pointer without a copy. That holds because the arguments
    // outlive the statement, which is finalized before Run returns.
    return sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

Value Column(sqlite3_stmt* statement, int column) {
    const int type = sqlite3_column_type(statement, column);
    if (type == SQLITE_NULL) return {};
    if (type == SQLITE_INTEGER) return sqlite3_column_int64(statement, column);
    // The text is fetched before its length, since fetching may convert the value. A real number
    // ends up here too, and comes back as text.
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
    return std::string(text, sqlite3_column_bytes(statement, column));
}

/// SQLite would open a read-only file all the same, give its journal the same rights, and fail at the first change.
/// That journal would then stay read-only when the file is no longer.
void RefuseReadOnly(const Path& file) {
    for (const Path& needed : {file, Path(file.string() + "-wal"), Path(file.string() + "-shm"), file.parent_path()})
        if (std::filesystem::exists(needed) && ::faccessat(AT_FDCWD, needed.c_str(), W_OK, AT_EACCESS) != 0)
            throw std::runtime_error(
                Format("The towns are saved in {0}, which is read-only. Allow writing to it, and start again.",
                       needed.string()));
}

/// SQLite says so only where the change itself finds no room. For the files that it needs beside, it just speaks of an
/// error, and so the disk is asked.
bool HasNoRoomBeside(const Path& file) {
    constexpr int Needed = 64 * 1024;
    const std::string trial = file.string() + "-room";
    const int descriptor = ::open(trial.c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, S_IRUSR | S_IWUSR);
    // posix_fallocate returns its error and does not set errno, so both ways to fail meet in
    // `reason`. It reserves real blocks, where merely setting a length could succeed on a full
    // disk.
    const int reason = descriptor < 0 ? errno : ::posix_fallocate(descriptor, 0, Needed);
    if (descriptor >= 0) ::close(descriptor);
    ::unlink(trial.c_str());
    return reason == ENOSPC || reason == EDQUOT || reason == EFBIG;
}

}  // namespace

void Database::Close::operator()(sqlite3* connection) const { sqlite3_close(connection); }

Database::Database(const Path& file, Outlasts changes) : _file(file) {
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    RefuseReadOnly(file);
    sqlite3* connection = nullptr;
    const int status = sqlite3_open(file.c_str(), &connection);
    // A failed open usually leaves a connection too. It has to be closed, and Check takes the
    // message from it, so it is owned before the status is looked at.
    _connection.reset(connection);
    Check(status);

    sqlite3_busy_timeout(connection, 2000);
    Query("PRAGMA journal_mode = WAL");
    Keep(changes);
    Query("PRAGMA foreign_keys = ON");
}

void Database::Keep(Outlasts changes) {
    Query(changes == Outlasts::PowerCut ? Sql("PRAGMA synchronous = FULL") : Sql("PRAGMA synchronous = NORMAL"));
}

std::vector<Database::Row> Database::Query(Sql sql, std::initializer_list<Value> arguments) {
    return Run(sql.Text, arguments);
}

std::vector<Database::Row> Database::Run(const char* text, std::initializer_list<Value> arguments) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(_connection.get(), text, -1, &statement, nullptr));
    const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> finalizer(statement, sqlite3_finalize);
    for (int place = 1; const Value& argument : arguments) Check(Bind(statement, place++, argument));

    std::vector<Row> rows;
    int status;
    while ((status = sqlite3_step(statement)) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int column = 0; column < sqlite3_column_count(statement); ++column)
            row.push_back(Column(statement, column));
    }
    Check(status);
    return rows;
}

Value Database::QueryOne(Sql sql, std::initializer_list<Value> arguments) {
    std::vector<Row> rows = Query(sql, arguments);
    return rows.empty() ? Value() : std::move(rows[0][0]);
}

void Database::ForgetMomentsAhead(std::int64_t now) {
    // The clock may also have been set right by a little.
    constexpr std::int64_t Tolerance = 60 * 60;
    // All names are collected before the first update runs. Names cannot be bound as arguments, so
    // they are formatted into the statement, which therefore goes to Run and not to Query. With
    // `now` at 1,000,000, a moment of 1,003,600 stays and 1,003,601 becomes 0.
    for (const Row& place : Query("SELECT tables.name, columns.name FROM sqlite_schema tables"
                                  " JOIN pragma_table_info(tables.name) columns"
                                  " WHERE tables.type = 'table' AND"
                                  " (columns.name IN ('time', 'since') OR columns.name GLOB '*_at')"))
        Run(Format("UPDATE {0} SET {1} = 0 WHERE {1} > ?", place[0].AsText(), place[1].AsText()).c_str(),
            {now + Tolerance});
}

// "Passive" waits for nobody: what a backup still reads is moved the next time.
void Database::GatherChanges() { Query("PRAGMA wal_checkpoint(PASSIVE)"); }

void Database::CopyFrom(const Path& file) {
    sqlite3* opened = nullptr;
    // Without SQLITE_OPEN_CREATE a missing file is an error, and not a new, empty database to copy
    // from.
    int status = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
    const std::unique_ptr<sqlite3, Close> source(opened);
    if (status == SQLITE_OK) {
        constexpr int AllPages = -1;
        sqlite3_backup* copying = sqlite3_backup_init(_connection.get(), "main", opened, "main");
        if (!copying) return Check(sqlite3_errcode(_connection.get()));
        sqlite3_backup_step(copying, AllPages);
        status = sqlite3_backup_finish(copying);
    }
    if (status != SQLITE_OK)
        throw std::runtime_error(Format("{0} cannot be copied: {1}", file.string(), sqlite3_errstr(status)));
}

void Database::InTransaction(FunctionRef<void()> work) {
    // IMMEDIATE takes the write lock at once, not at the first change within `work`. It stands
    // outside the `try`: when it fails, as it does inside another transaction, this call has
    // nothing to roll back.
    Query("BEGIN IMMEDIATE");
    try {
        work();
        Query("COMMIT");
    } catch (...) {
        // Not through Query: SQLite may already have rolled back by itself, and a second failure
        // must not replace the one that is rethrown.
        sqlite3_exec(_connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

void Database::Check(int status) const {
    if (status == SQLITE_OK || status == SQLITE_DONE) return;
    constexpr int KindOfFailure = 0xFF;
    // Extended codes carry their kind in the lowest byte: 778, a failed write, gives 10, which is
    // SQLITE_IOERR.
    const int kind = status & KindOfFailure;
    if (kind == SQLITE_FULL || (kind == SQLITE_IOERR && HasNoRoomBeside(_file)))
        throw DiskFull(
            Format("The towns are saved in {0}, and there is no room left for it. Make some.", _file.string()));
    throw std::runtime_error(Format("database {0}: {1}", _file.string(), sqlite3_errmsg(_connection.get())));
}

}  // namespace Ombrel::Server
