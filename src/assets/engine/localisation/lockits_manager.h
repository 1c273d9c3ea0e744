#pragma once

#include "assets/engine/localisation/lockit_public_scheme.h"
#include "assets/engine/translator.h"
#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

class IMainConfig;
class LockitPublicModel;

/// Owns the player's language and its texts. The language is the stored choice, else the device's, else English.
/// `ChangeLanguageSignal` chooses another; `LanguageChangedSignal` tells when its texts are there.
class LockitsManager : public BaseAsyncBootable, public ITranslator {
public:
    static constexpr auto PREFS_KEY_LANGUAGE = "CurrentLanguage";

    LockitsManager();
    ~LockitsManager() override;

    /// `Translate` gives other texts from now on: the language has changed, or the server has sent newer ones.
    Event<> TextsChanged;

    float LoadingWeight() const override { return 270; }
    Task<> InitializeAsync() override;

    /// Before the start-up: this language holds until the player picks one, and nothing is stored about it.
    void UseForThisRun(std::string language) { _languageOfRun = std::move(language); }

    /// Empty before the first start-up on a device.
    std::string CurrentLanguage() const;
    bool RTL() const;

    /// From the code of each language on offer to what it calls itself.
    const OrderedMap<std::string, std::string>& SupportedLockits() const { return _supportedLockits; }

    /// As `LockitPublicModel::Translate`. Empty until the first texts are loaded.
    std::string Translate(std::string_view localeKey, const std::vector<std::string>& values = {}) const override;
    std::vector<std::string> FindKeys(std::string_view substring) const;

    /// The name, for `Label::SetFont`, of the font of a language whose script needs its own.
    std::optional<std::string> GetLanguageFont(const std::string& language) const;
    const std::optional<std::string>& CustomFont() const { return _customFont; }

    /// Takes and caches the server's tables, by language code. It fires no signal.
    void MergeDataFromPull(OrderedMap<std::string, LockitPublicScheme> tables);

private:
    void ChangeLanguage(const std::string& language);
    Task<> LoadLanguageAsync();
    Task<LockitPublicModel*> ReadTableAsync(std::string language);
    LockitPublicModel& TableOf(const std::string& language);

    Inject<IMainConfig> _mainConfig;
    Inject<SettingsStore> _settings;

    std::string _languageOfRun;
    OrderedMap<std::string, std::string> _supportedLockits;
    std::map<std::string, std::unique_ptr<LockitPublicModel>> _tables;
    LockitPublicModel* _lockitPublicModel = nullptr;
    std::optional<std::string> _customFont;

    Subscription _changeLanguage;
    TaskScope _loads;
};

}  // namespace Ombrel::Engine
