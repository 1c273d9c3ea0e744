// The two windows that show quest cards. They are asked for by name, so they need no header.
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/views/canvas_orders.h"
#include "features/quests/game/quests/quest_window_item.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/scrolling/expand_items_extension.h"
#include "ui/components/engine/scrolling/hide_items_extension.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// One quest. The HUD lies over it, so that the button of another turns the card; it closes with its quest.
class QuestInfoWindowController : public TypedWindowController<QuestInfoWindowParams>, public IQuestInfoWindow {
public:
    int GetQuestId() const override { return _questId; }

    void UpdateData(int questId) override {
        // A refused call leaves `_questId` alone too, so `GetQuestId` keeps naming the quest that
        // the card is showing.
        if (_card->IsAnimationRunning() || State() == WindowStatesEnum::Closing) return;
        _questId = questId;
        if (!IsQuestOpen()) return BaseWindowController::FireClose();
        _cardData.UserData = QuestWindowItem::Params{questId};
        // Switched on before it gets its data, as `OnEnable` shuts the bubble that the data is
        // about to open.
        _card->Object().SetActive(true);
        _card->SetItemData(_cardData);
    }

    // A request that comes while the card moves is dropped, not put off. Calls that name the base
    // class go round this check.
    void FireClose() override {
        if (!_card->IsAnimationRunning()) BaseWindowController::FireClose();
    }

private:
    static constexpr int HudOverWindows = 1;

    void BeforeOpenHook() override {
        // Kept here, as the parameters belong to the button of the first quest, which uses them again.
        _questId = CustomParams().SelectedQuestId;
        _card->Object().SetActive(false);
        // Lifts the HUD above the window; `BeforeCloseHook` puts it back, so the two signals have
        // to stay a pair.
        _signals->Fire(SetCanvasSortOrderSignal{HudOverWindows});
        OpeningTasks().Start(ShowSelected());
        KeepWhileOpen(_signals->On<GameEventSignal>([this](auto& event) {
            // The event may be about another quest, so the list decides: with 7 on the card, the
            // end of 9 changes nothing. The base class is called directly, so that the window
            // closes even while the card is moving.
            if (event.Eventname == BaseGameEvents::QuestClosed && !IsQuestOpen()) BaseWindowController::FireClose();
        }));
    }

    Task<> ShowSelected() {
        co_await Frames(2);
        // Reads the field after the wait, so a quest chosen in the meantime counts.
        // `AfterShowHook` asks for the same quest, and whichever call finds the card moving is
        // ignored.
        UpdateData(_questId);
    }

    // The card forgets its quest when it is switched off, as for the bank.
    void AfterShowHook() override { UpdateData(_questId); }

    void BeforeCloseHook() override { _signals->Fire(SetCanvasSortOrderSignal{CanvasOrder::Hud}); }
    // `CloseAsync` stops a showing that is still under way, so the card can leave from the middle
    // of it.
    Task<> BeforeCloseHookAsync() override { return _card->CloseAsync(); }

    bool IsQuestOpen() const { return std::ranges::count(_quests->SortedQuests() | std::views::keys, _questId) > 0; }

    Ref<QuestWindowItem> _card;

    int _questId = 0;
    ItemData _cardData;
    Inject<IQuestsManager> _quests;

    RECORD_FRIEND(QuestInfoWindowController);
};
RECORD_DERIVED(QuestInfoWindowController, BaseWindowController, _card)
COMPONENT(QuestInfoWindowController)

/// All open quests side by side. It closes when the last card has been hidden.
class QuestWindowController : public TypedWindowController<BaseWindowParams> {
    void Initialize() override {
        _backButton->SetOnlyListener([this] { ClickOnCollapseMask(); });
    }

    void BeforeOpenHook() override {
        std::vector<QuestWindowItem::Params> cards;
        for (const auto& [id, quest] : _quests->SortedQuests()) cards.push_back({id});
        _scroll->SetData(cards);
        _nothing->SetActive(cards.empty());

        // No time at all, so a mask left over from the last opening is gone at once.
        SetMask(false, 0);
        KeepWhileOpen(_expand->OnExpand.On([this](int) { SetMask(true, 0.3f); }));
        KeepWhileOpen(_expand->OnCollapse.On([this](int) { CheckMask(); }));
        KeepWhileOpen(_hide->OnHide.On([this](int) { CheckMask(); }));
        // The exchange gives back true just once, so the first opening goes without `Appear`.
        // Later ones follow a closing that called `Disappear`, and call its counterpart.
        if (!std::exchange(_firstOpen, false)) _appear->Appear();
    }

    void BeforeCloseHook() override { _appear->Disappear(); }

    // Runs after a card has collapsed or been hidden. With no card left the window closes;
    // otherwise the mask goes only when no card is expanded, so of two expanded cards the first to
    // collapse leaves it on.
    void CheckMask() {
        if (_hide->GetShownItemIndexes().empty()) return FireClose();
        if (_expand->GetExpandedItemIndexes().empty()) SetMask(false, 0.2f);
    }

    void SetMask(bool isOn, float seconds) {
        SceneObject& mask = _backButton->Object();
        // Taps are switched at once and only the scale takes time, so a shrinking mask no longer
        // catches any.
        mask.GetOrAdd<OpacityGroup>().SetInteractable(isOn);
        mask.GetOrAdd<OpacityGroup>().SetTakesPointers(isOn);
        // A quick change from expanding to collapsing would otherwise leave two tweens pulling at
        // the same scale.
        _maskTween.Kill();
        _maskTween = ScaleTo(mask, isOn ? Vec2{1, 1} : Vec2{}, seconds).Eased(Ease::OutBack).Play();
    }

    void ClickOnCollapseMask() {
        const std::vector<int> expanded = _expand->GetExpandedItemIndexes();
        // One card for each tap. Its `OnCollapse` then leads to `CheckMask`, which decides whether
        // the mask may go.
        if (!expanded.empty()) _expand->Collapse(expanded.front());
    }

    Ref<CustomizableScroll> _scroll;
    Ref<AppearExtension> _appear;
    Ref<ExpandItemsExtension> _expand;
    Ref<HideItemsExtension> _hide;
    Ref<Button> _backButton;
    Ref<SceneObject> _nothing;

    bool _firstOpen = true;
    Tween _maskTween;
    Inject<IQuestsManager> _quests;

    RECORD_FRIEND(QuestWindowController);
};
RECORD_DERIVED(QuestWindowController, BaseWindowController, _scroll, _appear, _expand, _hide,
               (_backButton, "backButton"), _nothing)
COMPONENT(QuestWindowController)

}  // namespace Ombrel::Tuppet
