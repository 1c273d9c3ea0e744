/*
 * Records a prize at the draw, then holds its signal back until it is shown.
 */
#include "economy/engine/rewards/drawn_prize.h"

#include "economy/engine/rewards/reward_pieces.h"

namespace Ombrel::Engine {

void DrawnPrize::Draw(RewardSignal prize) {
    // A prize still held is fired first, or the new one would replace it unseen.
    Show();
    _ledger->Sort(prize);
    _ledger->Record(PiecesOf(prize.Reward), prize);
    _prize = std::move(prize.AddPutToTemporaryStock(false));
}

bool DrawnPrize::Show(std::function<void()> onSeen) {
    // Emptied before the signal fires, so a nested call finds nothing to show twice.
    auto prize = std::exchange(_prize, std::nullopt);
    if (prize && onSeen) prize->SetOnClose(std::move(onSeen));
    if (prize) _signals->Fire(*prize);
    return prize.has_value();
}

void DrawnPrize::ShowFrom(Vec2 position, std::function<void()> onSeen) {
    if (_prize) _prize->AddPosition(position);
    Show(std::move(onSeen));
}

}  // namespace Ombrel::Engine
