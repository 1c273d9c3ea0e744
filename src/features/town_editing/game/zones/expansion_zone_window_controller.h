#pragma once

#include "features/economy/game/buying/buy_item_dialog_element.h"
#include "ui/components/engine/subwindows/subwindow.h"
#include "ui/components/game/cells/item_descriptions.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/zones/expansion_zone_window_params.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
struct DebugOptions;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CitizensManager;
class IFindUnitService;
class IItemProvider;
class StockManager;
class StockService;

/// The line of the coins, or of the citizens: have and need, and buttons that lead to more.
class ExpansionRequirementElement : public Component {
public:
    void Initialize(int have, int need, const std::function<void()>& getMore);

private:
    Ref<Label> _counterTxt;
    Ref<SceneObject> _checkMarkImage;
    std::vector<Ref<Button>> _buttons;

    RECORD_FRIEND(ExpansionRequirementElement);
};
RECORD(ExpansionRequirementElement, _counterTxt, _checkMarkImage, _buttons)

/// A small panel that asks once more before an item is bought.
class ConfirmBuySubwindow : public Subwindow {
public:
    /// Fills it, and does not show it.
    void Initialize(SpriteRef itemIcon, ItemPair price, std::function<void()> onClick);

private:
    Ref<Image> _itemIcon;
    Ref<BaseViewContentButton> _button;

    RECORD_FRIEND(ConfirmBuySubwindow);
};
RECORD_DERIVED(ConfirmBuySubwindow, Subwindow, _itemIcon, _button)

/// How wide an element is, and how wide when the zone costs one kind of thing alone.
struct LayoutElementOverrideInstruction {
    Ref<CanvasRect> firstElement;
    float preferedWidthDefault = 220;
    float preferedWidthOverride = 280;
    bool isForciblyIgnore = false;
};
RECORD(LayoutElementOverrideInstruction, firstElement, preferedWidthDefault, preferedWidthOverride, isForciblyIgnore)

/// What the next zone takes. The main button opens the zone, or else helps with the first thing that is missing.
class ExpansionZoneWindowController : public TypedWindowController<ExpansionZoneWindowParams> {
public:
    enum class ConditionStates {
        EverythingAvailable,
        NotEnoughCoins,
        NotEnoughCitizens,
        NotEnoughCitizensAndCoins,
        NotEnoughResources
    };

    /// The player has chosen a way forward in this opening.
    bool ExpansionSelected = false;

    const ItemPairs& CostData() { return CustomParams().CostData; }
    ConditionStates GetState();

private:
    void Initialize() override;
    void BeforeOpenHook() override;

    int CoinsNeeded();
    ItemPairs Materials();
    ItemPairs GetOutOfStock();

    void MakeRows();
    void Refresh();
    /// Also sounds a refusal while anything is short.
    void UpdateState();
    Task<> FollowStockAsync();
    void UpdateContentMaterials();
    void UpdateMainButton();
    void SetTicketButton();

    void OnClickExpansionBttn();
    void OnClickTicketBttn();
    void Expand(const ItemPairs& price);
    void BuyMaterialsBundle();
    void BuyMaterialByHard(const std::string& id, int count);
    void OpenBankWindowSoftAndCloseCurrent();
    void OnClickBuildCitizensIconBttn();

    Ref<ExpansionRequirementElement> _softLine;
    Ref<ExpansionRequirementElement> _citizensLine;
    Ref<SceneObject> _elementsParent;
    std::string _elementsTemplate;
    /// The main button has two looks: one expands, and one buys all missing materials.
    Ref<BaseViewContentButton> _expansionBttn;
    Ref<BaseViewContentButton> _buyAllBttn;
    Ref<Button> _ticketBttn;
    Ref<Label> _ticketBttnText;
    bool _isAutoExpandAfterBuyesourcesMaterials = false;
    std::vector<LayoutElementOverrideInstruction> _overrideInstruct;

    std::vector<Ref<BuyItemDialogElement>> _rows;
    bool _isStale = false;
    ItemDescriptions _descriptions;
    Inject<ViewTemplates> _templates;
    Inject<StockService> _stock;
    Inject<StockManager> _stockManager;
    Inject<IItemProvider> _items;
    Inject<SpriteAtlasManager> _atlases;
    Inject<CitizensManager> _citizens;
    Inject<IFindUnitService> _finder;
    Inject<DebugOptions> _debugOptions;

    RECORD_FRIEND(ExpansionZoneWindowController);
};
RECORD_DERIVED(ExpansionZoneWindowController, BaseWindowController, _softLine, _citizensLine, _elementsParent,
               _elementsTemplate, _expansionBttn, _buyAllBttn, _ticketBttn, _ticketBttnText,
               _isAutoExpandAfterBuyesourcesMaterials, _overrideInstruct)

}  // namespace Ombrel::Tuppet
