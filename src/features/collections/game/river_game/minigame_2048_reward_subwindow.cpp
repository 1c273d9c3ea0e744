/*
 * Plays the payout at the end of a game and hands the rewards over. ShowAsync hides the chips one
 * by one and puts a view of each payment in its place, gathers those views into one slot per item,
 * then swaps them for views of the totals. Expect has to come before ShowRewards, because both the
 * slots and the final views are made from _totals. _views holds the views now on show, and
 * _isShown opens the way to Collect, which empties _totals so that a later CollectLeft has nothing
 * to repeat.
 */
#include "features/collections/game/river_game/minigame_2048_reward_subwindow.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "buildings/game/river_game/river_station_unit_behaviour.h"
#include "core/engine/signals/reward_signal.h"
#include "core/game/currency_name.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto MechanicTag = Minigame2048WindowParams::WindowName;

}  // namespace

COMPONENT(Minigame2048RewardSubwindow, Collect)

void Minigame2048RewardSubwindow::OnCreate() {
    _rewardTemplate->Object().SetActive(false);
    _collectButton->SetOnlyListener([this] { Collect(); });
}

void Minigame2048RewardSubwindow::Init() {
    // The show goes first, so that it can't add views or switch parts on while the rest is being
    // reset.
    _show.Clear();
    _isShown = false;
    _totals.clear();
    // The list is emptied before its views are destroyed. A view that is gone by now reads as null
    // and is skipped.
    for (const auto& view : std::exchange(_views, {}))
        if (view) view->Object().Destroy();
    _contentUp->Object().SetActive(false);
    _contentDown->Object().SetActive(false);
    _content->SetActive(false);
    _fader->SetAlpha(0);
}

ItemPairs Minigame2048RewardSubwindow::Total(const ItemPairs& payments) {
    // Payments of 2 wood, 1 stone and 3 wood come out as 5 wood, 1 stone.
    OrderedMap<std::string, int> sums;
    for (const auto& [id, count] : payments) sums[id] += count;
    return {sums.begin(), sums.end()};
}

// ---- The show

void Minigame2048RewardSubwindow::ShowRewards(std::vector<Ref<Minigame2048Chip>> chips, ItemPairs payments) {
    _show.Start(ShowAsync(std::move(chips), std::move(payments)));
}

Task<> Minigame2048RewardSubwindow::ShowAsync(std::vector<Ref<Minigame2048Chip>> chips, ItemPairs payments) {
    constexpr float GatherSeconds = 0.7f;
    _content->SetActive(true);
    while (!chips.empty()) {
        // Chips turn in random order. The same index is read and erased in both lists, which keeps
        // each chip with its own payment.
        const int next = _random->Range(0, static_cast<int>(chips.size()));
        MakeView(payments[next], chips[next]->Object().WorldPosition(), 0, 0.7f);
        chips[next]->Hide();
        chips.erase(chips.begin() + next);
        payments.erase(payments.begin() + next);
        co_await Delay(0.2);
    }
    co_await Delay(0.2);

    // Taking the views out leaves _views free for the totals, so Collect never meets a single
    // payment. From here each view is held by its tween's callback, which destroys it on arrival.
    for (const auto& view : std::exchange(_views, {}))
        MoveTo(view->Object(), SlotOf(view->MaterialId()), GatherSeconds)
            .Eased(Ease::InCubic)
            .OnComplete([view] { view->Object().Destroy(); })
            .Play();
    FadeTo(*_fader, 1, GatherSeconds).Eased(Ease::OutCubic).Play();
    co_await Delay(GatherSeconds);

    // The totals start at 0.7, the scale at which the single views ended, so the swap doesn't show
    // as a jump. SlotOf answers in the space of _rewardsParent, while MakeView wants a world
    // position.
    for (const ItemPair& total : _totals)
        MakeView(total, _rewardsParent->ToWorld().Point(SlotOf(total.first)), 0.7f, 1);
    co_await Delay(0.4);
    _contentUp->Object().SetActive(true);
    _contentDown->Object().SetActive(true);
    _isShown = true;
    co_await WhenAll(_contentUp->OpenAsync(), _contentDown->OpenAsync());
}

// Slots are centred on zero. Three items stand at -200, 0 and 200; seven have six gaps, so the
// width drops to 1000 / 6 and the row runs from -500 to 500. A single item has no gap to divide by
// and stands at 0.
Vec2 Minigame2048RewardSubwindow::SlotOf(std::string_view itemId) const {
    constexpr float MostWidth = 1000, SlotWidth = 200;
    const auto slot = std::ranges::find(_totals, itemId, &ItemPair::first) - _totals.begin();
    const auto last = static_cast<float>(_totals.size() - 1);
    // A long row moves closer together, so that it stays on the screen.
    const float width = last > 0 ? std::min(SlotWidth, MostWidth / last) : SlotWidth;
    return {(static_cast<float>(slot) - last / 2) * width, 0};
}

MaterialItemBehaviour& Minigame2048RewardSubwindow::MakeView(const ItemPair& reward, Vec2 position, float startScale,
                                                             float endScale) {
    SceneObject& object = CopyOf(_rewardTemplate->Object(), *_rewardsParent, true);
    auto& view = *object.Get<MaterialItemBehaviour>();
    view.SetupMaterial(reward.first);
    if (CurrencyName::IsCurrencySoftOrHard(reward.first)) view.SetPicture("a_lot_of_" + reward.first, "items");
    view.SetupCountWithX(reward.second);
    object.SetWorldPosition(position);
    object.SetLocalScale({startScale, startScale});
    ScaleTo(object, {endScale, endScale}, 0.4f)
        .Eased(Ease::OutBack)
        .OnComplete([this] { _sound->PlaySound(SFX::UI().MiniGame2048.ItemToXpCollection); })
        .Play();
    _views.emplace_back(view);
    return view;
}

// ---- Collecting

void Minigame2048RewardSubwindow::Fly(const ItemPair& reward, Vec2 position) {
    RewardSignal signal(reward, MechanicTag);
    _signals->Fire(signal.AddPosition(position).AddPutToTemporaryStock(false));
}

void Minigame2048RewardSubwindow::Collect() {
    // Taking the flag down at once makes a second tap do nothing.
    if (!std::exchange(_isShown, false)) return;
    // The window calls CollectLeft after it closes; totals left here would fly a second time.
    _totals.clear();
    for (const auto& view : std::exchange(_views, {})) {
        Fly({view->MaterialId(), view->MaterialCount()}, view->Object().WorldPosition());
        ScaleTo(view->Object(), {0, 0}, 0.4f)
            .Eased(Ease::InCubic)
            .OnComplete([view] { view->Object().Destroy(); })
            .Play();
    }
    // The panels close inside _show, and OnHide fires without waiting for them.
    _show.Start(WhenAll(_contentUp->CloseAsync(true), _contentDown->CloseAsync(true)));
    OnHide.Fire();
}

void Minigame2048RewardSubwindow::CollectLeft() {
    // Works at any point of the show, since _totals is complete before the first chip turns. The
    // exchange makes a second call harmless.
    for (const ItemPair& reward : std::exchange(_totals, {})) Fly(reward, Object().WorldPosition());
}

}  // namespace Ombrel::Tuppet
