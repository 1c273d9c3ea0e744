/*
 * Builds one toggle per language from a sample entry in Initialize, which has to run first, as
 * Show marks the current language on those toggles and OnSaveButton hands the marked one to the
 * callback stored there.
 */
#include "features/account/game/options_language_subwindow.h"

#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(OptionsLanguageSubwindow, OnSaveButton)

void OptionsLanguageSubwindow::Initialize(const OrderedMap<std::string, std::string>& names, OnSave onSave) {
    _onSave = std::move(onSave);
    for (const auto& [language, name] : names) {
        SceneObject& entry = CopyOf(*_sampleToggle, *_sampleToggle->Parent(), true);
        entry.SetName(language);
        entry.FindInChildren<Label>()->SetText(name);
        _toggles.Set(language, entry.Get<Toggle>());
    }
}

void OptionsLanguageSubwindow::Show(const std::string& currentLanguage) {
    SetActive(true);
    // Sets each toggle anew, so a choice left unsaved last time is gone.
    for (const auto& [language, toggle] : _toggles) toggle->SetOn(language == currentLanguage);
}

void OptionsLanguageSubwindow::OnSaveButton() {
    for (const auto& [language, toggle] : _toggles)
        if (toggle->IsOn()) _onSave(language);
    SetActive(false);
}

}  // namespace Ombrel::Tuppet
