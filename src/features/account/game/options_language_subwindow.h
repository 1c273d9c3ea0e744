#pragma once

#include "kit/base/ordered_map.h"
#include "kit/canvas/controls/toggle.h"
#include "ui/components/engine/subwindows/subwindow.h"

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
    OrderedMap<std::string, Ref<Toggle>> _toggles;
    OnSave _onSave;

    RECORD_FRIEND(OptionsLanguageSubwindow);
};
RECORD_DERIVED(OptionsLanguageSubwindow, Subwindow, _sampleToggle)

}  // namespace Ombrel::Tuppet
