/*
 * Gives toggles a key and a label, and turns a group's switch events into calls that carry the
 * key.
 */
#include "ui/components/engine/buttons/ombrel_toggle.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(OmbrelToggle)
COMPONENT(OmbrelRadioButtonGroup)

void OmbrelToggle::Initialize(std::string key, std::string_view localeKey) {
    _key = std::move(key);
    if (!_lable) _lable = BindLocale::Of(*Ref(Object().FindInChildren<Label>(Search::InactiveToo)));
    _lable->Localize(localeKey);
}

void OmbrelRadioButtonGroup::Intitialize(const std::vector<std::string>& keys,
                                         const std::vector<std::string>& localeKeys,
                                         std::function<void(const std::string&)> onSetOn) {
    // Drops the listeners of an earlier call, so a refill does not report a choice twice.
    _listeners.Clear();
    const std::vector<Toggle*> toggles = Toggles();
    for (std::size_t index = 0; index < toggles.size(); ++index) {
        auto& toggle = dynamic_cast<OmbrelToggle&>(*toggles[index]);
        // With three toggles and two keys, indexes 0 and 1 stay active and index 2 is hidden.
        toggle.Object().SetActive(index < keys.size());
        if (index >= keys.size()) continue;

        toggle.Initialize(keys[index], localeKeys.at(index));
        _listeners += toggle.Changed.On([&toggle, onSetOn](bool isOn) {
            if (isOn && onSetOn) onSetOn(toggle.Key());
        });
    }
}

void OmbrelRadioButtonGroup::SetOn(std::string_view key) {
    for (Toggle* toggle : Toggles()) {
        // A hidden toggle still holds the key of an earlier fill, so the key alone is not enough.
        if (toggle->Object().IsActiveInScene() && dynamic_cast<OmbrelToggle&>(*toggle).Key() == key)
            toggle->SetOn(true);
    }
}

}  // namespace Ombrel::Engine
