// The windows of the broken things on closed land: the one that mends them, and the one that says to come back later.
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "balance/game/town/points_of_interesting_public_model.h"
#include "buildings/engine/landmarks/base_point_of_interesting_behaviour.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/raw_data_converter.h"
#include "features/economy/game/items/materials_lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

/// Takes goods for mending a point, and gives a reward and the mended thing as a decoration.
class PointOfInterestingWindowController : public TypedWindowController<PointOfInterestingWindowParams> {
    static constexpr auto MechanickTag = "POI";

    void Initialize() override {
        _helpButton->SetOnlyListener([this] { OnHelpClick(); });
        _goodButton->SetOnlyListener([this] { FireClose(); });
    }

    void BeforeOpenHook() override {
        SetupData();
        KeepWhileOpen(_signals->On<StockChangedSignal>([this] { ShowRequired(); }));
        // A request for another point turns the open window to that one.
        KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
            if (!std::dynamic_pointer_cast<Params>(request.CustomParams)) return;
            HandleParams(request.CustomParams);
            SetupData();
        }));
    }

    void BeforeCloseHook() override { _signals->Fire(ChangeCameraStateSignal().SetZoomToBaseState()); }

    void SetupData() {
        const auto& point = CustomParams().BasePointOfInterestingBehaviour;
        const PointsOfInterestingItem* entry = point ? _balance->Find(point->UnitId()) : nullptr;
        _required = RawDataConverter::ToStringIntPairs(entry ? entry->Receipt : "");
        _rewards = RawDataConverter::ToStringIntPairs(entry ? entry->Reward : "");
        _questContainer->SetActive(entry != nullptr);
        if (!entry) return Log::Error("Not found Id point of interesting");

        _unitId = entry->Id;
        _title->Localize(point->UnitPublicData().Title);
        ShowRequired();
        _rewardsList->SetupRewardItems(_rewards);
        _prize->SetSprite(PreviewOf(DecorId()));
        ShowView(false);
    }

    void ShowRequired() {
        _productsList->SetupOrderItems(_required);
        _helpButton->Object().Get<ToggleableComponent>()->SetState(_stock->HasItems(_required), true);
    }

    void ShowView(bool isCompleted) {
        _questContainer->SetActive(!isCompleted);
        _completedContainer->SetActive(isCompleted);
        _picture->SetSprite(PreviewOf(isCompleted ? DecorId() : _unitId));
        _description->Localize(Format(isCompleted ? "ut:dsc:{0}_2" : "ut:dsc:{0}", _unitId));
    }

    std::string DecorId() const { return _unitId + "_decor"; }
    SpriteRef PreviewOf(const std::string& unitId) const { return _atlases->GetSprite(unitId + "_preview", "units"); }

    void OnHelpClick() {
        const auto isBroken = [self = Ref(this)] {
            return self && self->CustomParams().BasePointOfInterestingBehaviour;
        };
        if (isBroken() && _till->CanPay(_required, {[this] { Complete(); }, isBroken})) Complete();
    }

    // All is booked in this frame; the chest is only the show.
    void Complete() {
        _stock->TakeItems(_required, MechanickTag);
        _units->DeleteUnit(std::exchange(CustomParams().BasePointOfInterestingBehaviour, nullptr)->GetUnitIndex(),
                           true);

        ItemPairs rewards = _rewards;
        rewards.emplace_back(DecorId(), 1);
        _signals->Fire(
            RewardSignal(rewards, MechanickTag).SetChest({}).SetOverrideWindowType(TypeOf<HideOtherWindowBehaviour>()));
        _signals->FireGuarded(PutOnStockUnitSignal{});

        ShowView(true);
        _signals->Fire<CompletePointOfInterestingSignal>();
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
    ItemPairs _rewards;
    Inject<PointsOfInterestingPublicModel> _balance;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<UnitsManager> _units;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PointOfInterestingWindowController);
};
RECORD_DERIVED(PointOfInterestingWindowController, BaseWindowController, _productsList, _rewardsList, _title,
               _description, _picture, _prize, _questContainer, _completedContainer, _helpButton, _goodButton)
COMPONENT(PointOfInterestingWindowController)

/// The forester tells that the town has to grow up to the point first.
class PointOfInterestingTipWindowController : public TypedWindowController<BaseWindowParams> {
    void Initialize() override { _character.emplace(*_charactersPool, *_characterAnchor); }
    Task<> BeforeOpenHookAsync() override { return _character->LoadPersonage("brus", "Tutorial", false); }

    void AfterCloseHook() override {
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
