/*
 * Builds the pages of a help window from the tips of one balance entry before it opens, and
 * destroys them after it closes. Each page is loaded, checked for its element and appended before
 * it gets its texts. A page that fails ends the loop, while those before it stay.
 */
#include "ui/windows/engine/help/base_help_window_controller.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "balance/engine/messages/onboarding_public_model.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BaseHelpWindowController)
COMPONENT(TutorialHelpWindowController)

Task<> BaseHelpWindowController::BeforeOpenHookAsync() {
    const std::string& key = CustomParams().Key;
    const OnboardingPublicScheme* data = _onboarding->GetData(key);
    // Comes before the lookup is judged, so an unknown key leaves an empty title and no pages of
    // an earlier help.
    DestroyPages();
    _title->SetTextKey(data ? data->Title : "");
    if (!data) co_return Log::Warning("Help for key {0} not found!", key);
    co_await CreateContent();
}

void BaseHelpWindowController::AfterCloseHook() { DestroyPages(); }

// The entry must exist, which `BeforeOpenHookAsync` has tested before it calls this.
Task<> BaseHelpWindowController::CreateContent() {
    // A copy, since a new balance may arrive while a page loads.
    const std::vector<OnboardingTipsPublicScheme> tips = _onboarding->GetData(CustomParams().Key)->Tips;
    try {
        for (const OnboardingTipsPublicScheme& tip : tips) {
            co_await AddPage(tip.Prefab);
            // `AddPage` appends at the end, so the last element is the page just made.
            _elements.back()->SetText(tip.Text, tip.Text2);
        }
    } catch (const std::exception& error) {
        Log::Message("The help {0} ends early: {1}", CustomParams().Key, error.what());
    }
}

Task<> BaseHelpWindowController::AddPage(std::string templateKey) {
    const auto source =
        co_await _assetService->GetAssetAsync<ViewTemplate>(templateKey, TypeOf<BaseHelpWindowController>());
    if (!source) throw std::runtime_error(templateKey + " can't be loaded");

    SceneObject& page = source->Instantiate(*_elementsContainer, false);
    const Ref<BaseHelpWindowElement> element = page.Get<BaseHelpWindowElement>();
    if (!element) throw std::runtime_error(templateKey + " is no page");
    element->SetKey(CustomParams().Key);
    page.SetActive(true);
    _elements.push_back(element);
}

void BaseHelpWindowController::DestroyPages() {
    _elements.clear();
    _elementsContainer->DestroyChildren();
}

// Pages drop the action when they are disabled, so both hooks come here to set it again. Pages of
// another type are passed over.
void TutorialHelpWindowController::WireBigButtons() {
    for (const auto& element : _elements)
        if (auto* page = dynamic_cast<TutorialHelpWindowElement*>(element.Get()))
            page->SetBigButtonAction([this] { FireClose(); });
}

}  // namespace Ombrel::Engine
