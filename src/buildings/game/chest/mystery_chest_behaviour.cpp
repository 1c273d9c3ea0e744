/*
 * Runs a chest on the map from its look and cloud to the tap, the price or advert, the reward and
 * the closing show. Setup stores the type and resets the chest to shut; a tap opens a window that
 * receives the chest. Open and OpenForAdvert both end in Claim, which settles the reward and the
 * save before any animation. PlayOpeningAsync then shows the prize, and closing that leads to
 * ReleaseAsync, whose signal makes the manager remove the unit. The _isOpened flag keeps a chest
 * from paying twice.
 */
#include "buildings/game/chest/mystery_chest_behaviour.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/chest/mystery_chest_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(MysteryChestBehaviour, "MysteryChest", Home)
UNIT_BEHAVIOUR(MysteryChestSpawnCenterBehaviour, "MysteryChestSpawnCenter", Home)
UNIT_BEHAVIOUR(MysteryChestSpawnPointBehaviour, "MysteryChestSpawnPoint", Home)
COMPONENT(MysteryChestView)
COMPONENT(MysteryChestCloudComponent)

// ---- The types

const OrderedMap<std::string, MysteryChestType>& MysteryChestMechanicHelper::ChestTypes() {
    using enum MysteryChestType;
    // These names stand in the saves and in the balance's lists, so renaming one breaks the lookup
    // of existing data.
    static const OrderedMap<std::string, MysteryChestType> types{
        {"free", FREE}, {"key", KEY}, {"ads", ADS}, {"key2", KEY_2}};
    return types;
}

int MysteryChestMechanicHelper::GetItemCount(MysteryChestType type) {
    // Zero for the free and the advert chest is what Price turns into an empty price.
    return type == MysteryChestType::KEY ? 1 : type == MysteryChestType::KEY_2 ? 2 : 0;
}

// ---- The look on the map

void MysteryChestView::PlayOpenAnimation() {
    _animator->Trigger("OPEN");
    SetActiveGlow(true);
}

void MysteryChestView::PlayCloseAnimation() {
    _animator->Trigger("CLOSE");
    SetActiveGlow(false);
}

void MysteryChestCloudComponent::Init(MysteryChestType type, int itemCount) {
    _itemCount->SetText(std::to_string(itemCount));
    // Switched off first because the advert branch of ShowByType returns before it reaches the
    // count, which would otherwise stay visible.
    _itemCount->Object().SetActive(false);
    HideAll();
    ShowByType(type);
}

void MysteryChestCloudComponent::HideAll() {
    _defaultSkin->SetActive(false);
    _adsSkin->SetActive(false);
}

void MysteryChestCloudComponent::ShowByType(MysteryChestType type) {
    if (type == MysteryChestType::ADS) return _adsSkin->SetActive(true);
    const bool isFree = type == MysteryChestType::FREE;
    _defaultSkin->SetActive(true);
    _icon->SetSprite(
        _atlases->GetSprite(isFree ? "big_gift_box_no_sh" : MysteryChestMechanicHelper::ChestKeyItemId, "items"));
    _itemCount->Object().SetActive(!isFree);
}

// ---- Being there

void MysteryChestBehaviour::Init() {
    _adsBridge.emplace();
    // The looks of other types are switched off. A search of active objects alone would miss them,
    // and View would throw for their type.
    for (MysteryChestView* view : StateMachine().Object().FindAllInChildren<MysteryChestView>(Search::InactiveToo))
        _views.emplace_back(view);
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) { OnVisibilityChanged(isVisible); }));
}

void MysteryChestBehaviour::ParseSave(const Value& saved) { Setup(ReadSave<MysteryChestUnitScheme>(saved).ChestType); }

// Serves a loaded save, a new chest and DealAnew, which turns a chest already on the map into a
// free one. So it resets the flag and hides every look before it shows one, instead of relying on
// a fresh state.
void MysteryChestBehaviour::Setup(const std::string& type) {
    _isOpened = false;
    _data.ChestType = type;
    Save(_data);
    for (const Ref<MysteryChestView>& view : _views) view->Hide();
    View()->Object().SetActive(true);
    View()->SetActiveGlow(false);
    ShowCloud();
}

MysteryChestView* MysteryChestBehaviour::View() const {
    const auto view = std::ranges::find(_views, MyType(), [](const auto& look) { return look->Type(); });
    if (view == _views.end()) throw std::runtime_error("No look for a chest of the type " + _data.ChestType);
    return view->Get();
}

bool MysteryChestBehaviour::IsHide() const { return Unit().UnitHiden(); }

Task<> MysteryChestBehaviour::ShowCloudAsync() {
    if (_cloud)
        StateMachine().UpdateCloudPosition();
    else
        _cloud = co_await GetCloudAsync<MysteryChestCloudComponent>(MysteryChestMechanicHelper::UnitCloudName,
                                                                    [this] { OnClick(); });
    // The chest may have been opened while the cloud was loading, so the flag is read after the
    // wait, not before it.
    if (!_cloud || _isOpened) co_return;
    _cloud->Init(MyType(), MysteryChestMechanicHelper::GetItemCount(MyType()));
    _cloud->Enable();
}

void MysteryChestBehaviour::OnVisibilityChanged(bool isVisible) {
    // An opened chest keeps its cloud disabled even if the unit becomes visible again during the
    // show.
    if (!_cloud || _isOpened) return;
    _cloud->Object().SetActive(isVisible);
    isVisible ? _cloud->Enable() : _cloud->Disable();
}

// ---- The window

const std::string& MysteryChestBehaviour::IdFor(const std::vector<MysteryChestScheme::ByType>& entries) const {
    const auto& types = MysteryChestMechanicHelper::ChestTypes();
    const auto entry = std::ranges::find_if(entries, [&](const auto& it) { return types.At(it.Type) == MyType(); });
    if (entry == entries.end()) throw std::runtime_error("The balance lacks the chest type " + _data.ChestType);
    return entry->Id;
}

void MysteryChestBehaviour::OnClick() {
    if (_cloud) _cloud->Disable();
    if (_isOpened) return;

    const auto params = std::make_shared<MysteryChestWindowParams>();
    params->Chest = this;
    _signals->Fire(OpenWindowSignal{Settings().WindowPrefabName, params});
}

// ---- The opening

ItemPairs MysteryChestBehaviour::Price() const {
    const int keys = MysteryChestMechanicHelper::GetItemCount(MyType());
    return keys > 0 ? ItemPairs{{MysteryChestMechanicHelper::ChestKeyItemId, keys}} : ItemPairs();
}

bool MysteryChestBehaviour::Open(const Deed& openLater) {
    // Drawn before the price is taken, so a chest that is already open, or a template that yields
    // nothing, costs no keys. If the till refuses, this draw is dropped and the next attempt draws
    // afresh.
    const std::optional<ItemPairs> reward = DrawReward();
    if (!reward || !_till->Take(Price(), Key, openLater, {})) return false;
    Claim(*reward);
    return true;
}

void MysteryChestBehaviour::OpenForAdvert(std::function<void()> onOpened, Vec2 screenPoint) {
    const auto onWatched = [this, onOpened = std::move(onOpened)](const std::string&) {
        _adsBridge->GoNextCycle();
        // Empty if the chest was opened in the meantime, so the advert cannot pay a second time;
        // onOpened is called either way.
        if (const std::optional<ItemPairs> reward = DrawReward()) Claim(*reward);
        onOpened();
    };
    if (_adsBridge->CheckCap()) _adsBridge->ShowAd(onWatched, nullptr, _adsBridge->RefusalAt(screenPoint));
}

std::optional<ItemPairs> MysteryChestBehaviour::DrawReward() const {
    return _isOpened ? std::nullopt : _rewards->GenerateReward(IdFor(Settings().Rewards));
}

/// A game that ends from here on finds the reward in the warehouse, and no chest.
void MysteryChestBehaviour::Claim(const ItemPairs& reward) {
    // Must come before _isOpened is set, because the manager counts only shut chests. With a limit
    // of 3 and three chests lying there, it still sees a full map and restarts the countdown; one
    // line later it would count 2 and leave the start time alone.
    _shore->OnChestOpening();
    _isOpened = true;
    if (_cloud) _cloud->Disable();
    constexpr std::size_t ManyItems = 8;
    RewardSignal signal(reward, Key);
    signal
        .SetChest({.SkinName = ChestRewardParam::SkinNameType::case1,
                   .BackgroundWindowType = ChestRewardParam::BackgroundWindow::Fader})
        .SetChestCustomItemOffset(reward.size() < ManyItems ? 200 : 130)
        .SetOnClose([self = Ref(this), reward] {
            // The unit may be gone by the time the reward is closed; then the closing show is left
            // out.
            if (self) self->Tasks().Start(self->ReleaseAsync(reward));
        });
    _reward.Draw(std::move(signal));
    _player->DecreaseUnitCount(UnitId());
    // Only the saved entry goes here. The unit itself stays on the map for the show, until the
    // manager answers MysteryChestOpenedSignal.
    _units->UnitsModel().Delete(GetUnitIndex());
    Tasks().Start(PlayOpeningAsync());
}

Task<> MysteryChestBehaviour::PlayOpeningAsync() {
    // Held as a local, so the pass lasts through the wait and until the prize has been shown.
    const ScreenPass pass = _screen->Hold();
    View()->PlayOpenAnimation();
    co_await Delay(1);
    _reward.ShowFrom(MapCamera().WorldToScreen(Unit().Object().WorldPosition() + Vec2{0, 0.5f}));
}

// The signal comes 2.4 seconds after the reward is closed (1 + 1 + 0.4). It has to be the last
// step, because the manager answers it by deleting this unit.
Task<> MysteryChestBehaviour::ReleaseAsync(ItemPairs reward) {
    co_await Delay(1);
    View()->PlayCloseAnimation();
    co_await Delay(1);
    const SceneObject* shown = StateMachine().ViewObject();
    if (auto* taps = shown ? shown->FindInChildren<OnClickUnitComponent>() : nullptr) taps->Bump();
    co_await Delay(0.4);
    _signals->Fire(MysteryChestOpenedSignal{GetUnitIndex(), UnitId(), _data.ChestType, std::move(reward)});
}

}  // namespace Ombrel::Tuppet
