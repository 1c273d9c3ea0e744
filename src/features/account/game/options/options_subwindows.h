// The panels of the options window.
#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/subwindows/subwindow.h"

namespace Ombrel::Engine {
class NotificationTypesPublicModel;
class OmbrelToggle;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The list of languages in the options window. A choice counts only once it is saved.
class OptionsLanguageSubwindow : public Subwindow {
public:
    using OnSave = std::function<void(const std::string& language)>;

    /// Once. `names` leads from the code of each language to what it calls itself.
    void Initialize(const OrderedMap<std::string, std::string>& names, OnSave onSave);

    void Show(const std::string& currentLanguage);
    void OnSaveButton();

private:
    Ref<SceneObject> _sampleToggle;
    /// How each language says hello.
    OrderedMap<std::string, std::string> _greetings;
    OrderedMap<std::string, Ref<Toggle>> _toggles;
    OnSave _onSave;

    RECORD_FRIEND(OptionsLanguageSubwindow);
};
RECORD_DERIVED(OptionsLanguageSubwindow, Subwindow, _sampleToggle, _greetings)

/// A switch for each type of reminder, or for several together. A change counts at once.
class OptionsNotificationsSubwindow : public Subwindow {
public:
    using OnChange = std::function<void(const std::vector<std::string>& disabled)>;

    void Initialize(const NotificationTypesPublicModel& types, std::vector<std::string> disabled, OnChange onChange);

private:
    void OnToggle(std::span<const std::string> types, bool isOn);

    Ref<SceneObject> _sampleToggle;
    OrderedMap<std::string, SpriteRef> _pictures;
    OrderedMap<std::string, Ref<OmbrelToggle>> _toggles;
    std::vector<std::string> _disabled;
    OnChange _onChange;

    RECORD_FRIEND(OptionsNotificationsSubwindow);
};

/// A question with a red and a green answer, each of which closes it.
class ConfirmSubwindow : public Subwindow {
public:
    /// The texts are keys.
    struct Params {
        /// Which of the template's content pieces to show.
        std::string ContentKey;
        std::string Header;
        /// Empty for no description.
        std::string Lable;
        std::string RedText;
        std::string GreenText;
        std::function<void()> RedAction = {};
        std::function<void()> GreenAction = {};
    };

    void Show(Params params);

private:
    void Offer(Button& button, std::string_view captionKey, std::function<void()> action);

    OrderedMap<std::string, Ref<SceneObject>> _contents;
    Ref<Label> _header;
    Ref<Label> _description;
    Ref<Button> _redButton;
    Ref<Button> _greenButton;

    RECORD_FRIEND(ConfirmSubwindow);
};

}  // namespace Ombrel::Tuppet
