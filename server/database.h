#pragma once

#include <cstdint>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <vector>

#include "kit/base/files.h"
#include "kit/base/function_ref.h"
#include "kit/base/records/value.h"

struct sqlite3;

namespace Ombrel::Server {

/// There is no room for what was to be saved. Nothing of it is, and all works again once there is room.
struct DiskFull : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// One SQLite file. Its failures are thrown as `std::runtime_error`; the call that met one is answered with 500, or
/// with 507 when the disk is full.
class Database {
public:
    /// Whole numbers, texts and nulls, in the order of the query's columns.
    using Row = Value::List;

    /// A statement as it stands in the code: nothing from outside can become a part of it.
    struct Sql {
        consteval Sql(const char* text) : Text(text) {}
        const char* Text;
    };

    explicit Database(const Path& file, Outlasts changes = Outlasts::PowerCut);

    /// Holds from now on. A power cut may take back changes that need only outlast a crash: the latest first, and each
    /// as a whole. The next one that outlasts it makes sure of all before.
    void Keep(Outlasts changes);

    /// Runs one statement, with the arguments in the places of its "?".
    std::vector<Row> Query(Sql sql, std::initializer_list<Value> arguments = {});

    /// The first column of the first row; null when there is no row.
    Value QueryOne(Sql sql, std::initializer_list<Value> arguments = {});

    /// The clock was wrong on the day when a moment was stored that lies ahead. Nobody knows how long ago that was, so
    /// in all tables it becomes 0. Moments are Unix seconds, in columns that are called `time` or `since` or end in
    /// `_at`.
    void ForgetMomentsAhead(std::int64_t now);

    /// The latest changes lie in a second file beside this one, its "-wal". This moves them here, so that whoever
    /// copies or keeps only the file itself has them too.
    void GatherChanges();

    /// Takes over all that another database holds, in place of what is here. A server may be at work on it.
    void CopyFrom(const Path& file);

    /// All that `work` changes is on the disk when this returns, or none of it when it throws.
    void InTransaction(FunctionRef<void()> work);

private:
    std::vector<Row> Run(const char* text, std::initializer_list<Value> arguments);

    struct Close {
        void operator()(sqlite3* connection) const;
    };

    void Check(int status) const;

    Path _file;
    std::unique_ptr<sqlite3, Close> _connection;
};

}  // namespace Ombrel::Server
