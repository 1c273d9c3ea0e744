/*
 * Shows by ticks, icons and skins whether the stock covers a list of required items. The data is
 * set through the `Init` methods, which refresh at once; after that each showing and each change
 * of the stock calls the same `Refresh`. It derives the whole picture from the stored fields, so
 * these must be set before it runs.
 */
#include "units/engine/clouds/stock_cloud_components.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

COMPONENT(CloudUnitDoneComponent)
COMPONENT(CloudUnitOrderComponent)

void BaseStockCloudComponent::OnShown() {
    // The subscription is renewed at each showing. The refresh after it catches up with what
    // changed in the stock meanwhile.
    KeepWhileRunning(_signals->On<StockChangedSignal>([this] { Refresh(); }));
    Refresh();
}

// An empty list counts as not in stock. The done bubble then hides its material tick, and an order
// without items shows as `Lacking`.
bool BaseStockCloudComponent::IsInStock() const { return !_requiredItems.empty() && _stock->HasItems(_requiredItems); }

// ---- Done

void CloudUnitDoneComponent::Init(ItemPairs requiredItems, bool isDefaultTick, bool isCityUnit) {
    _requiredItems = std::move(requiredItems);
    _isDefaultTick = isDefaultTick;
    _isCityUnit = isCityUnit;
    // Only the first item lends its picture, while the check of the stock covers the whole list.
    if (!_requiredItems.empty()) _requiredIcon->SetSprite(_atlases->GetSprite(_requiredItems.front().first, "items"));
    Refresh();
}

void CloudUnitDoneComponent::Refresh() {
    const bool isDone = _requiredItems.empty();
    _doneTick->SetActive(isDone && _isDefaultTick);
    _citizenDoneTick->SetActive(isDone && !_isDefaultTick);
    _requiredIcon->Object().SetActive(!isDone);
    _requiredTick->SetActive(IsInStock());
}

// ---- An order

void CloudUnitOrderComponent::OnCreate() {
    std::set<SkinType> taken;
    for (OrderCloudSkin& skin : _skins) {
        // The first skin of a type keeps it. Of `Default`, `Ad`, `Default` the third becomes
        // `NotSet`, which `Refresh` never looks for, so it stays hidden.
        if (skin.Type == SkinType::NotSet || taken.insert(skin.Type).second) continue;
        Log::Warning("Only one skin of each type is allowed!");
        skin.Type = SkinType::NotSet;
    }
}

void CloudUnitOrderComponent::Init(ItemPairs requiredItems, std::string_view character) {
    SetOrder(std::move(requiredItems), character, false);
}

void CloudUnitOrderComponent::InitAsAds(std::string_view character) { SetOrder({}, character, true); }

void CloudUnitOrderComponent::SetOrder(ItemPairs requiredItems, std::string_view character, bool isAds) {
    _requiredItems = std::move(requiredItems);
    // Both ways in set this flag, so a bubble used again does not keep the former kind.
    _isAds = isAds;
    _portrait->SetSprite(_atlases->GetSprite(character, "ui_icons"));
    _portrait->Object().SetActive(true);
    Refresh();
}

void CloudUnitOrderComponent::Refresh() {
    const SkinType shown = _isAds ? SkinType::Ad : SkinType::Default;
    for (const OrderCloudSkin& skin : _skins) skin.Object->SetActive(skin.Type == shown);
    // The status serves as the index: 0 lacking, 1 ready, 2 advert. An advert does not ask the
    // stock, and `at` throws if the list is too short.
    _status->SetSprite(_statusPictures.at(_isAds ? Advert : IsInStock() ? Ready : Lacking));
}

}  // namespace Ombrel::Engine
