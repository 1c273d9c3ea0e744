/*
 * Turns game events into toasts for the HUD. Each observer gets the toast manager in `Initialize`,
 * listens to the one game event signal, picks the events it knows, fills a toast of its kind and
 * queues it with an id and an optional command for a tap. Texts come mostly from rows of the toast
 * balance, found by the toast's id. The commands look up their building when they run, not when
 * the toast is made. The end of the file compares toasts with each other and binds the observers
 * in the container.
 */
#include "hud/game/toasts/toast_observers.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/game/messages/toasts_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/game/halvyn_game_events.h"
#include "core/game/text_helper.h"
#include "flow/engine/commands/click_command.h"
#include "flow/engine/commands/window_commands.h"
#include "flow/engine/friends/friends_manager.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/text/rich_text.h"
#include "map/engine/camera/camera_commands.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/player/level_available.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/locations/location_manager.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

using Command = std::shared_ptr<ICommand>;

// Only builds the command; the camera moves when it is launched.
Command FlyTo(Vec2 position) { return std::make_shared<MoveCameraToPositionCommand>(position, std::nullopt, true); }

/// Looks for the building at the tap, since a visit or the edit mode may have put a new one in its place.
class TapFirstUnitCommand : public ICommand {
public:
    explicit TapFirstUnitCommand(std::string unitId) : _unitId(std::move(unitId)) {}

    Task<> LaunchAsync() override {
        const UnitList units = _units->GetInstants(_unitId);
        // The toast may be tapped in another town or after the building has gone; the tap then
        // leads nowhere.
        if (units.empty() || _locations->Mode() != LocationMode::Home) co_return;
        // A local of the coroutine, so it lives until the awaited tap has ended.
        ClickIClickableCommand tap(units.front()->StateMachine());
        co_await tap.LaunchAsync();
    }

private:
    std::string _unitId;
    Inject<UnitService> _units;
    Inject<LocationManager> _locations;
};

/// Shows where the building stands at the tap. Its index stays, while an edit or a visit puts a new one in its place.
class ShowUnitCommand : public ICommand {
public:
    explicit ShowUnitCommand(int index) : _index(index) {}

    Task<> LaunchAsync() override {
        const Ref unit = _units->GetBoundedUnitPublicAndControllerByIndex(_index).Controller;
        if (!unit || _locations->Mode() != LocationMode::Home) co_return;
        // Kept in a local so that the command outlives its own flight.
        const Command flight = FlyTo(unit->CalculateUnitVisualCenter());
        co_await flight->LaunchAsync();
    }

private:
    int _index;
    Inject<UnitService> _units;
    Inject<LocationManager> _locations;
};

// Common ground of the observers: it holds the subscription and the way into the queue, and leaves
// to derived classes which events matter and what the toast says.
class BaseToastEventObserver : public IToastObserver {
public:
    void Initialize(ToastManager& manager) final {
        // Set before the subscription, as a handler may queue a toast at the first event. The
        // pointer is not owned, so the manager must outlive the observer.
        _manager = &manager;
        _events = _signals->On<GameEventSignal>([this](const GameEventSignal& event) { OnGameEventSignal(event); });
    }

protected:
    virtual void OnGameEventSignal(const GameEventSignal& event) = 0;

    // Takes the toast by value, so that a caller fills it, moves it in and leaves the id and
    // command to this method. The command may be null; the toast view then shows no arrow.
    template <class Kind>
    void Enqueue(Kind toast, int id, Command command) {
        toast.Id = id;
        toast.Command = std::move(command);
        _manager->EnqueueToast(std::make_shared<Kind>(std::move(toast)));
    }

    /// Null, with an error in the log, when the balance lacks it.
    const ToastPublicItem* FindConfig(int id) const {
        const ToastPublicItem* config = _toasts->Content().Find(id);
        if (!config) Log::Error("toastsPublicModel not faund config id {0}!!!", id);
        return config;
    }

    Inject<SignalBus> _signals;
    Inject<UnitService> _units;
    Inject<ToastsPublicModel> _toasts;

private:
    ToastManager* _manager = nullptr;
    Subscription _events;
};

/// New land is ready.
class SimpleEventToastObserver : public BaseToastEventObserver {
protected:
    // Text, sprite and atlas come from the balance row with this id, and the same id goes into the
    // toast. Without a row there is no toast.
    void EnqueueSimple(int id, Command command, std::vector<std::string> titleParameters = {}) {
        const ToastPublicItem* config = FindConfig(id);
        if (!config) return;
        SimpleToast toast;
        toast.TitleKey = config->Text;
        toast.TitleParameters = std::move(titleParameters);
        toast.SpriteKey = FromValue<std::string>(config->ViewParams.GetOr("icon"), "icon");
        toast.AtlasKey = FromValue<std::string>(config->ViewParams.GetOr("atlas"), "atlas");
        Enqueue(std::move(toast), id, std::move(command));
    }

    /// Null in a town without such a building.
    Command TapFirst(const std::string& unitId) const {
        // Checked now only to decide whether the toast gets an arrow; the command checks again at
        // the tap.
        return _units->GetInstants(unitId).empty() ? nullptr : std::make_shared<TapFirstUnitCommand>(unitId);
    }

private:
    static constexpr int GameZoneToastId = 1;

    // Derived observers override this, so the land toast comes from this class alone and is not
    // repeated by each of them.
    void OnGameEventSignal(const GameEventSignal& event) override {
        if (event.Eventname != BaseGameEvents::GameZoneComplete) return;
        // The event carries a grid cell, while the camera needs a place in the world.
        EnqueueSimple(GameZoneToastId, FlyTo(_grid->CellToWorld(event.GetParam<Vec2Int>(EventParams::Position))));
    }

    Inject<TilemapGridService> _grid;
};

/// Trucks, ships, carts and orders. What arrives while the first town loads is old news, and a beginner has enough to
/// read.
class OrderToastObserver : public SimpleEventToastObserver {
    // These numbers must match ids of rows in the toast balance, or the lookup fails and nothing
    // is shown.
    static constexpr int DeliveryToastId = 4;
    static constexpr int HalvynToastId = 5;
    static constexpr int PortToastId = 6;
    static constexpr int TradingPostToastId = 9;
    static constexpr int FirstLevel = 4;

    void OnGameEventSignal(const GameEventSignal& event) override {
        // Events that come too early are dropped, not kept for later.
        if (!_isActive || !_player->IsAvailableLevel(FirstLevel)) return;
        const std::string& name = event.Eventname;
        if (name == HalvynGameEvents::DeliveryTruckArrive) EnqueueSimple(DeliveryToastId, TapFirst("s_delivery"));
        if (name == HalvynGameEvents::CreateNewMarketOrder) EnqueueSimple(HalvynToastId, TapFirst("s_market"));
        if (name == HalvynGameEvents::PortShipArrive) EnqueueSimple(PortToastId, TapFirst("s_port"));
        if (name == HalvynGameEvents::TradingPostCartArrive)
            EnqueueSimple(TradingPostToastId, TapFirst("trading_post"));
    }

    Inject<ILevelAvailable> _player;
    bool _isActive = false;
    // The base is built before this member, so `_signals` can be used here. The flag is never
    // taken back, so later loads silence nothing.
    Subscription _loaded = _signals->On<LocationLoadedSignal>([this] { _isActive = true; });
};

/// A friend has filled a crate for the player.
class HelpToastObserver : public SimpleEventToastObserver {
    static constexpr int HelpToastId = 8;

    void OnGameEventSignal(const GameEventSignal& event) override {
        if (event.Eventname != HalvynGameEvents::DeliveryHelpArrive) return;
        const FriendItemData helper = _friends->GetFriendProfileSchema(event.GetParam<int>(EventParams::UserID));
        // The name goes into a text that reads markup, so it is escaped; otherwise signs in it
        // could be taken for tags.
        EnqueueSimple(HelpToastId, TapFirst("s_delivery"), {EscapeRichText(helper.Name)});
    }

    Inject<FriendsManager> _friends;
};

// Tells of a finished collection; a tap leads to the museum, if the town has one.
class CollectedCollectionItemObserver : public SimpleEventToastObserver {
    static constexpr int CollectablesToastId = 7;

    void OnGameEventSignal(const GameEventSignal& event) override {
        if (event.Eventname == BaseGameEvents::CollectionFinish) EnqueueSimple(CollectablesToastId, TapFirst("museum"));
    }
};

/// A timed event has ended, and no prize tells of it. Each kind has a row in the balance that names it.
class EventOverToastObserver : public SimpleEventToastObserver {
    void OnGameEventSignal(const GameEventSignal& event) override {
        if (event.Eventname != BaseGameEvents::EventOver) return;
        // The id is not fixed in code: a row counts when both its event name and its observer type
        // match, and each such row gives a toast of its own.
        for (const auto& [id, toast] : _toasts->Content())
            if (toast.GameEvent == event.Eventname &&
                toast.ObserverType == event.GetParam<std::string>(EventParams::Type))
                _telling.Start(TellAfterLesson(id));
    }

    // A lesson gets no toasts, and this one would not come again.
    Task<> TellAfterLesson(int id) {
        // Outside a lesson nothing is awaited and the toast is queued straight away.
        if (_game->IsTutorialState()) co_await Until([this] { return !_game->IsTutorialState(); });
        // No command, so the toast has no arrow.
        EnqueueSimple(id, nullptr);
    }

    Inject<IGameManager> _game;
    // Holds the tasks that wait for a lesson to end. Declared last, it is destroyed before
    // `_game`, which they read.
    TaskScope _telling;
};

/// A construction's time is up, and the player has what it takes to complete it.
class BuildingToastObserver : public BaseToastEventObserver {
    static constexpr int FreeBuildToastId = 2;
    static constexpr int BuildToastId = 3;

    void OnGameEventSignal(const GameEventSignal& event) override {
        if (event.Eventname != HalvynGameEvents::UnitBuildTimeComplete) return;
        const auto [scheme, unit] =
            _units->GetBoundedUnitPublicAndControllerByIndex(event.GetParam<int>(EventParams::Instance));
        // The building may be gone by the time its event arrives; the scheme is read only after
        // this check.
        if (!unit) return;
        const ItemPairs& required = scheme->GetUnitBalanceConfig(unit->Data.Instance, 0).BuildRequire;
        // Nothing is set aside here, so the stock may have changed again by the time of the tap.
        if (!required.empty() && !_stock->HasItems(required)) return;

        // An empty list gives toast 2 with the free mark; a list the stock can cover gives toast 3
        // with its items in the text.
        const int id = required.empty() ? FreeBuildToastId : BuildToastId;
        const ToastPublicItem* config = FindConfig(id);
        if (!config) return;
        BuildingToast toast;
        toast.Text = config->Text;
        toast.Required = TextHelper::InsertItems(required);
        // A unit with the id "mine" gets the sprite "mine_preview" from the atlas "units".
        toast.Icon = _atlases->GetSprite(unit->Id() + "_preview", "units");
        toast.IsFree = required.empty();
        // The command gets the index and not the controller, which may be replaced before the tap.
        Enqueue(std::move(toast), id, std::make_shared<ShowUnitCommand>(unit->Index()));
    }

    Inject<IStockModel> _stock;
    Inject<SpriteAtlasManager> _atlases;
};

/// Tells of each stage once in a run of the game.
class AchievementsToastObserver : public BaseToastEventObserver {
    static constexpr int AchievementsTab = 1;

    void OnGameEventSignal(const GameEventSignal& event) override {
        if (event.Eventname != BaseGameEvents::AchievementCompleted) return;
        const int id = event.GetParam<int>(EventParams::ID);
        const AchievementPublicScheme* scheme = (*_achievements)[id];
        if (!scheme) return;
        const int stages = scheme->GetMaxStageUnderPoints(_model->GetPoints(id));
        // If 2 stages were told, an event that finds 2 is silent and one that finds 3 is told.
        // `contains` comes first because the brackets alone would insert an entry.
        if (_announced.contains(id) && _announced[id] >= stages) return;
        _announced[id] = stages;

        AchievementToast toast;
        toast.TitleKey = scheme->Title;
        // One less than the stages reached: the third stage gives 2.
        toast.Progress = stages - 1;
        toast.Icon = _quests->GetMissionIcon(scheme->Mission);
        const auto params = std::make_shared<BaseWindowParams>();
        params->SpecialOptions.Set("TabIndex", AchievementsTab);
        // The id is the achievement's own and names no row of the toast balance; the title comes
        // from the achievement's scheme.
        Enqueue(std::move(toast), id, std::make_shared<OpenWindowCommand>("ProfileWindow", params));
    }

    Inject<AchievementsPublicModel> _achievements;
    Inject<AchievementsModel> _model;
    Inject<IQuestsManager> _quests;
    std::map<int, int> _announced;
};

}  // namespace

// A toast of another kind casts to null and is unequal. The parameters count, so help from two
// friends with different names gives two different toasts; id and command play no part.
bool SimpleToast::Equals(const BaseToastviewParams& other) const {
    const auto* same = dynamic_cast<const SimpleToast*>(&other);
    return same && same->TitleKey == TitleKey && same->TitleParameters == TitleParameters &&
           same->SpriteKey == SpriteKey;
}

// Two buildings with the same picture and text are equal here, even if their commands lead to
// different places.
bool BuildingToast::Equals(const BaseToastviewParams& other) const {
    const auto* same = dynamic_cast<const BuildingToast*>(&other);
    return same && same->Text == Text && same->Icon == Icon;
}

// The progress is left out, so two stages of one achievement are equal.
bool AchievementToast::Equals(const BaseToastviewParams& other) const {
    const auto* same = dynamic_cast<const AchievementToast*>(&other);
    return same && same->TitleKey == TitleKey;
}

// An observer works only once it is bound here under the interface, so a new one needs its own
// line. The first is bound for its land toast, besides being the base of others.
void InstallToastObservers(Container& container) {
    container.Bind<SimpleEventToastObserver>().As<IToastObserver>();
    container.Bind<OrderToastObserver>().As<IToastObserver>();
    container.Bind<HelpToastObserver>().As<IToastObserver>();
    container.Bind<CollectedCollectionItemObserver>().As<IToastObserver>();
    container.Bind<EventOverToastObserver>().As<IToastObserver>();
    container.Bind<BuildingToastObserver>().As<IToastObserver>();
    container.Bind<AchievementsToastObserver>().As<IToastObserver>();
}

}  // namespace Ombrel::Tuppet
