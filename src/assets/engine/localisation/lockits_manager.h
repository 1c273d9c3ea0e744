#pragma once

#include "assets/engine/lockits_receiver.h"
#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/result.h"

namespace Ombrel::Kit {
class SettingsStore;
class Translations;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IMainConfig;
class LockitPublicModel;

/// Owns the player's language and its texts, and hands them to `Translations`, so that every label with a key follows.
/// The language is the one that this run was started with, else the stored choice, else the device's, else English.
/// `ChangeLanguageSignal` chooses another; `LanguageChangedSignal` tells when its texts are there.
class LockitsManager : public BaseAsyncBootable, public ILockitsReceiver {
public:
    static constexpr auto PREFS_KEY_LANGUAGE = "CurrentLanguage";

    float LoadingWeight() const override { return 270; }
    Task<> InitializeAsync() override;

    /// Empty before the first start-up on a device.
    std::string CurrentLanguage() const;
    bool RTL() const;

    /// From the code of each language on offer to what it calls itself.
    const OrderedMap<std::string, std::string>& SupportedLockits() const { return _supportedLockits; }

    /// Both as in `LockitPublicModel`. They give nothing until the first texts are loaded.
    std::string Translate(std::string_view localeKey, const std::vector<std::string>& values = {}) const;
    std::vector<std::string> FindKeys(std::string_view substring) const;

    /// The name, for `Label::SetFont`, of the font of a language whose script needs its own.
    std::optional<std::string> GetLanguageFont(const std::string& language) const;
    std::optional<std::string> CustomFont() const { return GetLanguageFont(CurrentLanguage()); }

    /// Takes and caches the tables of all languages. Labels show the new texts at once, but no signal is fired.
    void MergeDataFromPull(LockitTables tables) override;
    Task<bool> WaitUntilCachedAsync() override;

private:
    using Table = std::shared_ptr<LockitPublicModel>;

    void ChangeLanguage(const std::string& language);
    Task<> LoadLanguageAsync();
    Task<Result<Table>> ReadTableAsync(std::string language);

    /// Null for a text that is no language code.
    Table TableOf(const std::string& language);
    void MakeCurrent(Table table);

    Inject<DeviceInfo> _device;
    Inject<IMainConfig> _mainConfig;
    Inject<SettingsStore> _settings;
    Inject<Translations> _translations;

    std::string _languageOfRun;
    OrderedMap<std::string, std::string> _supportedLockits;
    std::map<std::string, Table> _tables;  // one for each language, so that no file is read over a newer pull
    Table _lockitPublicModel;

    Subscription _changeLanguage;
    Subscription _showLocaleKey;
    TaskScope _loads;
};

}  // namespace Ombrel::Engine
