/*
 * Holds one table per language and decides which of them the game shows. A language change stores
 * the choice, loads its table with English as the fallback, hands it to the translations and then
 * fires `LanguageChangedSignal`. Texts from the server update the tables by another path, which
 * can also replace the table in use. Until a first table is current, lookups give empty results.
 */
#include "assets/engine/localisation/lockits_manager.h"

#include "assets/engine/localisation/lockit_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"

namespace Ombrel::Engine {
namespace {

constexpr auto FallbackLanguage = "en";

std::string NativeNameOf(const std::string& language) {
    static const OrderedMap<std::string, std::string> names{
        {"en", "English"},  {"ru", "Русский"},   {"de", "Deutsch"},    {"es", "Español"}, {"fr", "Français"},
        {"it", "Italiano"}, {"pt", "Português"}, {"ua", "Українська"}, {"ar", "العربية"}, {"ko", "한국어"},
    };
    // A language without an entry is shown by its code.
    return names.GetOr(language, language);
}

/// A code comes from the server, the settings or the command line, and becomes the name of a file.
bool IsLanguageCode(std::string_view text) {
    // Capitals pass, as the test is made on lower case: "pt-BR" is a code, while "../en" fails on
    // its dots and slash.
    return !text.empty() && ToLower(text).find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789-_") == text.npos;
}

}  // namespace

Task<> LockitsManager::InitializeAsync() {
    _changeLanguage = _signals->On<ChangeLanguageSignal>([this](auto& signal) { ChangeLanguage(signal.LanguageKey); });
    if (DebugOptions* options = Inject<DebugOptions>().TryGet())
        _showLocaleKey = options->ShowLocaleKey.Observe([this](bool isOn) { _translations->SetShowsKeys(isOn); });
    for (const std::string& language : _mainConfig->Langs()) _supportedLockits.Set(language, NativeNameOf(language));

    // Must be set before `CurrentLanguage` is asked: a language of the run hides the stored one,
    // and the default is then not written to the settings.
    _languageOfRun = _device->LanguageOfRun;
    if (CurrentLanguage().empty()) _settings->SetString(PREFS_KEY_LANGUAGE, _mainConfig->DefaultLang());
    co_await LoadLanguageAsync();
}

std::string LockitsManager::CurrentLanguage() const {
    return _languageOfRun.empty() ? _settings->GetString(PREFS_KEY_LANGUAGE) : _languageOfRun;
}

bool LockitsManager::RTL() const { return _mainConfig->IsRTLLang(CurrentLanguage()); }

std::string LockitsManager::Translate(std::string_view localeKey, const std::vector<std::string>& values) const {
    return _lockitPublicModel ? _lockitPublicModel->Translate(localeKey, values) : std::string();
}

std::vector<std::string> LockitsManager::FindKeys(std::string_view substring) const {
    return _lockitPublicModel ? _lockitPublicModel->FindKeys(substring) : std::vector<std::string>();
}

std::optional<std::string> LockitsManager::GetLanguageFont(const std::string& language) const {
    return _mainConfig->IsCustomFont(language) ? std::optional("Fonts/" + language) : std::nullopt;
}

void LockitsManager::MergeDataFromPull(LockitTables tables) {
    for (auto& [language, texts] : tables) {
        const Table table = TableOf(language);
        if (!table) {
            Log::Error("The server sent texts for '{0}', which is no language code", language);
            continue;
        }
        table->Update(std::make_shared<LockitPublicScheme>(std::move(texts)));
        // The first test covers a language whose load fell back to English: once its own texts
        // arrive, its table takes over. The second covers the table in use, even when it is that
        // fallback.
        if (language == CurrentLanguage() || table == _lockitPublicModel) MakeCurrent(table);
    }
}

Task<bool> LockitsManager::WaitUntilCachedAsync() {
    // A view of the map, not a copy, so tables that are added during the wait are tested as well.
    const auto tables = std::views::values(_tables);
    while (std::ranges::any_of(tables, &LockitPublicModel::IsWritingCache)) co_await NextFrame();
    co_return std::ranges::none_of(tables, &LockitPublicModel::HasCacheWriteFailed);
}

void LockitsManager::ChangeLanguage(const std::string& language) {
    // Otherwise the language of the run would go on hiding the new choice. Both this and the
    // setting come before the load, which reads `CurrentLanguage` when it starts.
    _languageOfRun.clear();
    _settings->SetString(PREFS_KEY_LANGUAGE, language);
    _loads.Start(LoadLanguageAsync());
}

Task<> LockitsManager::LoadLanguageAsync() {
    // Kept as a copy, to be compared with the current language after the waits.
    const std::string language = CurrentLanguage();
    Result<Table> table = co_await ReadTableAsync(language);
    if (!table) {
        Log::Error("Load locale '{0}' Fail with {1}. Try load 'en'", language, table.error());
        table = co_await ReadTableAsync(FallbackLanguage);
    }
    // Reached with a failure only when the fallback could not be read either.
    if (!table) throw std::runtime_error(table.error());

    // The player has chosen again meanwhile, and that load may have been the quicker one.
    if (_lockitPublicModel && language != CurrentLanguage()) co_return;
    MakeCurrent(*table);
    // Names the language that was asked for, also when the table shown is the fallback.
    _signals->Fire(LanguageChangedSignal{language});
}

Task<Result<LockitsManager::Table>> LockitsManager::ReadTableAsync(std::string language) {
    const Table table = TableOf(language);
    if (!table) co_return Failure("a malformed language code");
    if (table->HasShippedContent()) co_return table;

    const Result<> read = co_await table->ReadAsync();
    // The content decides, not the result of the read: a read that succeeds but brings nothing is
    // a failure too.
    if (!table->HasContent()) co_return Failure(read ? "an empty table" : read.error());
    co_return table;
}

LockitsManager::Table LockitsManager::TableOf(const std::string& language) {
    // Comes before the map is touched, so a malformed code leaves no null entry behind for the
    // loops over `_tables`.
    if (!IsLanguageCode(language)) return nullptr;
    Table& table = _tables[language];
    // Made on first use and then shared, so the same language gives the same pointer, on which the
    // comparison in `MergeDataFromPull` relies.
    if (!table) table = std::make_shared<LockitPublicModel>(language);
    return table;
}

void LockitsManager::MakeCurrent(Table table) {
    _lockitPublicModel = std::move(table);
    _translations->Use(_lockitPublicModel, CustomFont());
}

}  // namespace Ombrel::Engine
