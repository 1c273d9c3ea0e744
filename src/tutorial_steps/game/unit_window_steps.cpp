// The steps that open the window of a building or a field.
#include "buildings/game/luck/attraction_window_params.h"
#include "buildings/game/market/market_unit_behaviour.h"
#include "buildings/game/store/commerce_unit_behaviour.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/lost_window.h"
#include "kit/base/tasks/waits.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/window_watch.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/base_market_unit_behaviour.h"
#include "units/engine/behaviours/highlight_unit_behaviour.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Gives the steps below their unit and its behaviours. Both lookups throw instead of returning
// null, so a step can chain calls on the result.
class BaseUnitWindowCommand : public BaseTutorialCommand {
protected:
    /// That of "instanceId", or else the first of "unitId".
    UnitController& FindUnit() const {
        // An "instanceId" that leads to no unit is not an error yet: the search goes on with
        // "unitId". With instance 7 gone and "unitId" set to "s_mall", the first mall is taken.
        if (UnitController* unit = Setting("instanceId") ? _units->Get(Required<int>("instanceId")) : nullptr)
            return *unit;
        if (!Setting("unitId")) throw std::runtime_error("Cant find unit");
        const std::string id = RequiredText("unitId");
        if (UnitController* unit = _units->GetFirstUnitById(id)) return *unit;
        // A unit that is missing from the map gets an exception type of its own, unlike a step
        // whose settings name no unit.
        throw VainDeed("Unit with id " + id + " not found on map");
    }

    // The role may be an interface or a concrete behaviour. The error names both the unit and the
    // role that it lacks.
    template <class Role>
    static Role& BehaviourOf(const UnitController& unit) {
        if (Role* behaviour = unit.GetBehaviourByInterface<Role>()) return *behaviour;
        throw std::runtime_error(Format("The unit {0} has no {1}", unit.Data.Id, TypeOf<Role>()->Name));
    }

    Inject<UnitsManager> _units;
};

// ---- Workshops and farms

template <class Role>
class BaseOpenCraftWindowTutorialCommand : public BaseUnitWindowCommand {
    // Asks the unit's behaviour for its window and ends at once, without waiting for the window to
    // show. The subclasses differ only in the role, which has to offer CallCraftWindow.
    Task<int> RunAsync() override {
        BehaviourOf<Role>(FindUnit()).CallCraftWindow(true);
        co_return SuccessExit();
    }
};

class OpenCraftWindowTutorialCommand : public BaseOpenCraftWindowTutorialCommand<IUnitCraftBehaviour> {};
REGISTER_TYPE(ICommand, OpenCraftWindowTutorialCommand, "OpenCraftWindowTutorialCommand")

class OpenFeedingWindowTutorialCommand : public BaseOpenCraftWindowTutorialCommand<IUnitFeederBehaviour> {};
REGISTER_TYPE(ICommand, OpenFeedingWindowTutorialCommand, "OpenFeedingWindowTutorialCommand")

// ---- Fields

/// The field keeps its outline after the step, until the player turns to something else.
class BaseOpenFieldOperateWindowCommand : public BaseUnitWindowCommand {
    // RunAsync writes into the CustomParams of the result without a check, so an override has to
    // return a signal that carries them.
    virtual OpenWindowSignal ConstructOpenWindowSignal() const = 0;

    Task<int> RunAsync() override {
        UnitController& field = FindUnit();
        // Read before anything is changed. A unit that is no field throws here, with no window
        // asked for and no highlight set, and the outline later uses the ripeness found at this
        // moment.
        const bool isRipe = BehaviourOf<IGrower>(field).GetState() == IGrower::State::Growed;
        // Building the request can throw as well, for instance over a faulty product list, so it
        // also comes before the highlight and the signal.
        OpenWindowSignal request = ConstructOpenWindowSignal();
        // Set for each kind of field window alike, replacing whatever the subclass chose for these
        // two.
        request.CustomParams->MissClickBehaviour = WindowMissClickEffect::Block;
        request.CustomParams->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        _units->SetHighlightedUnit(&field);
        _signals->Fire(request);

        // The behaviour may have to be added to the field first, which is why it is awaited.
        const auto highlight = co_await field.StateMachine().GetOrAddBehaviour("Highlight", BehaviourSet::State);
        // The cast is to a reference, so a "Highlight" behaviour of another type throws
        // std::bad_cast instead of giving null.
        dynamic_cast<HighlightUnitBehaviour&>(*highlight).HighlightUnit(nullptr, isRipe);
        co_return SuccessExit();
    }
};

class OpenFieldHarvestWindowCommand : public BaseOpenFieldOperateWindowCommand {
    OpenWindowSignal ConstructOpenWindowSignal() const override { return {"IGroverWindows/HarvestWindow"}; }
};
REGISTER_TYPE(ICommand, OpenFieldHarvestWindowCommand, "OpenFieldHarvestWindowCommand")

class OpenFieldPlantWindowCommand : public BaseOpenFieldOperateWindowCommand {
    OpenWindowSignal ConstructOpenWindowSignal() const override {
        const auto params = std::make_shared<PlantWindowParams>();
        params->IgnoreSafeArea = true;
        params->Plants = PlantsToPlant();
        return {PlantWindowParams::WindowName, params};
    }

    PlantOffers PlantsToPlant() const {
        // A setting that is there but null counts as missing.
        if (!Setting("requiredProducts") || Setting("requiredProducts")->IsNull())
            throw std::runtime_error("OpenFieldPlantWindowCommand fail! RequiredProducts not set");
        PlantOffers plants;
        // Each product becomes a key with a default offer. TryAdd refuses a key that it has
        // already, so a list of wheat, corn, wheat throws at the third entry.
        for (const std::string& id : Required<std::vector<std::string>>("requiredProducts"))
            if (!plants.TryAdd(id, {})) throw std::runtime_error(Format("The product {0} is listed twice", id));
        return plants;
    }
};
REGISTER_TYPE(ICommand, OpenFieldPlantWindowCommand, "OpenFieldPlantWindowCommand")

// ---- The lucky wheel and the cinema

class BaseOpenAttractionCommand : public BaseUnitWindowCommand {
protected:
    // The names are kept as plain pointers while the task runs, so they have to outlive it. The
    // callers pass literals and constants of the params class, which do.
    Task<int> OpenAsync(const char* unitId, const char* behaviourKey, const char* window) {
        const auto params = std::make_shared<AttractionWindowParams>();
        params->UnitBehaviour = _units->FindUnitForTutor(0, unitId).StateMachine().GetBehaviour(behaviourKey);
        // Checked before the signal is fired, so the window is never asked for without the
        // behaviour that it is to show.
        if (!params->UnitBehaviour) throw std::runtime_error(Format("The unit {0} has no {1}", unitId, behaviourKey));
        params->TutorialMode = true;
        params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{window, params});
        co_return SuccessExit();
    }
};

class OpenLuckyShotWindowTutorialCommand : public BaseOpenAttractionCommand {
    Task<int> RunAsync() override {
        return OpenAsync("lucky_shot", "LuckyWheel", AttractionWindowParams::FortuneWheelWindow);
    }
};
REGISTER_TYPE(ICommand, OpenLuckyShotWindowTutorialCommand, "OpenLuckyShotWindowTutorialCommand")

class OpenTheatreWindowTutorialCommand : public BaseOpenAttractionCommand {
    Task<int> RunAsync() override { return OpenAsync("theatre", "Cinema", AttractionWindowParams::CinemaWindow); }
};
REGISTER_TYPE(ICommand, OpenTheatreWindowTutorialCommand, "OpenTheatreWindowTutorialCommand")

// ---- The mall and the market

/// These tap the building, and always go on with the next line, whatever the flow says.
class BaseTapBuildingCommand : public BaseUnitWindowCommand {
protected:
    // Holds the watch by reference, so the caller has to keep it alive until this task is done.
    // Either answer ends the wait, so a window that is open already is enough.
    static Task<int> OpenedAsync(const WindowWatch& watch) {
        co_await Until([&] { return watch.HasOpened() || watch.IsOpen(); });
        co_return 1;
    }
};

class OpenMallWindowTutorialCommand : public BaseTapBuildingCommand {
    Task<int> RunAsync() override {
        // Made before the tap, so that an opening during the click itself is not missed.
        const WindowWatch watch(ShoppingCenterWindowParams::WindowName, WindowWatch::Match::WholeName);
        // Without a mall nothing is tapped and nothing is thrown. The step then waits until the
        // window is opened in some other way.
        if (UnitController* mall = _units->GetFirstUnitById("s_mall")) mall->StateMachine().BroadcastOnClick();
        // Awaited here and not returned as a task, because the watch lives in this coroutine's
        // frame and would be gone before the wait ended.
        co_return co_await OpenedAsync(watch);
    }
};
REGISTER_TYPE(ICommand, OpenMallWindowTutorialCommand, "OpenMallWindow")

class OpenMarketWindowTutorialCommand : public BaseTapBuildingCommand {
    Task<int> RunAsync() override {
        const WindowWatch watch(MarketWindowParams::WindowName, WindowWatch::Match::WholeName);
        // A missing market is passed over here and shows in the check below, unless the window is
        // open or queued anyway. A market without the role throws at once.
        if (UnitController* market = _units->GetFirstUnitById("s_market"))
            BehaviourOf<IMarketUnitBehaviour>(*market).OnClick();
        // The wait below has no time limit of its own, so a click that led to nothing has to be
        // caught here. A queued window is accepted, since it may open later.
        if (!watch.IsOpenOrQueued())
            throw std::runtime_error("Awaiting for market window opening but it is not opened or queued");
        co_return co_await OpenedAsync(watch);
    }
};
REGISTER_TYPE(ICommand, OpenMarketWindowTutorialCommand, "OpenMarketWindow")

}  // namespace
}  // namespace Ombrel::Tuppet
