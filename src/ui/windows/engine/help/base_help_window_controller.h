#pragma once

#include "ui/windows/engine/help/help_window_element.h"
#include "ui/windows/engine/help/help_window_params.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class IAssetService;
class OnboardingPublicModel;

/// Explains a feature: one page for each tip of an entry in the balance. The pages last for one opening.
class BaseHelpWindowController : public TypedWindowController<HelpWindowParams> {
protected:
    Task<> BeforeOpenHookAsync() override;
    void AfterCloseHook() override;

    /// Fills `_elements`. At a page that can't be made it stops, and the window opens with those before it.
    virtual Task<> CreateContent();

    std::vector<Ref<BaseHelpWindowElement>> _elements;

private:
    Task<> AddPage(std::string templateKey);
    void DestroyPages();

    Ref<Label> _title;
    Ref<SceneObject> _elementsContainer;  // holds nothing but the pages

    Inject<IAssetService> _assetService;
    Inject<OnboardingPublicModel> _onboarding;

    RECORD_FRIEND(BaseHelpWindowController);
};
RECORD_DERIVED(BaseHelpWindowController, BaseWindowController, _title, (_elementsContainer, "elementsContainer"))

/// The big button of any page closes it.
class TutorialHelpWindowController : public BaseHelpWindowController {
protected:
    void BeforeOpenHook() override { WireBigButtons(); }
    void BeforeShowHook() override { WireBigButtons(); }

private:
    void WireBigButtons();
};
RECORD_DERIVED(TutorialHelpWindowController, BaseHelpWindowController)

}  // namespace Ombrel::Engine
