/*
 * Keeps settings in memory, reads them from a JSON file once at the start and writes them back as
 * a whole. Setters raise a flag only if the value differs, and `Save` goes by these flags.
 * `SaveChanges` writes after ordinary changes, while those made for later wait for such a write or
 * for `Finish`.
 */
#include "kit/device/settings_store.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"

namespace Ombrel::Kit {

SettingsStore::SettingsStore(Path file, const Files& files) : _file(std::move(file)), _files(&files) {
    if (!files.Exists(_file)) return;
    const Result<std::string> text = files.Read(_file);
    if (!text) throw std::runtime_error(text.error());
    Result<Value::Map> values = ParseJson<Value::Map>(*text, _file.string());
    if (values) {
        _values = std::move(*values);
        return;
    }
    Log::Error("The settings start anew: {0}", values.error());

    // They hold the way to the player's account, which a person may still get out of the damaged file.
    if (const Result<> kept = files.Write(_file.string() + ".damaged", *text); !kept) Log::Error(kept.error());
}

std::string SettingsStore::GetString(std::string_view key, std::string_view fallback) const {
    const Value* value = _values.Find(key);
    return value && value->IsText() ? value->AsText() : std::string(fallback);
}

int SettingsStore::GetInt(std::string_view key, int fallback) const {
    const Value* value = _values.Find(key);
    // Only a value stored as an integer counts; other kinds give the fallback.
    return value && value->Kind() == ValueKind::Integer ? static_cast<int>(value->AsInteger()) : fallback;
}

float SettingsStore::GetFloat(std::string_view key, float fallback) const {
    const Value* value = _values.Find(key);
    return value && value->IsNumber() ? static_cast<float>(value->AsDouble()) : fallback;
}

bool SettingsStore::GetBool(std::string_view key, bool fallback) const {
    const Value* value = _values.Find(key);
    return value && value->IsBool() ? value->AsBool() : fallback;
}

// `|=` runs `Set` in any case, also when the flag is already up.
void SettingsStore::SetString(std::string_view key, std::string_view value) { _isChanged |= Set(key, value); }

void SettingsStore::SetInt(std::string_view key, int value) { _isChanged |= Set(key, value); }

void SettingsStore::SetFloat(std::string_view key, float value) { _isChanged |= Set(key, value); }

void SettingsStore::SetBool(std::string_view key, bool value) { _isChanged |= Set(key, value); }

// Leaves `_isChanged` alone, so neither `SaveChanges` nor `Save` writes for this by itself.
void SettingsStore::SetIntForLater(std::string_view key, int value) { _hasSomeForLater |= Set(key, value); }

bool SettingsStore::Has(std::string_view key) const { return _values.Contains(key); }

void SettingsStore::Delete(std::string_view key) { _isChanged |= _values.Remove(key); }

void SettingsStore::DeleteAll() {
    _values.Clear();
    _isChanged = true;
}

Result<> SettingsStore::Save() {
    // A store in memory only reports success. A save that failed is tried again here even without
    // a new change.
    if (!_files || !(_isChanged || _hasSaveFailed)) return {};

    // An empty store has no file, so that wiping the player's data leaves nothing behind.
    const Result<> saved = _values.empty() ? _files->Remove(_file) : _files->Write(_file, ToJson(Value(_values)));
    if (!saved) Log::Error("The settings were not saved: {0}", saved.error());
    // Lowered after a failure too: `SaveChanges` then rests until the next change, while
    // `_hasSaveFailed` lets a direct `Save` or `Finish` retry.
    _isChanged = _hasSomeForLater = false;
    _hasSaveFailed = !saved;
    return saved;
}

void SettingsStore::Finish() {
    // Turns what was put off into an ordinary change, which `Save` would otherwise pass over.
    _isChanged |= _hasSomeForLater;
    std::ignore = Save();
}

void SettingsStore::SaveChanges() {
    if (_isChanged) std::ignore = Save();
}

bool SettingsStore::Set(std::string_view key, Value value) {
    const Value* old = _values.Find(key);
    // Setting the same value again costs no write to the disk.
    if (old && *old == value) return false;
    _values.Set(key, std::move(value));
    return true;
}

}  // namespace Ombrel::Kit
