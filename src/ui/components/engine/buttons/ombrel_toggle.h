#pragma once

#include "kit/canvas/controls/toggle.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// A toggle that stands for a key, with a translated label: the first below it, unless the template names another.
class OmbrelToggle : public Toggle {
public:
    void Initialize(std::string key, std::string_view localeKey);
    const std::string& Key() const { return _key; }

private:
    Ref<BindLocale> _lable;
    std::string _key;

    RECORD_FRIEND(OmbrelToggle);
};
RECORD_DERIVED(OmbrelToggle, Toggle, _lable)

/// One choice among the `OmbrelToggle`s below it.
class OmbrelRadioButtonGroup : public ToggleGroup {
public:
    /// Gives the toggles their keys and texts in turn, and hides those that are left over. `onSetOn` hears the key of
    /// each toggle that is switched on from now on, by the player or by code.
    void Intitialize(const std::vector<std::string>& keys, const std::vector<std::string>& localeKeys,
                     std::function<void(const std::string&)> onSetOn);

    /// The key of a hidden toggle changes nothing.
    void SetOn(std::string_view key);

private:
    Subscriptions _listeners;
};
RECORD_DERIVED(OmbrelRadioButtonGroup, ToggleGroup)

}  // namespace Ombrel::Engine
