/*
 * Declares the layout records and the controller of a workshop window with a queue of boxes, a
 * printer and shelves. The RECORD lines name the fields that make up the layout, while the boxes,
 * shelves, products and printing state are plain members kept off those lists. The base class
 * drives the window through the overridden hooks, and the handlers for ticks, finishes and
 * collected products belong to this class alone.
 */
#pragma once

#include "buildings/game/crafts/craft_behaviours.h"
#include "features/production/engine/base_craft_window_controller.h"
#include "features/production/game/crafts/craft_desk.h"
#include "features/production/game/crafts/recipe_panels.h"
#include "features/production/game/crafts/workshop_views.h"
#include "kit/canvas/controls/progress_bar.h"
#include "ui/components/engine/big_sprite_loader.h"
#include "units/engine/crafts/craft_window_params.h"
#include "units/game/skins/change_design_component.h"

namespace Ombrel::Tuppet {

struct BodyLayout {
    Ref<CanvasRect> rect;
    float minWidth = 0;
    float widthStep = 0;
    // Its `UpdateCenter` takes a width and switches on the centre parts that start before it,
    // hiding the rest.
    Ref<ConveyorResizer> conveyorResizer;
};
RECORD(BodyLayout, rect, minWidth, widthStep, conveyorResizer)

/// A row of boxes or of shelves, bent by a curve over the span between its two points.
struct ElementsLayout {
    Ref<SceneObject> container, leftPoint, rightPoint;
    std::string viewTemplate;
    float xInterval = 0;
    Curve yOffsetCurve;
    float yOffsetValue = 0;

    // Only the element passed in may change; the layout stays constant, so one curve can serve a
    // whole row.
    void UpdateOffset(SceneObject& element) const;
};
RECORD(ElementsLayout, container, leftPoint, rightPoint, viewTemplate, xInterval, yOffsetCurve, yOffsetValue)

struct PrinterLayout {
    Ref<CraftPrinterController> printerController;
    Ref<SceneObject> craftingBox, craftingBoxFront, craftingSpawnPoint, inPrinterPosition;
    Ref<Image> craftingImage;
    std::string productTemplate;
    Curve craftingFlyCurve;
    float craftingFlyAmplitude = 0;
};
RECORD(PrinterLayout, printerController, craftingBox, craftingBoxFront, craftingSpawnPoint, inPrinterPosition,
       craftingImage, productTemplate, craftingFlyCurve, craftingFlyAmplitude)

/// The window of every workshop: boxes queue on a belt, the printer makes the first, and products wait on shelves.
///
/// The behaviour changes at once and the picture follows. One routine shows each box's way into the printer and onto
/// the shelves in turn, however many start or finish meanwhile. Each opening builds the picture anew.
class CraftWithStorageWindowController : public BaseGuidedCraftWindowController {
public:
    static constexpr auto WindowName = CraftWindowParams::CraftWithStorageWindow;

    BaseCraftWithStorageUnitBehaviour& Behaviour() { return Maker<BaseCraftWithStorageUnitBehaviour>(); }
    Vec2 GetCraftColliderPosition(std::string_view childName) const override;

private:
    // The panel keeps the address of the layer and not a copy, so `_boosterLayer` has to stay a
    // member that lasts as long as the window. Without this call the panel would show the plain
    // time of a recipe instead of the boosted one.
    void Initialize() override { craftInfo->SetBooster(_boosterLayer); }

    using Slot = CraftWithStorageWindowSlot;
    using Product = CraftWithStorageWindowCraftingItem;

    void OnParams() override;
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;

    Recipes RecipeEnumerator() override;
    int PlayerLevel() const override { return _desk.PlayerLevel(); }
    void SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) override;
    // Dereferences the panel, so `craftInfo` has to be set before the base class asks for it.
    IInfoController& CraftInfo() override { return *craftInfo; }
    void PreviewCraft(const std::string& itemId) override;
    void CancelPreviewCraft() override;
    void StartCraft(const std::string& itemId) override;

    void OnTick(int secondsLeft);
    void OnFinish();
    // Matches the callback that a product's `Init` takes, so that a product can hand itself over
    // when it is collected.
    void OnCollect(Product& product);
    void OnBuySlot();

    void WakePrinter();
    Task<> RunPrinterAsync();
    Task<> TakeBoxInAsync();
    Task<> FinishCraftAsync();
    void ShelveProducts(Product& newest);
    void ShowPrinter();

    void BuildShelves();
    void BuildQueue();
    // Returns a pointer because there may be no free box, so check it for null. `CreateSlot`
    // returns a reference, as it has a new box to give.
    Slot* FirstFreeSlot() const;
    Slot& CreateSlot(Slot::State state);
    Product& CreateProduct(const std::string& itemId, SceneObject& parent);
    void OfferNextSlot();
    void UpdateBodySize(bool isAnimated);
    // For a box, an animated move plays a sound and glides for 0.3 seconds, while one that is not
    // animated places it at once and in silence.
    void UpdateSlotsPosition(bool isAnimated);
    void UpdateShelfsPosition(bool isAnimated);

    BodyLayout bodyLayout;
    ElementsLayout slotsLayout, shelfsLayout;
    PrinterLayout printerLayout;
    Ref<BindLocale> title;
    Ref<RecipeInfoController> craftInfo;
    Ref<BigSpriteLoader> _pattern;
    Ref<CraftWorker> _worker;
    Ref<ChangeDesignComponent> _designs;
    Ref<SceneObject> timerElement, noFreeSlotsMessagePoint, shelfsFullIndicator, _idleHint;
    Ref<Label> timerText;
    Ref<ProgressBar> timerSlider;
    Ref<BaseViewContentButton> _baseViewContentButton;

    std::vector<Ref<Slot>> _slots;
    std::vector<Ref<CraftWithStorageWindowShelf>> _shelfs;
    std::vector<Ref<Product>> _craftingItems;
    std::string _inPrinter;
    // A count and not a flag, because several crafts can finish while the routine still shows an
    // earlier one.
    int _finishesToShow = 0;
    TaskScope _printing;
    CraftingBoosterLayer _boosterLayer;
    CraftDesk _desk{WindowName};
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(CraftWithStorageWindowController);
};
// A new layout field has to be added to this list as well as to the class. Live state such as
// `_slots` or `_finishesToShow` stays out of it.
RECORD_DERIVED(CraftWithStorageWindowController, BaseGuidedCraftWindowController, bodyLayout, slotsLayout, shelfsLayout,
               printerLayout, title, craftInfo, _pattern, _worker, _designs, timerElement, noFreeSlotsMessagePoint,
               shelfsFullIndicator, _idleHint, timerText, timerSlider, _baseViewContentButton)

}  // namespace Ombrel::Tuppet
