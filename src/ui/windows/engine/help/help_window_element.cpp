/*
 * Puts the texts on a help page, and keeps at most one action on its big button until the page is
 * disabled.
 */
#include "ui/windows/engine/help/help_window_element.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BaseHelpWindowElement)
COMPONENT(TutorialHelpWindowElement)

void BaseHelpWindowElement::SetText(const std::string& textKey, const std::string& text2Key) {
    _text->SetTextKey(textKey);
    if (_text2) _text2->SetTextKey(text2Key);
}

void TutorialHelpWindowElement::SetBigButtonAction(std::function<void()> action) {
    // Replaces what was set before, so wiring the page twice still runs the action once per click.
    _bigButton->RemoveAllListeners();
    if (action) _bigButton->AddListener(std::move(action));
}

void TutorialHelpWindowElement::OnDisable() {
    if (_bigButton) _bigButton->RemoveAllListeners();
}

}  // namespace Ombrel::Engine
