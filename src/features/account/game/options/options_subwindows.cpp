/*
 * Three panels that hand the player's choice back through callbacks given by their owner. The
 * first two copy a sample object into one row per map entry when they are initialized, so that has
 * to come before they are shown. The language panel reports when the save button is pressed, while
 * the notification panel reports its whole list of disabled types after each switch. The question
 * panel is refilled each time it is shown.
 */
#include "features/account/game/options/options_subwindows.h"

#include "balance/engine/messages/notification_types_public_model.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/buttons/ombrel_toggle.h"

namespace Ombrel::Tuppet {

COMPONENT(OptionsLanguageSubwindow, OnSaveButton)

void OptionsLanguageSubwindow::Initialize(const OrderedMap<std::string, std::string>& names, OnSave onSave) {
    _onSave = std::move(onSave);
    // A second call would copy a second row for each language, as nothing here looks for an
    // existing one.
    for (const auto& [language, name] : names) {
        SceneObject& entry = CopyOf(*_sampleToggle, *_sampleToggle->Parent(), true);
        entry.SetName(language);
        entry.FindInChildren<Label>()->SetText(name);
        entry.FindBelow("Greeting")->Get<Label>()->SetText(_greetings.GetOr(language));
        _toggles.Set(language, entry.Get<Toggle>());
    }
}

void OptionsLanguageSubwindow::Show(const std::string& currentLanguage) {
    SetActive(true);
    // Sets each row anew, so a choice that was left unsaved last time is dropped.
    for (const auto& [language, toggle] : _toggles) toggle->SetOn(language == currentLanguage);
}

void OptionsLanguageSubwindow::OnSaveButton() {
    for (const auto& [language, toggle] : _toggles)
        if (toggle->IsOn()) _onSave(language);
    SetActive(false);
}

RECORD_DERIVED(OptionsNotificationsSubwindow, Subwindow, _sampleToggle, _pictures)
COMPONENT(OptionsNotificationsSubwindow)

void OptionsNotificationsSubwindow::Initialize(const NotificationTypesPublicModel& types,
                                               std::vector<std::string> disabled, OnChange onChange) {
    _disabled = std::move(disabled);
    _onChange = std::move(onChange);
    for (const auto& [type, scheme] : types.Content()) {
        // An empty entry means that the row is not built yet. Later calls find it filled and only
        // refresh its state, so rows and listeners are not doubled.
        Ref<OmbrelToggle>& toggle = _toggles[type];
        if (!toggle) {
            toggle = CopyOf(*_sampleToggle, *_sampleToggle->Parent(), true).Get<OmbrelToggle>();
            toggle->Object().SetName(type);
            toggle->Object().FindBelow("Picture")->Get<Image>()->SetSprite(_pictures.GetOr(type));
            toggle->Initialize(type, scheme.Title);
            std::vector<std::string> types = scheme.With;
            types.push_back(type);
            Keep(toggle->Changed.On([this, types = std::move(types)](bool isOn) { OnToggle(types, isOn); }));
        }
        // Only the row's own type decides, not those in `With`. Nobody is told, or filling the
        // rows would report a change through OnToggle.
        toggle->SetOn(!std::ranges::count(_disabled, type), Tell::Nobody);
    }
}

void OptionsNotificationsSubwindow::OnToggle(std::span<const std::string> types, bool isOn) {
    for (const std::string& type : types) {
        // Erasing first keeps each type in the list once. With {a, b} disabled, switching {b, c}
        // off gives {a, b, c}, and switching them on again gives {a}.
        std::erase(_disabled, type);
        if (!isOn) _disabled.push_back(type);
    }
    _onChange(_disabled);
}

RECORD_DERIVED(ConfirmSubwindow, Subwindow, _contents, _header, _description, _redButton, _greenButton)
COMPONENT(ConfirmSubwindow)

void ConfirmSubwindow::Show(Params params) {
    _header->SetTextKey(params.Header);
    _description->Object().SetActive(!params.Lable.empty());
    if (!params.Lable.empty()) _description->SetTextKey(params.Lable);
    for (const auto& [key, content] : _contents) content->SetActive(key == params.ContentKey);
    Offer(*_redButton, params.RedText, std::move(params.RedAction));
    Offer(*_greenButton, params.GreenText, std::move(params.GreenAction));
    SetActive(true);
}

void ConfirmSubwindow::Offer(Button& button, std::string_view captionKey, std::function<void()> action) {
    // The panel may still be inactive here, since Show activates it last.
    button.Object().FindInChildren<Label>(Search::InactiveToo)->SetTextKey(captionKey);
    button.SetOnlyListener([this, action = std::move(action)] {
        if (action) action();
        SetActive(false);
    });
}

}  // namespace Ombrel::Tuppet
