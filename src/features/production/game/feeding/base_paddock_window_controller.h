// What the windows of all feeding buildings share: the strip of feeds, and the drag of one onto the picture.
#pragma once

#include "buildings/engine/fields/base_grower_behaviour.h"
#include "buildings/game/feeding/feed_animals_unit_behaviour.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Tuppet {

class PlayerModel;

/// Counts the refusals of all farms, apart from those of the fields.
struct PaddockWarnings : GrowerWarnings {};

/// A feed in the strip. After a drop it is home at once, because a copy of it flies on.
class PaddockHoverComponent : public HoverComponent, public IUITutorialTarget {
public:
    bool IsHighlighted() const { return _isHighlighted; }
    /// Gives the picture its colours, which go again shortly after the highlight.
    void Highlight(bool enable) override;

private:
    void BackToStartPosition() override;
    void OnDisable() override;

    Ref<Image> _highlightImage;
    bool _isHighlighted = false;
    Tween _greying;

    RECORD_FRIEND(PaddockHoverComponent);
};
RECORD_DERIVED(PaddockHoverComponent, HoverComponent, _highlightImage)

class BasePaddockWindowController : public TypedWindowController<PaddockWindowParams>, public ICraftUnitWindow {
public:
    static constexpr auto MechanickName = "PaddockWindow";

    HoverComponent* GetCraftHoverComponent(std::string_view feedId) const final;

protected:
    /// Feed ids with the levels at which they open. The strip ends with the first that is locked.
    using Recipes = std::vector<std::pair<std::string, int>>;

    /// Throws when the building has left the map, which also closes the window.
    FeedAnimalsUnitBehaviour& Farm() { return *CustomParams().AnimalFeedingUnitBehaviour; }
    void ShowAmbarWarning(Vec2 screenPoint);

    /// The tag of what it books in the warehouse.
    std::string TemplateName = MechanickName;
    Inject<PlayerModel> _player;

private:
    void BeforeOpenHook() final;
    void AfterOpenHook() final;
    void BeforeCloseHook() final;
    void AfterCloseHook() final;

    /// The strip has its feeds, and the window is about to open.
    virtual void ShowFarm() = 0;
    /// Between these two the window is open.
    virtual void StartAnimals() = 0;
    virtual void StopAnimals() = 0;
    virtual void RemoveSlots() = 0;

    virtual IInfoController& CraftInfo() = 0;
    virtual Recipes RecipeEnumerator() = 0;
    virtual void SetupItemView(const std::string& feedId, SceneObject& view) = 0;
    virtual void PreviewCraft(const std::string& feedId) = 0;
    virtual void CancelPreviewCraft() = 0;
    /// Shows the reason of a refusal.
    virtual bool CanAddFeed(const std::string& feedId) = 0;
    virtual void AddFeed(const std::string& feedId) = 0;
    virtual void FlyRecipeToTarget(SceneObject& copy) = 0;

    void CreateRecipeItems();
    void OnDragFinishHandler(const std::string& feedId, HoverComponent& item, bool isTaken);
    Task<> CloseWithBuildingAsync();

    Ref<DraggableScrollView> draggableScrollView;
    std::map<std::string, Ref<SceneObject>> _feedItems;
    Inject<PaddockWarnings> _warnings;

    RECORD_FRIEND(BasePaddockWindowController);
};
RECORD_DERIVED(BasePaddockWindowController, BaseWindowController, TemplateName, draggableScrollView)

}  // namespace Ombrel::Tuppet
