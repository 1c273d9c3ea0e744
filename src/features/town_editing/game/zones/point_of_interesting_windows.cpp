// The windows of the broken things on closed land: the one that mends them, and the one that says to come back later.
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "buildings/game/landmarks/point_of_interesting_behaviour.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/economy/game/items/materials_lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

/// Shows what mending a point takes and gives, and then the mended thing.
class PointOfInterestingWindowController : public TypedWindowController<PointOfInterestingWindowParams> {
    // SetOnlyListener puts a single action on each button. The mending and the reading of the
    // result happen in one window: _goodButton only closes it.
    void Initialize() override {
        _helpButton->SetOnlyListener([this] { OnHelpClick(); });
        _goodButton->SetOnlyListener([this] { FireClose(); });
    }

    void BeforeOpenHook() override {
        SetupData();
        // A change of stock refreshes the price list and the help button alone. The chosen view is
        // left as it is, so a payment that changes the stock cannot turn the mended view back.
        KeepWhileOpen(_signals->On<StockChangedSignal>([this] { ShowRequired(); }));
        // A request for another point turns the open window to that one.
        KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
            // The signal comes for other windows too, and the cast lets through just the requests
            // that carry this window's kind of params.
            if (!std::dynamic_pointer_cast<Params>(request.CustomParams)) return;
            // The new params have to be in place first, because SetupData reads the point from
            // CustomParams().
            HandleParams(request.CustomParams);
            SetupData();
        }));
    }

    void BeforeCloseHook() override { _signals->Fire(ChangeCameraStateSignal().SetZoomToBaseState()); }

    void SetupData() {
        const auto& point = CustomParams().Point;
        _title->Localize(point->UnitPublicData().Title);
        // ShowView builds the picture and the text from _unitId, so the id is set before the view
        // is shown.
        _unitId = point->UnitId();
        _required = point->Price();
        ShowRequired();
        _rewardsList->SetupRewardItems(point->Reward());
        _prize->SetSprite(PreviewOf(point->MendedId()));
        ShowView(false);
        // A point without a price has nothing to ask for. Its quest part, which ShowView(false)
        // has just switched on, goes off again, and the completed part stays off too.
        if (!_required.empty()) return;
        _questContainer->SetActive(false);
        Log::Error("Not found Id point of interesting");
    }

    void ShowRequired() {
        _productsList->SetupOrderItems(_required);
        // The toggle follows whether the stock holds the whole price. OnHelpClick does not look at
        // it and leaves the decision to Mend.
        _helpButton->Object().Get<ToggleableComponent>()->SetState(_stock->HasItems(_required), true);
    }

    void ShowView(bool isCompleted) {
        _questContainer->SetActive(!isCompleted);
        _completedContainer->SetActive(isCompleted);
        // The mended picture is taken from _prize, which SetupData filled from MendedId(), while
        // the broken one is looked up by the unit's own id.
        _picture->SetSprite(isCompleted ? _prize->GetSprite() : PreviewOf(_unitId));
        // For a unit "mill" the key is "ut:dsc:mill" before mending and "ut:dsc:mill_2" after it.
        _description->Localize(Format(isCompleted ? "ut:dsc:{0}_2" : "ut:dsc:{0}", _unitId));
    }

    SpriteRef PreviewOf(const std::string& unitId) const { return _atlases->GetSprite(unitId + "_preview", "units"); }

    void OnHelpClick() {
        // The Ref is tested before the params are read, so the check can still be asked when the
        // window is gone.
        const auto isBroken = [self = Ref(this)] { return self && self->CustomParams().Point; };
        // Mend gets a way to repeat this click and the check above. The view changes only when
        // Mend returns true; otherwise the window goes on showing the price.
        if (isBroken() && CustomParams().Point->Mend({[this] { OnHelpClick(); }, isBroken})) ShowView(true);
    }

    Ref<ProductsListsSetupBehaviour> _productsList;
    Ref<RewardsListSetupBehaviour> _rewardsList;
    Ref<BindLocale> _title;
    Ref<BindLocale> _description;
    Ref<Image> _picture;
    Ref<Image> _prize;
    Ref<SceneObject> _questContainer;
    Ref<SceneObject> _completedContainer;
    Ref<Button> _helpButton;
    Ref<Button> _goodButton;

    std::string _unitId;
    ItemPairs _required;
    Inject<IStockModel> _stock;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PointOfInterestingWindowController);
};
RECORD_DERIVED(PointOfInterestingWindowController, BaseWindowController, _productsList, _rewardsList, _title,
               _description, _picture, _prize, _questContainer, _completedContainer, _helpButton, _goodButton)
COMPONENT(PointOfInterestingWindowController)

/// The forester tells that the town has to grow up to the point first.
class PointOfInterestingTipWindowController : public TypedWindowController<BaseWindowParams> {
    // The loader is built from the pool and the anchor, so the optional stays empty until here.
    // The hooks below use it without a test and rely on this having run.
    void Initialize() override { _character.emplace(*_charactersPool, *_characterAnchor); }
    Task<> BeforeOpenHookAsync() override { return _character->LoadPersonage("brus", "Tutorial", false); }

    void AfterCloseHook() override {
        // Releasing is a task and this hook is not, so it is started here and not waited for.
        Tasks().Start(_character->ReleaseCharacter());
        _signals->Fire(ChangeCameraStateSignal().SetZoomToBaseState());
    }

    Ref<SceneObject> _characterAnchor;
    Inject<CharactersTemplatePool> _charactersPool;
    std::optional<PersonageLoaderController> _character;

    RECORD_FRIEND(PointOfInterestingTipWindowController);
};
RECORD_DERIVED(PointOfInterestingTipWindowController, BaseWindowController, _characterAnchor)
COMPONENT(PointOfInterestingTipWindowController)

}  // namespace Ombrel::Tuppet
