/*
 * Keeps one drawn prize between its booking and its showing. `Draw` enters it in the ledger at
 * once, while the signal is held back until `Show` or the next `Draw`.
 */
#include "economy/game/rewards/drawn_prize.h"

#include "economy/engine/rewards/reward_pieces.h"

namespace Ombrel::Tuppet {

void DrawnPrize::Draw(RewardSignal prize) {
    Show();
    _ledger->Sort(prize);
    _ledger->Record(PiecesOf(prize.Reward), prize);
    _prize = std::move(prize.AddPutToTemporaryStock(false));
}

bool DrawnPrize::Show() {
    // Emptied before the signal goes out, so a listener that calls `Show` again finds nothing to
    // repeat.
    auto prize = std::exchange(_prize, std::nullopt);
    if (prize) _signals->Fire(*prize);
    return prize.has_value();
}

void DrawnPrize::ShowFrom(Vec2 position) {
    if (_prize) _prize->AddPosition(position);
    Show();
}

}  // namespace Ombrel::Tuppet
