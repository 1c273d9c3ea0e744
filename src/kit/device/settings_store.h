#pragma once

#include "kit/base/files.h"
#include "kit/base/records/value.h"

namespace Ombrel::Kit {

/// Small values that outlive a run of the game, by key. A key that is absent, or holds another kind, reads as the
/// fallback. `InstallStage` has changes saved at the end of their frame; a crash leaves the old file or the new one.
/// The file is plain text: a secret must be enciphered before it is put here.
class SettingsStore {
public:
    /// Keeps the values in memory only.
    SettingsStore() = default;

    /// A file that can't be understood is logged and set aside, and the store starts empty. One that is there but can't
    /// be read throws, since starting anew would overwrite the player's account.
    SettingsStore(Path file, const Files& files);

    std::string GetString(std::string_view key, std::string_view fallback = {}) const;
    int GetInt(std::string_view key, int fallback = 0) const;
    float GetFloat(std::string_view key, float fallback = 0) const;
    bool GetBool(std::string_view key, bool fallback = false) const;

    void SetString(std::string_view key, std::string_view value);
    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void SetBool(std::string_view key, bool value);

    /// For what changes often and may be a little old after a crash. It is written with the next other change or at the
    /// end of the game, as each write has the picture wait for the disk.
    void SetIntForLater(std::string_view key, int value);

    bool Has(std::string_view key) const;
    void Delete(std::string_view key);
    void DeleteAll();

    /// Writes now what is not yet written. A failure is logged as well.
    Result<> Save();

    /// The last save, which leaves nothing for later.
    void Finish();

    /// Saves after a change, but leaves a disk that has just failed in peace until the next one.
    void SaveChanges();

private:
    /// Whether that has changed anything.
    bool Set(std::string_view key, Value value);

    Path _file;
    const Files* _files = nullptr;
    OrderedMap<std::string, Value> _values;
    bool _isChanged = false;
    bool _hasSomeForLater = false;
    bool _hasSaveFailed = false;
};

}  // namespace Ombrel::Kit
