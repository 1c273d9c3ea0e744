/*
 * Builds a list of buttons that turn parts of the scene on and off, and picks scene objects by
 * whether the build is for development. Each item model holds its state and passes it to its
 * object and to its button. The switchers further down do not depend on that list.
 */
#include "tools/game/performance/perf_testing.h"

#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::PerformTesting {

COMPONENT(SimpleViewButtonText)
COMPONENT(PerfTestItemsController, InitAndSpawnButtons, ClearButtons, RevertState)
COMPONENT(ProdDevStateSwitcheDeleter)
COMPONENT(ProductDevelopDestroySwitcher, Init, InitInDev)

void SimpleViewButtonText::SetTurnState(bool isTurn) {
    isTurnStateLast = isTurn;
    // The state serves as the index: entry 0 is the colour for off and entry 1 for on.
    if (auto* image = currentButton->Object().Get<Image>()) image->SetColor(statesColor.at(isTurn));
}

void PerfTestingItemModel::SetTurnState(bool isTurn) {
    isTurnState = isTurn;
    if (turningObject) turningObject->SetActive(isTurn);
    // The object is switched even without a button, but listeners are told only when there is one.
    if (!currentView) return;
    OnChangeStateRaise.Invoke(currentView->Object());
    currentView->SetTurnState(isTurn);
}

void PerfTestItemsController::OnStart() {
    if (isReinitInStart) InitAndSpawnButtons();
}

void PerfTestItemsController::InitAndSpawnButtons() {
    // Makes a repeated call replace the buttons instead of doubling them.
    ClearButtons();
    for (PerfTestingItemModel& item : currentPerfTestingItemModels) {
        SceneObject* view = Inject<ViewTemplates>()->Instantiate(buttonTemplate, *objOfSpawn);
        auto* button = view ? view->Get<SimpleViewButtonText>() : nullptr;
        if (!button) throw std::runtime_error(Format("The template {0} is no button of a switch", buttonTemplate));
        currentButtonsList.emplace_back(button);
        // The listener refers to the model itself, so the models must stay where they are in
        // memory while their buttons exist.
        button->GetButton().AddListener([&item] { item.RevertState(); });
        button->SetText(item.currentName);
        item.currentView = button;
        // Comes after the view is set, so that the button's colour and the object both start from
        // the model's state.
        item.SetTurnState(item.GetState());
    }
}

void PerfTestItemsController::ClearButtons() {
    for (const Ref<SimpleViewButtonText>& button : std::exchange(currentButtonsList, {}))
        if (button) button->Object().Destroy();
}

void ProdDevStateSwitcheDeleter::OnCreate() {
    // Where no such state is provided, both objects are left as they are.
    const ProductDevLogic* state = _state.TryGet();
    if (!state) return;
    if (state->IsDev() && objectSwitch) objectSwitch->SetActive(true);
    if (!state->IsDev() && objectToDelete) objectToDelete->Destroy();
}

// Checks no state, and neither does InitInDev: whoever calls them decides which one applies.
void ProductDevelopDestroySwitcher::Init() {
    if (objToDeleteInProduct) objToDeleteInProduct->Destroy();
}

void ProductDevelopDestroySwitcher::InitInDev() {
    if (objSwitchONDevelop) objSwitchONDevelop->SetActive(true);
}

}  // namespace Ombrel::PerformTesting
