// The icons of the six kinds of timed event. Templates are their only users, so they need no header.
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/game_event_helper.h"
#include "events/game/event_observer_roles.h"
#include "hud/game/counters/stock_icons.h"
#include "hud/game/icons/base_event_icon_hud_controller.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/events/renovation_events_model.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Tuppet {
namespace {

// The casts come before the division, as whole numbers would turn 3 of 4 into 0 instead of 0.75.
// The share is not held to 1: 6 of 4 gives 1.5. `most` must not be zero.
float ShareOf(int count, int most) { return static_cast<float>(count) / static_cast<float>(most); }

}  // namespace

/// Shows the way to the next stage, and a badge while an order can be filled.
class BigBuildingIconHudController : public BaseEventIconHudController {
    std::string_view Type() const override { return GameEventHelper::Bigbuildingevents; }

    void Subscribe() override {
        // The bar is drawn from the amount of the event's currency in stock, so a change there can
        // move it.
        _subscriptions += _signals->On<StockChangedSignal>([this] { Refresh(); });
        // The wait for an order ends without any other change.
        _subscriptions += _signals->On<EverySecondSignal>([this] {
            if (Object().IsActive()) RefreshBadge();
        });
    }

    void RefreshBadge() {
        _orderReadyAlert->SetActive(ObserverAs<IBigBuildingEventObserver>().ExistOrderReadyToComplete());
    }

    void DrawProgress() override {
        const auto& observer = ObserverAs<IBigBuildingEventObserver>();
        const BigBuildingEventPublicScheme* event = _events->Find(_eventIds.EventId);
        // An event that is unknown or completed has nothing left to show, so the whole icon goes.
        if (!event || observer.IsCompleted(_eventIds)) return SetActiveButton(false);

        // No value means that there is no further stage. With 30 in stock and 120 needed the bar
        // stands at 0.25; without a next stage it is full, and the check mark takes the place of
        // the chest.
        const std::optional<int> needed = observer.GetNextStagePoints(_eventIds);
        _icon->SetSprite(_atlases->GetSprite(event->Config.HudIcon, "ui_icons"));
        _stepProgress->SetShare(needed ? ShareOf(_stock->Count(event->Currency), *needed) : 1);
        _chestObj->SetActive(needed.has_value());
        _checkObj->SetActive(!needed);
        // Sets the badge at once, so that a newly drawn icon doesn't wait for the next second.
        RefreshBadge();
    }

    Ref<ProgressBar> _stepProgress;
    Ref<SceneObject> _orderReadyAlert;
    Ref<SceneObject> _chestObj;
    Ref<SceneObject> _checkObj;
    Inject<BigBuildingEventPublicModel> _events;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(BigBuildingIconHudController);
};
RECORD_DERIVED(BigBuildingIconHudController, BaseEventIconHudController, (_stepProgress, "stepProgress"),
               _orderReadyAlert, _chestObj, _checkObj)
COMPONENT(BigBuildingIconHudController)

/// Shows the next reward, and the way to it.
class ChallengeIconHudController : public BaseEventIconHudController {
    std::string_view Type() const override { return GameEventHelper::Challengeevents; }

    void Subscribe() override {
        // The cast to the role is made during `Initialize`, so an observer of the wrong type
        // already throws there and not at the first drawing.
        _subscriptions += ObserverAs<IChallengeEventObserver>().OnAfterEvent.On([this] { Refresh(); });
        _subscriptions += _signals->On<OnEventRewardTakenSignal>([this] { Refresh(); });
    }

    void DrawProgress() override {
        const auto& observer = ObserverAs<IChallengeEventObserver>();
        const ChallengeEventPublicScheme* event = _events->Find(_eventIds.EventId);
        if (!event || observer.IsCompleted(_eventIds)) return SetActiveButton(false);
        _pointIcon->SetSprite(_atlases->GetSprite(event->Currency, "items"));
        // The prefab's name is put into the format in lower case: "Farm" gives "farm_rush_subs".
        _substrateIcon->SetSprite(_atlases->GetSprite(Format(_substrateFormat, ToLower(event->Prefab)), "ui_icons"));

        const auto next = observer.GetNextReward(_eventIds);
        // The pictures above are already set by now; the bar and the reward stay as they were last
        // drawn.
        if (!next) return Log::Warning("reached max stage in event #{0}", _eventIds.CalendarId);
        if (_stepProgress) _stepProgress->SetShare(ShareOf(_stock->Count(event->Currency), next->Points));
        ShowReward(*next);
    }

    // Shows a single item with its own picture and count, and a larger reward as a chest without a
    // count. An empty reward changes nothing.
    void ShowReward(const IChallengeEventObserver::Stage& stage) {
        const ItemPairs reward = ObserverAs<IChallengeEventObserver>().RewardOf(_eventIds, stage);
        if (reward.empty()) return;
        // The count belongs to one item, so it is hidden for a chest. It is also switched on again
        // here, as the stage before may have hidden it.
        _nextRewardCount->Object().SetActive(reward.size() == 1);
        if (reward.size() > 1) return _icon->SetSprite(_descriptions.ChestOf(stage.RewardTemplate));
        const auto& [id, count] = reward.front();
        // The id may name a good or a unit. The items atlas is tried first, and a miss there is
        // expected: an id of "cow" would then be looked up as "cow_preview" among the units.
        const SpriteRef item = _atlases->TryGetSprite(id, "items");
        _icon->SetSprite(item ? item : _atlases->GetSprite(id + "_preview", "units"));
        _nextRewardCount->SetText("x" + ConvertToCashForm(count));
    }

    Ref<Label> _nextRewardCount;
    Ref<Image> _pointIcon;
    Ref<ProgressBar> _stepProgress;  // optional
    Ref<Image> _substrateIcon;
    // Must keep the `{0}`, which takes the prefab's name.
    std::string _substrateFormat = "{0}_rush_subs";
    ItemDescriptions _descriptions;
    Inject<ChallengePublicModel> _events;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(ChallengeIconHudController);
};
RECORD_DERIVED(ChallengeIconHudController, BaseEventIconHudController, (_nextRewardCount, "nextRewardCount"),
               (_pointIcon, "pointIcon"), (_stepProgress, "stepProgress"), (_substrateIcon, "substrateIcon"),
               (_substrateFormat, "substrateFormat"))
COMPONENT(ChallengeIconHudController)

class QuestEventIconHudController : public BaseEventIconHudController {
    std::string_view Type() const override { return GameEventHelper::Questevents; }

    // The last prize has been won.
    void Subscribe() override {
        // Completion is looked up again at each change of the stock.
        _subscriptions += _signals->On<StockChangedSignal>([this] { Refresh(); });
    }

    void DrawProgress() override {
        // This kind has no progress to draw; the step merely takes the icon away once the event is
        // completed.
        if (ObserverAs<ICompletableEventObserver>().IsCompleted(_eventIds)) SetActiveButton(false);
    }
};
RECORD_DERIVED(QuestEventIconHudController, BaseEventIconHudController)
COMPONENT(QuestEventIconHudController)

/// Shows the event's currency.
class RatingIconHudController : public BaseEventIconHudController {
    std::string_view Type() const override { return GameEventHelper::Ratingevents; }

    void DrawProgress() override {
        const RatingEventPublicScheme* event = _events->Find(_eventIds.EventId);
        // An unknown event or a currency without a sprite leaves the icon's present picture in
        // place.
        if (SpriteRef currency = event ? _atlases->TryGetSprite(event->Currency, "items") : nullptr)
            _icon->SetSprite(std::move(currency));
    }

    Inject<RatingEventsPublicModel> _events;
};
RECORD_DERIVED(RatingIconHudController, BaseEventIconHudController)
COMPONENT(RatingIconHudController)

/// Shows the points in hand, also to a player below the event's level. With several renovations it opens their list.
class RenovationIconHudController : public BaseEventIconHudController {
    std::string_view Type() const override { return "renovationevents"; }

    void Subscribe() override {
        // A changed stage decides anew whether the icon shows, while a changed stock below just
        // redraws the points of an icon that is already there.
        _subscriptions +=
            ObserverAs<IRenovationEventObserver>().OnStageStatusUpdated.On([this] { ShowWhileRunning(); });
        _subscriptions += _signals->On<StockChangedSignal>([this] { Refresh(); });
    }

    // The base class has just set the visibility by the player's level. This runs after it and
    // overrides that, which is how the icon also reaches players below the level.
    void OnDrawn() override { ShowWhileRunning(); }

    void ShowWhileRunning() {
        // Has to precede `Refresh`, which skips an inactive object and would leave the points of a
        // newly shown icon undrawn.
        SetActiveButton(IsEventRunning());
        Refresh();
    }

    void DrawProgress() override {
        // The first number is the points in stock, the second the maximum worked out from the
        // constants.
        const int points = _stock->Count(CurrencyName::RenovationPoints);
        _countTxt->SetText(
            Format(_formatCountTxt, ConvertToCashForm(points), ConvertToCashForm(MaxRenovationPoints(*_constants))));
    }

    void OpenEventWindow() override {
        const auto records = _model->Events();
        // Exactly one record that is not completed opens its own window; none, several, or a
        // single completed one open the list. The size is tested first, so `begin()` is never
        // dereferenced on an empty set of records.
        if (records.size() != 1 || _model->Get(records.begin()->first).IsCompleted)
            return ObserverAs<IRenovationEventObserver>().OpenListWindow();
        // Opens the window for `_eventIds`, which the base class has refreshed just before this
        // call.
        BaseEventIconHudController::OpenEventWindow();
    }

    Ref<Label> _countTxt;
    std::string _formatCountTxt = "{0}/{1}";
    Inject<IStockModel> _stock;
    Inject<ConstantsPublicModel> _constants;
    Inject<RenovationEventsModel> _model;

    RECORD_FRIEND(RenovationIconHudController);
};
RECORD_DERIVED(RenovationIconHudController, BaseEventIconHudController, _countTxt, _formatCountTxt)
COMPONENT(RenovationIconHudController)

class TrailPassIconHudController : public BaseEventIconHudController {
    // Naming the kind is enough here: visibility, countdown and the opening of the window all come
    // from the base class, and its empty `DrawProgress` and `OnDrawn` add nothing.
    std::string_view Type() const override { return "trailpass"; }
};
RECORD_DERIVED(TrailPassIconHudController, BaseEventIconHudController)
COMPONENT(TrailPassIconHudController)

}  // namespace Ombrel::Tuppet
