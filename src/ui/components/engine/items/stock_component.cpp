/*
 * Keeps a label in step with the stock of one item while the component is enabled. `_count` is the
 * number on the label and `_goal` the one last read from the stock; they differ while a gain
 * counts up. Changes are judged by `_goal`, so a repeated signal doesn't restart the count.
 */
#include "ui/components/engine/items/stock_component.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/boot/boot_invoker.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {
namespace {

constexpr float SecondsPerPiece = 0.25f;
constexpr float MostSeconds = 1;

}  // namespace

COMPONENT(StockComponent)

void StockComponent::OnEnable() {
    if (_boot.TryGet() && _boot->HasGameStarted()) return FollowStock();
    KeepWhileRunning(_signals->On<GameStartedSignal>([this] { FollowStock(); }));
}

void StockComponent::FollowStock() {
    KeepWhileRunning(_signals->On<StockChangedSignal>([this](auto& signal) { OnStockChanged(signal); }));
    Write(_goal = _stock->Count(_itemId));
}

void StockComponent::OnStockChanged(const StockChangedSignal& signal) {
    // Whatever item the signal names: of a list it names only the first.
    if (const int count = _stock->Count(_itemId); count != _goal) CountTo(count);
    if (signal.Id != _itemId || !signal.IsPlayTakeSound) return;
    _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseStock.GetMaterialGotOnStockSound(_itemId));
}

void StockComponent::CountTo(int count) {
    _tweener.Kill();
    _goal = count;
    // Taken as double, because the difference of two ints may overflow. A loss, or a gain of one,
    // is written at once.
    const double gain = static_cast<double>(count) - _count;
    if (gain <= 1) return Write(count);

    // A gain of 3 takes (3 - 1) * 0.25 = 0.5 seconds; from a gain of 5 on it is the full second.
    const float seconds = std::min(static_cast<float>(gain - 1) * SecondsPerPiece, MostSeconds);
    // Starts from the number on the label, so a gain that arrives during a count goes on from
    // there.
    const auto step = [this, from = _count, gain](float share) { Write(TruncateToInt(from + gain * share)); };
    _tweener = Tween::Over(this, seconds, step).Eased(Ease::OutCubic).Play();
}

void StockComponent::Write(int count) {
    _count = count;
    _countText->SetText((_showX ? "X" : "") + ConvertToCashForm(count) + _ending);
}

}  // namespace Ombrel::Engine
