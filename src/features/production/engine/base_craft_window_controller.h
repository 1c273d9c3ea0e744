// The windows in which a recipe is dragged out of a strip and dropped where it is made.
#pragma once

#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/windows/engine/missing_subject.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Engine {

class JumpingHighlightBehaviour;

/// Fills the strip at each opening, and turns drags into previews and starts. An override of a hook must call its base.
class BaseCraftWindowController : public TypedWindowController<CraftWindowParams>, public ICraftUnitWindow {
public:
    HoverComponent* GetCraftHoverComponent(std::string_view itemId) const final;

protected:
    /// Item ids with the levels at which they open. The strip ends with the first that is locked.
    using Recipes = std::vector<std::pair<std::string, int>>;

    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;
    virtual void OnItemDownHandler(const std::string& itemId) { CraftInfo().SetupView(itemId); }

    /// Throws when the building has left the map, which also closes the window.
    template <class T = BaseMakerUnitBehaviour>
    T& Maker() {
        if (!CustomParams().CraftBehaviour) throw MissingSubject("The window has no building");
        return dynamic_cast<T&>(*CustomParams().CraftBehaviour);
    }

    /// For a dialog that outlasts the drop: starts the recipe, unless the window has closed meanwhile.
    std::function<void()> RetryOf(std::string itemId);

    Ref<DraggableScrollView> draggableScrollView;

private:
    virtual Recipes RecipeEnumerator() = 0;
    virtual int PlayerLevel() const = 0;
    virtual void SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) = 0;
    virtual IInfoController& CraftInfo() = 0;
    virtual void PreviewCraft(const std::string& /*itemId*/) {}
    virtual void CancelPreviewCraft() {}
    virtual void StartCraft(const std::string& itemId) = 0;

    void OnDrag(const std::string& itemId, bool isInside);
    void OnDragFinish(const std::string& itemId, bool isInside);
    Task<> CloseWithBuildingAsync();

    bool _craftPreviewWasShown = false;

    RECORD_FRIEND(BaseCraftWindowController);
};
RECORD_DERIVED(BaseCraftWindowController, BaseWindowController, draggableScrollView)

/// One in which the search for a product points to its recipe.
class BaseGuidedCraftWindowController : public BaseCraftWindowController {
protected:
    void BeforeOpenHook() override;
    void OnItemDownHandler(const std::string& itemId) override;

private:
    void HighlightProduct(std::string_view productId);
    void LowerHighlight();

    Ref<JumpingHighlightBehaviour> _highlightedItem;
};
RECORD_DERIVED(BaseGuidedCraftWindowController, BaseCraftWindowController)

}  // namespace Ombrel::Engine
