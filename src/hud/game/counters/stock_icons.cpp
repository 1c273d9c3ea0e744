/*
 * Drives two kinds of stock counters from the signals of flying icons. The sliding panel counts
 * flights that have started but not landed, picks what to show from the item's kind, and opens
 * while that count is positive. The renovation bar has no flight count: it redraws from the stock
 * on its own flights and on stock changes. Sounds are tied to the same signals, and the panel
 * without flags plays them for items it does not count as well.
 */
#include "hud/game/counters/stock_icons.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/engine/i_base_item_provider.h"
#include "balance/engine/progress/constants_public_model.h"
#include "core/game/currency_name.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/stock/stock_units_model.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float MostSecondsShown = 8;
constexpr std::string_view HardAndSoftCurrencyKeys[] = {"hard_currency_receive", "coin_receive", "hard_currency_spend",
                                                        "coin_spend"};

bool IsStart(const StartOrFinishFlyResourceSignal& flight) {
    return flight.State == StartOrFinishFlyResourceSignal::StateFly::Start;
}

}  // namespace

COMPONENT(StockIconHudController)
COMPONENT(RenovationPointsIconHudController)

void StockIconHudController::OnStart() {
    // Both helpers must exist before the subscription, because OnFlight uses them without a check.
    _showOrHide.emplace(*_container, *_openPoint, *_closedPoint);
    _updateBar.emplace(_slider, _ambarCapacityTxt, nullptr, _formatTextMCurrentMax);
    Keep(_signals->On<Flight>([this](const Flight& flight) { OnFlight(flight); }));
}

void StockIconHudController::OnFlight(const Flight& flight) {
    if (Counts(flight.MaterialId)) {
        // Starts and landings must pass the same test in Counts, or the number would drift and the
        // panel would open or close at the wrong time.
        _flyCount += IsStart(flight) ? 1 : -1;
        UpdateBar(flight);
        EnableVisibleIcon();
    }
    if (IsWarehousePanel()) PlaySound(flight);
}

// What is no material is a building on its way into storage.
bool StockIconHudController::Counts(const std::string& id) const {
    // The flagged panels ignore buildings. If both flags are set, collectables win, here and in
    // UpdateBar.
    if (!_items->IsMaterial(id)) return IsWarehousePanel();
    if (_isImplementCollectionables) return _items->IsCollectionable(id);
    if (_isImplementTickets) return _items->IsTicket(id);
    return _items->IsViewInStock(id) || _items->IsTicket(id) || _items->IsBarnSpecialItem(id);
}

void StockIconHudController::UpdateBar(const Flight& flight) {
    // The flagged panels print the count that this one flight carries, not a running sum.
    if (_isImplementCollectionables)
        return _updateBar->UpdateBarText(Format(_formatTextCollectablesIncrement, flight.MaterialCount));
    if (_isImplementTickets) {
        _materialAmbarIcon->SetSprite(_atlases->GetSprite(flight.MaterialId, "items"));
        return _updateBar->UpdateBarText(Format(_formatTextTicketsIncrement, flight.MaterialCount));
    }

    // Only a start changes the view. If goods set out, then a building, the landing of the goods
    // still leaves the storage count on show.
    if (IsStart(flight)) _showsGoods = _items->IsMaterial(flight.MaterialId);
    _materialAmbarIcon->Object().SetActive(_showsGoods);
    _unitAmbarIcon->SetActive(!_showsGoods);
    if (_showsGoods) return _updateBar->UpdateBarAndText(_capacity->GetStockFill(), _capacity->GetStockVolume());
    _updateBar->UpdateBarText(Format(_formatTextCurrent, CountStoredUnits()));
    _updateBar->ResetBar();
}

// Buildings still in the air are taken off: with 5 stored and 2 pending it shows 3. Skins are left
// out.
int StockIconHudController::CountStoredUnits() const {
    const auto isBuilding = [this](const auto& unit) { return _unitService->GetUnitType(unit->Id) != UnitType::Skin; };
    const auto stored = static_cast<int>(std::ranges::count_if(_unitService->GetStockableUnits(), isBuilding));
    // Those in the air may be of a kind that is not counted.
    return std::max(stored - _stockUnitsModel->PendingUnitCount, 0);
}

void StockIconHudController::EnableVisibleIcon() {
    const bool isWanted = _flyCount > 0;
    // A further flight while the panel is open does not extend its time. Once the time limit has
    // closed it, the next counted signal that leaves flights in the air opens it again.
    if (isWanted == _showOrHide->IsOpenOrOpening()) return;
    // Drops the waiting HideLater, which could otherwise close a panel that was opened later.
    Tasks().Clear();
    if (!isWanted) return _showOrHide->Hide();
    _showOrHide->Show();
    Tasks().Start(HideLater());
}

Task<> StockIconHudController::HideLater() {
    // The limit closes the panel even if some landing is never reported. The flight count stays as
    // it is.
    co_await Delay(MostSecondsShown);
    _showOrHide->Hide();
}

void StockIconHudController::PlaySound(const Flight& flight) {
    const auto& sounds = SFX::UI();
    const std::string& id = flight.MaterialId;
    const std::string_view key =
        IsStart(flight) ? sounds.Stock.GetMaterialStartFlySound(id) : sounds.Stock.GetMaterialGotOnStockSound(id);

    // Of a stream of money, the first piece and every other one after it are enough. The first has the number 1.
    if (flight.RewardIndex % 2 == 0 && std::ranges::count(HardAndSoftCurrencyKeys, key) > 0) return;
    // If the item's own sound did not play, a general one follows. Experience that sets out stays
    // silent in that case.
    if (_sound->PlaySound(key)) return;
    if (!IsStart(flight))
        _sound->PlaySound(sounds.Renovation.XPEndFly);
    else if (!id.contains(CurrencyName::Experience))
        _sound->PlaySound(sounds.Craft.TakeManufacturedItem);
}

// ---- Renovation points

int MaxRenovationPoints(const ConstantsPublicModel& constants) {
    // If the balance has no such constant, the limit is 100.
    const ConstantScheme* most = constants.Content().Find("MaxRenovationPoints");
    return most ? most->GetInt() : 100;
}

void RenovationPointsIconHudController::OnStart() {
    Keep(_gameStart.Then([this] {
        Keep(_signals->On<StartOrFinishFlyResourceSignal>([this](auto& flight) { OnFlight(flight); }));
        // Points are spent without a flight.
        Keep(_signals->On<StockChangedSignal>([this] { Redraw(); }));
        Redraw();
    }));
}

void RenovationPointsIconHudController::OnFlight(const StartOrFinishFlyResourceSignal& flight) {
    if (flight.MaterialId != CurrencyName::RenovationPoints) return;
    // Redraws on start and landing alike, but the sound below belongs to the landing.
    Redraw();
    if (!IsStart(flight)) _sound->PlaySound(SFX::UI().Stock.GetMaterialGotOnStockSound(flight.MaterialId));
}

void RenovationPointsIconHudController::Redraw() {
    UpdateBarHelper(_slider, _countTxt, _maxIcon, _formatTextMCurrentMax)
        .UpdateBarAndText(_stock->Count(CurrencyName::RenovationPoints), MaxRenovationPoints(*_constants));
}

}  // namespace Ombrel::Tuppet
