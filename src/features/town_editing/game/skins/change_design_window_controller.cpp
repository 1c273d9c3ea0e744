/*
 * Runs the window in which a unit's designs are viewed, bought and applied. ShowDesigns builds the
 * cards from the catalogue, and Inspect then keeps them, the large preview and the buttons in
 * step. Two ids are held apart: the highlighted design is the one being looked at, the selected
 * one is what the apply button will put on. A design that isn't owned can be highlighted without
 * disturbing the selection. Cards are shared with the scroll, so changing them here and redrawing
 * is enough.
 */
#include "features/town_editing/game/skins/change_design_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/events/trail_passes_public_model.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "events/game/trail_pass/trail_pass_window_params.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

COMPONENT(ChangeDesignWindowController)

void ChangeDesignWindowController::Initialize() {
    _applyButton->SetOnlyListener([this] { OpeningTasks().Start(ApplyAsync()); });
    _getButton->SetOnlyListener([this] { OpenTraillPassWindow(); });
}

void ChangeDesignWindowController::ShowDesigns() {
    const Ref<ChangeDesignBehaviour> designs = CustomParams().ChangeDesignBehaviour;
    // Without a behaviour there is nothing to list or apply, so the window closes before any card
    // is built.
    if (!designs) return FireClose();

    _trailPassAdsComponent->UpdateStatus();
    _cards.clear();
    const auto isListed = [&](const UnitPublicScheme& unit) { return Contains(designs->GetSkinsNames(), unit.Id()); };
    for (const UnitPublicScheme* skin : _catalogue->GetUnitsBySeach(isListed))
        if (const auto card = PrepareCard(*skin); IsOffered(*card)) _cards.push_back(card);
    // The stable sort keeps the catalogue's order among equal levels: levels 5, 2, 5 become 2, 5,
    // 5 with the two fives in their former order.
    std::ranges::stable_sort(_cards, {}, [](const auto& card) { return card->RequiredLevel; });
    _scroll->SetData(_cards);
    _selectedView = designs->GetCurrentView();
    // Runs after the cards are stored and given to the scroll, because it sets the flags on those
    // cards and redraws the placed ones.
    Inspect(_selectedView);

    // A prize that the player has just won may lie beyond the first cards.
    auto shown = std::ranges::find_if(_cards, [](const auto& card) { return card->IsNew; });
    if (shown == _cards.end())
        shown = std::ranges::find(_cards, _selectedView, [](const auto& card) { return card->Id; });
    // A new card is preferred, then the current view. If neither is listed, the scroll is left
    // where it is.
    if (shown != _cards.end()) _scroll->SetToIndexCentred(static_cast<int>(shown - _cards.begin()));
}

// ---- What is on offer

bool ChangeDesignWindowController::IsOffered(const CardData& skin) {
    // A design that can't be bought for money still appears if it is owned, or while the current
    // pass offers it as a reward.
    return skin.IsSoldForMoney() || IsPurchasedOrInRewards(skin.Id) || IsSkinIncludedInTrailPass(skin.Id);
}

bool ChangeDesignWindowController::IsPurchasedOrInRewards(const std::string& skinId) {
    const Ref<ChangeDesignBehaviour>& designs = CustomParams().ChangeDesignBehaviour;
    // A collected reward counts as owned even when the behaviour has no purchase on record.
    return _player->GetCollectedCollectionRewardCount(skinId) > 0 || (designs && designs->IsPurchased(skinId));
}

const TrailPassPublicScheme* ChangeDesignWindowController::CurrentTrailPass() const {
    const auto run = _trailPass->GetCurrentEventData();
    // Null when no event is running, so callers must check it.
    return run ? _trailPasses->GetTrailpass(run->EventId) : nullptr;
}

bool ChangeDesignWindowController::IsSkinIncludedInTrailPass(const std::string& skinId) const {
    const TrailPassPublicScheme* pass = CurrentTrailPass();
    // Only the gold rewards are searched; a design found solely among other rewards of the pass
    // does not count.
    return pass && std::ranges::count(pass->Config.Rewards, skinId, &PassReward::GoldMaterial) > 0;
}

std::shared_ptr<ChangeDesignWindowController::CardData> ChangeDesignWindowController::PrepareCard(
    const UnitPublicScheme& skin) {
    const std::string& id = skin.Id();
    const auto card = std::make_shared<CardData>(skin, *_shop, *_atlases);
    card->IsNew = _alerts->HasAlert({id, "gold"}) || _alerts->HasAlert({id, "free"});
    card->OnPanelClick = [this, id] { Inspect(id); };
    // This handler is also handed to the question window and may be called late, so it holds a Ref
    // and checks it, unlike the panel handler above.
    card->OnClick = [self = Ref(this), id] {
        if (self) self->OnUnitClick(id);
    };
    return card;
}

// ---- Choosing and buying

void ChangeDesignWindowController::Inspect(const std::string& skinId) {
    const bool isOwned = IsPurchasedOrInRewards(skinId);
    _highlitedView = skinId;
    // Looking at a design that isn't owned leaves the earlier choice in place. With A chosen, a
    // look at B hides the apply button, and going back to A restores it.
    if (isOwned) _selectedView = skinId;
    _applyButton->Object().SetActive(isOwned);
    _getButton->Object().SetActive(!isOwned && IsSkinIncludedInTrailPass(skinId));

    for (const auto& card : _cards) {
        // The flags are written on all cards, not just two, since a purchase or a new choice also
        // changes cards that were marked before.
        card->Purchased = IsPurchasedOrInRewards(card->Id);
        card->IsSelected = card->Id == _selectedView;
        card->IsHighlite = card->Id == _highlitedView;
        if (!card->IsHighlite) continue;
        _preview->SetSprite(card->Sprite);
        _description->SetTextKey(card->UnitDescryptionKey);
    }
    // Only placed cards need a redraw; the others read the changed shared data when they are next
    // drawn.
    for (Item* view : _scroll->GetPlacedItems()) view->UpdateComponents();

    // The preview starts at 85 percent and springs to full size, also when the same design is
    // pressed again.
    _preview->Object().SetLocalScale({0.85f, 0.85f});
    ScaleTo(_preview->Object(), {1, 1}, 0.25f).Eased(Ease::OutBack).Play();
}

void ChangeDesignWindowController::OnUnitClick(const std::string& skinId) {
    const Ref<ChangeDesignBehaviour> designs = CustomParams().ChangeDesignBehaviour;
    // After a purchase the callback enters this method again. The design is then owned, so the
    // purchase is skipped and Inspect selects it. The callback must therefore come after the
    // purchase is recorded, or it would ask to buy again.
    if (designs && !IsPurchasedOrInRewards(skinId))
        designs->Buy(skinId, ChangeDesignWindowParams::WindowName, [this, skinId] { OnUnitClick(skinId); });
    Inspect(skinId);
}

Task<> ChangeDesignWindowController::ApplyAsync() {
    // The selected view is applied, not the highlighted one, and the window stays open until the
    // change has finished.
    if (const auto designs = CustomParams().ChangeDesignBehaviour) co_await designs->SelectView(_selectedView);
    FireClose();
}

void ChangeDesignWindowController::OpenTraillPassWindow() {
    // Its season may have ended while the player looked at it. Then it is no longer on offer.
    if (!IsSkinIncludedInTrailPass(_highlitedView)) return ShowDesigns();
    Log::Message("Open get resource window..._selectedView  {0} _highlitedView {1}", _selectedView, _highlitedView);
    const auto params = std::make_shared<BaseWindowParams>();
    // The gold track is sold in a window over the pass, which a forced one would hold back.
    params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
    params->IgnoreSafeArea = true;
    params->SpecialOptions = {{"SelectedTab", 1}};
    // The check at the top has just found the current pass, which is why its theme is read without
    // another null check.
    _signals->Fire(OpenWindowSignal{TrailPassWindowParams::WindowName(CurrentTrailPass()->Theme), params});
}

}  // namespace Ombrel::Tuppet
