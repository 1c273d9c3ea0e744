// Switches for parts of a scene, so that a tester can see what each of them costs. A template names the switches and
// the objects; nothing in the game uses them.
#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::PerformTesting {

using namespace Kit;

class ITurnable {
public:
    virtual bool GetState() const = 0;
    virtual void SetTurnState(bool isTurn) = 0;
    void RevertState() { SetTurnState(!GetState()); }

protected:
    ~ITurnable() = default;
};

/// The button of one switch: green while it is on.
class SimpleViewButtonText : public Component, public ITurnable {
public:
    bool GetState() const override { return isTurnStateLast; }
    void SetTurnState(bool isTurn) override;
    void SetText(std::string_view text) { currentText->SetText(text); }
    Button& GetButton() const { return *currentButton; }

private:
    Ref<Button> currentButton;
    Ref<Label> currentText;
    /// For off and on.
    std::vector<Color> statesColor{{0, 0, 0, 1}, {0, 1, 0, 1}};
    bool isTurnStateLast = false;

    RECORD_FRIEND(SimpleViewButtonText);
};
RECORD(SimpleViewButtonText, currentButton, currentText, statesColor, isTurnStateLast)

/// One switch. Without an object it only keeps its state and tells of it.
struct PerfTestingItemModel final : ITurnable {
    bool GetState() const override { return turningObject ? turningObject->IsActiveInScene() : isTurnState; }
    void SetTurnState(bool isTurn) override;

    bool isTurnState = false;
    std::string currentName;
    Ref<SceneObject> turningObject;
    /// Called from the switch's button, on the components above it.
    OperationCall OnChangeStateRaise;
    Ref<SimpleViewButtonText> currentView;
};
RECORD(PerfTestingItemModel, isTurnState, currentName, turningObject, OnChangeStateRaise)

/// The panel of the switches. Its own state is whether it shows.
class PerfTestItemsController : public Component, public ITurnable {
public:
    /// Makes a button for each switch anew.
    void InitAndSpawnButtons();
    void ClearButtons();

    bool GetState() const override { return objOfSpawn->IsActive(); }
    void SetTurnState(bool isTurn) override { objOfSpawn->SetActive(isTurn); }

private:
    void OnStart() override;

    bool isReinitInStart = false;
    std::vector<PerfTestingItemModel> currentPerfTestingItemModels;
    std::vector<Ref<SimpleViewButtonText>> currentButtonsList;
    Ref<SceneObject> objOfSpawn;
    /// The key of a template.
    std::string buttonTemplate;

    RECORD_FRIEND(PerfTestItemsController);
};
RECORD(PerfTestItemsController, isReinitInStart, currentPerfTestingItemModels, objOfSpawn, buttonTemplate)

enum class ProdDevState { Develop, Product };

/// Bind one, and the components below ask it what the program is.
struct ProductDevLogic {
    bool IsDev() const { return currentState == ProdDevState::Develop; }
    ProdDevState GetProdDevState() const { return currentState; }

    ProdDevState currentState = ProdDevState::Develop;
};

/// Switches one object on while the game is developed, and removes another from the product.
class ProdDevStateSwitcheDeleter : public Component {
private:
    void OnCreate() override;

    Ref<SceneObject> objectSwitch;
    Ref<SceneObject> objectToDelete;
    Inject<ProductDevLogic> _state;

    RECORD_FRIEND(ProdDevStateSwitcheDeleter);
};
RECORD(ProdDevStateSwitcheDeleter, objectSwitch, objectToDelete)

/// Removes its object at every start; the other one is switched on by whoever calls `InitInDev`.
class ProductDevelopDestroySwitcher : public Component {
public:
    void Init();
    void InitInDev();

private:
    void OnStart() override { Init(); }

    Ref<SceneObject> objSwitchONDevelop;
    Ref<SceneObject> objToDeleteInProduct;

    RECORD_FRIEND(ProductDevelopDestroySwitcher);
};
RECORD(ProductDevelopDestroySwitcher, objSwitchONDevelop, objToDeleteInProduct)

}  // namespace Ombrel::PerformTesting
