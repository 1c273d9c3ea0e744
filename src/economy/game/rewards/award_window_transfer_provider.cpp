/*
 * Follows up an award once it is won: a skin is put on a unit that stands on the map, and a unit
 * is shown in the stock part of the shop. Both ways run as tasks held in `_transfers`, close all
 * windows first and go on in the next frame.
 */
#include "economy/game/rewards/award_window_transfer_provider.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/waits.h"
#include "ui/windows/engine/window_names.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/i_change_design_behaviour.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

void AwardWindowTransferProvider::TryOpenAwardWindowById(const std::string& awardID, std::string_view type) {
    // A type that contains both words is treated as a skin only, and one with neither does
    // nothing.
    if (type.contains("Skin")) return _transfers.Start(TransferToSkinAsync(awardID));
    if (type.contains("Unit")) _transfers.Start(TransferToStorageAsync(awardID));
}

// The id is taken by value, since the task runs on after the caller's string may be gone.
Task<> AwardWindowTransferProvider::TransferToSkinAsync(std::string skinId) {
    IChangeDesignBehaviour* designs = nullptr;
    for (const auto& unit : _unitsManager->GetAllUnitsOnMap()) {
        auto* own = unit->GetBehaviourByInterface<IChangeDesignBehaviour>();
        // The first unit that has the skin gets it, even if others could wear it too.
        if (!designs && own && std::ranges::count(own->GetSkinsNames(), skinId)) designs = own;
    }
    if (!designs) co_return Log::Error("No unit found on the map for this skin - {0}!!!", skinId);

    // The behaviour goes with its unit and with the location, and that ends the wait.
    const Ref<BaseUnitBehaviour> behaviour = dynamic_cast<BaseUnitBehaviour*>(designs);
    // `designs` is a bare pointer into the behaviour, so `behaviour` must be tested before each
    // use of it.
    const auto isOver = [&] { return !behaviour || designs->IsPurchased(skinId); };
    if (!isOver()) co_await Until(isOver);
    if (!behaviour) co_return;

    _signals->Fire(CloseAllWindowsSignal());
    co_await NextFrame();
    // The unit may have gone during the frame just waited.
    if (behaviour) designs->ChangeDesign(true, designs->CustomViewId());
}

Task<> AwardWindowTransferProvider::TransferToStorageAsync(std::string unitId) {
    _signals->Fire(CloseAllWindowsSignal());
    co_await NextFrame();

    const auto params = std::make_shared<BaseWindowParams>();
    params->SpecialOptions = {{"IsStock", true}, {"FocusOnUnit", unitId}};
    _signals->Fire(OpenWindowSignal{WindowNames::ShopContentWindow, params});
}

}  // namespace Ombrel::Tuppet
