/*
 * Fills one row of the museum from a `CollectionViewData`: the title, the stars, the pieces and
 * the reward. `ProvideData` stores the data and draws the parts in a fixed order, because the
 * pieces decide `_isInteractable` and the reward reads it afterwards. Taps go two ways: a known
 * piece opens the window about it by a signal, while the collect button calls back to whoever
 * supplied the row.
 */
#include "features/collections/game/museum/museum_collection_behaviour.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/museum/museum_collection_service.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/game/cells/item_descriptions.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

COMPONENT(MuseumCollectionBehaviour)

namespace {

/// The first collections are open before they have a piece, which makes no difference to the player.
bool HasBegun(const CollectionViewData& view) {
    // With a star the pieces aren't looked at, so 1 star and no collected piece still counts as
    // begun.
    return view.Stars > 0 || std::ranges::any_of(view.Items, &CollectionViewData::Piece::IsCollected);
}

}  // namespace

CanvasRect& MuseumCollectionBehaviour::TargetRect() const {
    // The frame around the pieces is found through the first one, so `_items` must not be empty.
    return _items.front()->Object().Parent()->GetOrAdd<CanvasRect>();
}

void MuseumCollectionBehaviour::ProvideData(const Params& params) {
    _params = params;
    // Cleared before the pieces are drawn, as `ShowItem` can only raise it and a reused view would
    // keep the answer of its former collection.
    _isInteractable = false;
    _title->Localize(_params.View.Title);
    _opened->SetState(HasBegun(_params.View), true);
    ShowStars();
    // Goes over the views and not the pieces, so that views left from a longer collection are
    // switched off.
    for (int index = 0; index < std::ssize(_items); ++index) ShowItem(index);
    ShowReward();
}

void MuseumCollectionBehaviour::ShowStars() {
    const CollectionViewData& view = _params.View;
    // With 5 star pictures, 5 stars are still shown one by one, and 6 give the label `x6`.
    const bool fits = view.Stars <= std::ssize(_stars);
    _singleStars->SetActive(fits);
    _manyStars->SetActive(!fits);
    _starsCount->SetText(Format("x{0}", view.Stars));
    for (int i = 0; i < std::ssize(_starSlots); ++i) _starSlots[i]->SetActive(i < view.MaxStage);
    for (int i = 0; i < std::ssize(_stars); ++i) _stars[i]->SetActive(i < view.Stars);
}

void MuseumCollectionBehaviour::ShowItem(int index) {
    const bool isUsed = index < std::ssize(_params.View.Items);
    _items[index]->Object().SetActive(isUsed);
    if (!isUsed) return;

    const auto& [isCollected, id] = _params.View.Items[index];
    const bool isNew = _museum->IsNeedShowAlert(id);
    // One that went with its set before anybody has looked at it leaves an empty place.
    isNew ? _signals->Fire(LastingAlert({AlertTag(id)})) : _signals->Fire(EndOfAlerts({AlertTag(id)}));
    ViewData item{_atlases->GetSprite(id, "items"),
                  {_catalogue->GetTitle(id), _catalogue->GetDescription(id), std::to_string(_stock->Count(id))}};
    // An uncollected piece can be tapped too, if its collection has a star, its alert is due, or
    // the current collections hold it.
    const bool isKnown = _params.View.Stars > 0 || isNew || _museum->DataProvider()->HasItemInCurrentCollections(id);
    // The lambda copies `item` before the handler is assigned, so the window gets view data
    // without this tap. `id` is copied as well, since `_params` may be replaced before the tap.
    if (isKnown) item.OnCommunicate = [this, item, id] { OnItemTap(item, id); };
    _isInteractable |= isKnown;
    _items[index]->SetViewData(std::move(item));
    _items[index]->SetColor({1, 1, 1, isCollected ? 1 : 0.3f});
    _alerts[index]->SetupAlertWithNewTag(AlertTag(id));
}

void MuseumCollectionBehaviour::ShowReward() {
    const CollectionViewData& view = _params.View;
    const bool isItem = _catalogue->IsMaterial(view.Reward.first);
    const SpriteRef icon = ItemDescriptions().IconOf(view.Reward.first, isItem ? "items" : "units");
    // Both fields are filled, and the lines below choose which is seen.
    for (const auto& field : {_readyReward, _pendingReward})
        field->Initialize(icon, view.Reward.second, false, isItem ? "+" : "");
    const bool isReady = view.IsRewardReady();
    _readyReward->Object().SetActive(isReady);
    _pendingReward->Object().SetActive(!isReady && !view.IsFullCopleted);
    _pendingReward->Object().SetName(_isInteractable ? "InteractableReward" : "PendingReward");
    _completedMark->SetActive(view.IsFullCopleted);
    _rewardLabel->SetActive(!view.IsFullCopleted);
    ShowLevelOfReward();
    _collectButton->Object().SetActive(isReady);
    // The button hides first, so that a second tap can't ask for the same reward. The next
    // `ProvideData` brings it back if a reward is ready then.
    _collectButton->SetOnlyListener([this] {
        _collectButton->Object().SetActive(false);
        _params.OnCollectButtonClick(_params.View.Id);
    });
}

void MuseumCollectionBehaviour::ShowLevelOfReward() {
    const UnitPublicScheme* building = _units->GetUnitOfDesign(_params.View.Reward.first);
    // Without a building the label stays hidden. The level comes from the first entry of `Config`,
    // which must exist for a closed building.
    const bool isClosed = building && !_unitService->IsOpen(building->Id());
    _levelOfReward->Object().SetActive(isClosed && !_params.View.IsFullCopleted);
    if (isClosed)
        _levelOfReward->SetTextKey("available_at_level", {std::to_string(building->Config.at(0).RequiredLevel)});
}

void MuseumCollectionBehaviour::OnItemTap(const ViewData& item, const std::string& itemId) {
    const auto params = std::make_shared<MuseumSubWindowParams>();
    params->CurrentViewData = item;
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();

    // Nothing is drawn again here, so the alert has to be ended by the signal and not by
    // `ShowItem`.
    _museum->RecordShownInfoItem(itemId);
    _signals->Fire(EndOfAlerts({AlertTag(itemId)}));
    _signals->Fire(OpenWindowSignal{MuseumSubWindowParams::WindowName, params});
}

}  // namespace Ombrel::Tuppet
