#include "features/event_windows/game/award_window_transfer_provider.h"

#include "buildings/game/shop/shop_windows.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_units_model.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/skins/change_design_behaviour.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

void AwardWindowTransferProvider::TryOpenAwardWindowById(const std::string& awardID, std::string_view type) {
    if (type.contains("Skin")) return _transfers.Start(TransferToSkinAsync(awardID));
    if (type.contains("Unit")) _transfers.Start(TransferToStorageAsync(awardID));
}

/// The reward itself may still wait to be celebrated behind the windows that go.
Task<> AwardWindowTransferProvider::ClearScreenAsync() {
    _signals->Fire(CloseAllWindowsSignal());
    co_await NextFrame();
    co_await Until([this] { return !_windows->HasOpenWindow() && !_windows->HasWindowInQueue(); });
}

Task<> AwardWindowTransferProvider::TransferToSkinAsync(std::string skinId) {
    Ref<ChangeDesignBehaviour> designs;
    for (const auto& unit : _unitsManager->GetAllUnitsOnMap()) {
        auto* own = unit->GetBehaviourByInterface<ChangeDesignBehaviour>();
        if (!designs && own && std::ranges::count(own->GetSkinsNames(), skinId)) designs = own;
    }
    if (!designs) co_return Log::Error("No unit found on the map for this skin - {0}!!!", skinId);

    // The behaviour goes with its unit and with the location, and that ends the wait.
    const auto isOver = [&] { return !designs || designs->IsPurchased(skinId); };
    if (!isOver()) co_await Until(isOver);
    if (!designs) co_return;

    co_await ClearScreenAsync();
    if (designs) designs->ChangeDesign(true, designs->CustomViewId());
}

Task<> AwardWindowTransferProvider::TransferToStorageAsync(std::string unitId) {
    co_await ClearScreenAsync();
    // A player who had enough of them has got money.
    if (!_storage->ExistsId(unitId)) co_return;

    const auto params = std::make_shared<ShopContentWindowParams>();
    params->IsStock = true;
    params->FocusOnUnit = unitId;
    _signals->Fire(OpenWindowSignal{ShopContentWindowParams::WindowName, params});
}

}  // namespace Ombrel::Tuppet
