/*
 * Lists the stored decorations as cards, with one tab per decoration type and one for all. The tab
 * controller calls Fill with the chosen key; Fill remembers it, asks the unit service for the
 * matching stock and hands the cards to the scroll. A tap only fires a signal with the unit's id
 * and index, so this window changes neither storage nor map.
 */
#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/town_editing/game/storage/stored_unit_card.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/town/unit_scheme.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/help/help_window_params.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

/// "DecorStockWindow": the stored decorations by their type. A tap offers one for placing.
class DecorStockWindowController : public TypedWindowController<BaseWindowParams> {
    // Tab key that stands for no filter. It must stay apart from the DecorType numbers, which are
    // the other keys.
    static constexpr int AllTypes = -1;

    void Initialize() override {
        _helpButton->SetOnlyListener([this] {
            const auto params = std::make_shared<HelpWindowParams>("decorStock");
            params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
            _signals->Fire(OpenWindowSignal{HelpWindowParams::HelpWindow, params});
        });
    }

    // The handler is given to the tabs before one is selected, since Fill is reached only through
    // it.
    void BeforeOpenHook() override {
        _filter->Initialize([this](int key) { Fill(key); });
        _filter->SelectTab(_decorFilter, true);
    }

    // Selects the remembered tab again, so that the player comes back to the filter that was left.
    void BeforeShowHook() override { _filter->SelectTab(_decorFilter, true); }

    void Fill(int key) {
        _decorFilter = key;
        // Key -1 gives an empty optional, so every type is asked for; key 2 gives the DecorType
        // whose number is 2.
        const auto type = key == AllTypes ? std::nullopt : std::optional(static_cast<DecorType>(key));

        std::vector<StoredUnitCard::Params> cards;
        for (const auto& stored : _units->GetUnitsInStockByType(UnitType::Decor, type)) {
            StoredUnitCard::Params& card = cards.emplace_back();
            card.Id = stored->Id;
            card.Count = _units->GetCountInStorage(stored->Id);
            card.Sprite = _atlases->GetSprite(stored->Id + "_preview", "units");
            card.UnitTitleKey = _units->GetBasePublicData(stored->Id).Title;
            // The closure keeps its own copy of stored, for the loop's reference is gone by the
            // time of the tap.
            card.OnClick = [this, stored] { _signals->Fire(SpawnUnitFromStockSignal{stored->Id, stored->Index}); };
        }
        _scroll->SetData(cards);
        _emptyHint->SetActive(cards.empty());
    }

    Ref<UiTabController> _filter;
    Ref<CustomizableScroll> _scroll;
    Ref<SceneObject> _emptyHint;
    Ref<Button> _helpButton;

    int _decorFilter = AllTypes;
    Inject<UnitService> _units;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(DecorStockWindowController);
};
RECORD_DERIVED(DecorStockWindowController, BaseWindowController, _filter, _scroll, _emptyHint, _helpButton)
COMPONENT(DecorStockWindowController)

}  // namespace Ombrel::Tuppet
