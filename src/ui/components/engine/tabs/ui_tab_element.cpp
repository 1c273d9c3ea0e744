/*
 * Passes a button's click on with the tab's key, read at that moment, and switches between the
 * objects for the two looks.
 */
#include "ui/components/engine/tabs/ui_tab_element.h"

#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(UiTabElement)

void BaseUiTabElement::OnCreate() {
    if (button) Keep(button->Clicked.On([this] { OnClick.Fire(_key); }));
}

void UiTabElement::Show(bool isChosen) {
    if (activeView) activeView->SetActive(isChosen);
    if (notActiveView) notActiveView->SetActive(!isChosen);
}

}  // namespace Ombrel::Engine
