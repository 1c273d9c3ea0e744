/*
 * Declares a crafting window that shows its queue as a row of boxes and fits it into the hooks of
 * the base window. The hooks build and clear the row, the overrides answer dragging and dropping
 * of recipes, and the private handlers are given to the boxes as callbacks. Row order, refill task
 * and moving flag belong together: a change to one has to respect the other two.
 */
#pragma once

#include "features/production/engine/base_craft_window_controller.h"
#include "features/production/game/crafts/craft_window_slot.h"
#include "features/production/game/crafts/recipe_panels.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Tuppet {

/// The window of the conveyor workshop. Its boxes stand for the behaviour's slots, in the same order.
class CraftWindowController : public BaseCraftWindowController {
public:
    // Also the name under which _desk books.
    static constexpr auto WindowName = CraftWindowParams::CraftWindow;

    Vec2 GetCraftColliderPosition(std::string_view childName) const override;

private:
    using SlotState = CraftWindowSlot::State;

    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    Recipes RecipeEnumerator() override;
    int PlayerLevel() const override { return _desk.PlayerLevel(); }
    void SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) override;
    IInfoController& CraftInfo() override { return *craftInfo; }
    void PreviewCraft(const std::string& itemId) override;
    void CancelPreviewCraft() override;
    void StartCraft(const std::string& itemId) override;

    BaseCraftUnitBehaviour& Behaviour() { return Maker<BaseCraftUnitBehaviour>(); }
    void ShowTime();
    void FinishCraft();
    void OnSpeedUp();
    void OnCollect(CraftWindowSlot& slot);
    void OnBuySlot();
    Task<> WaitToMove();

    // Gives null if no box is in that state, which callers take as a normal case.
    CraftWindowSlot* First(SlotState state) const;
    CraftWindowSlot& CreateSlot();
    void OfferNextSlot();
    void SetSlotPosition(bool isAnimated);
    void CheckConveyor();

    Ref<Skeleton> conveyor;
    std::string _slotTemplate;
    Ref<SceneObject> slotContent;
    Ref<RecipeInfoController> craftInfo;
    Ref<BindLocale> title;
    Ref<CraftWorker> _worker;

    // In belt order, with the box for sale, if there is one, at the end.
    std::vector<Ref<CraftWindowSlot>> _slots;
    // Boxes that have been emptied but haven't dropped in again; they are in _slots as well.
    std::vector<Ref<CraftWindowSlot>> _collectedSlots;
    // Holds at most one WaitToMove, since OnCollect clears it before each start.
    TaskScope _refilling;
    bool _isMoving = false;
    CraftDesk _desk{WindowName};
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(CraftWindowController);
};
RECORD_DERIVED(CraftWindowController, BaseCraftWindowController, conveyor, _slotTemplate, slotContent, craftInfo, title,
               _worker)

}  // namespace Ombrel::Tuppet
