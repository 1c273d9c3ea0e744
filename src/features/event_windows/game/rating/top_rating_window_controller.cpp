/*
 * Shows a top sorted by points and draws it again at each update for its own id. Changes are
 * measured against the previous top at first, then against what was shown last. The dock is
 * released during a redraw and follows again once the player's row has finished its move, or at
 * once if there is no move.
 */
#include "features/event_windows/game/rating/top_rating_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/utility/raw_data_converter.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TopRatingWindowController)

Task<> TopRatingWindowController::BeforeOpenHookAsync() {
    const Top* before = _tops->GetPreviousTop(CustomParams().TopId);
    // Without a previous top, the present one is measured against itself.
    _initialData = before ? *before : CustomParams().TopScheme.Top;
    return {};
}

void TopRatingWindowController::BeforeOpenHook() {
    _heading.StartTimer(CustomParams().EndDate, [this] { FireClose(); });
    _heading.ShowTexts(CustomParams().Title, CustomParams().Description);
    KeepWhileOpen(_tops->OnTopDataUpdated.On([this](const std::string& topId) { OnDataUpdated(topId); }));

    Show(CustomParams().TopScheme.Top);
    if (_table->OwnRow()) _table->CentreOn(_table->OwnRow()->Object());
    _dock->Follow();
}

void TopRatingWindowController::Show(Top top) {
    // Players with equal points keep the order in which the data brought them.
    std::ranges::stable_sort(top.Rows, std::greater(), &TopPlayer::Points);
    _updatedData = std::move(top);
    _emptyNote->SetActive(_updatedData.Rows.empty());
    _table->Show(_updatedData.Rows,
                 {&*_initialData, _atlases->GetSprite(CustomParams().Icon, "items"), Prizes(), false});
}

std::vector<PlaceTable::Prize> TopRatingWindowController::Prizes() {
    std::vector<PlaceTable::Prize> prizes;
    for (const EventRewardGroupScheme& group : CustomParams().Prizes)
        prizes.push_back({group.StartPlace, group.EndPlace, group.Title,
                          _ledger->WonNow(RawDataConverter::ToStringIntPairs(group.Reward))});
    return prizes;
}

void TopRatingWindowController::OnDataUpdated(const std::string& topId) {
    if (topId != CustomParams().TopId) return;
    Log::Message("updated data for rating {0}", topId);
    // An earlier move must end first, or its last step would set the dock following in the middle
    // of this one.
    _move.Clear();
    _dock->Release();

    // Position and place are read before `Show` replaces the rows. The 0 is never compared, as a
    // missing position returns first.
    const std::optional<int> position = _table->OwnPosition();
    const int place = position ? _table->OwnRow()->Place() : 0;
    _initialData = std::move(_updatedData);
    Show(_tops->GetData(topId).Top);
    if (!position || !_table->OwnRow() || _table->OwnRow()->Place() == place) return _dock->Follow();

    // The lambda captures nothing because it is gone before the coroutine ends. Parameters live in
    // the coroutine's own frame.
    _move.Start([](TopRatingWindowController& window, int from, int oldPlace) -> Task<> {
        co_await window._table->MoveOwnRowFrom(from, oldPlace);
        window._dock->Follow();
    }(*this, *position, place));
}

void TopRatingWindowController::BeforeCloseHook() {
    _move.Clear();
    _table->StopMoving();
    _heading.StopTimer();
}

void TopRatingWindowController::AfterCloseHook() {
    _dock->Release();
    _table->Clear();
}

}  // namespace Ombrel::Tuppet
