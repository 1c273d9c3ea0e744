/*
 * Registers the models of the player's state in the container, one `BindModel` call for each. Most
 * are bound with no interface named, while the player's model and the five event models are also
 * bound to engine interfaces. Code that knows only such an interface can then work with them
 * without including this game's headers.
 */
#include "state/game/private_models_installer.h"

#include "state/engine/progress/alerts_model.h"
#include "state/engine/state_installer.h"
#include "state/game/ads_manager_private_model.h"
#include "state/game/bot_private_model.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "state/game/complex_analysis_private_model.h"
#include "state/game/daily_tasks_model.h"
#include "state/game/dialog_manager_private_model.h"
#include "state/game/events/big_building_event_model.h"
#include "state/game/events/quest_event_model.h"
#include "state/game/events/rating_events_model.h"
#include "state/game/events/renovation_events_model.h"
#include "state/game/events/trail_passes_event_model.h"
#include "state/game/museum_collections_private_model.h"
#include "state/game/mystery_chest_private_model.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

void InstallPrivateModels(Container& container) {
    // The engine's side knows only the base class and the level interface, so both are named here
    // beside the class itself.
    BindModel<PlayerModel>(container).As<BasePlayerModel, ILevelAvailable>();
    BindModel<BotPrivateModel>(container);
    BindModel<AlertsModel>(container);
    BindModel<AdsManagerPrivateModel>(container);
    BindModel<DialogManagerPrivateModel>(container);
    // Each of the five event models is bound to `IEventModel` as well. A new kind of event needs
    // the same `As`, or code that goes by that interface will not find it.
    BindModel<TrailPassesEventModel>(container).As<IEventModel>();
    BindModel<CitizenOrderManagerPrivateModel>(container);
    BindModel<ComplexAnalysisPrivateModel>(container);
    BindModel<RenovationEventsModel>(container).As<IEventModel>();
    BindModel<DailyTasksModel>(container);
    BindModel<BigBuildingEventModel>(container).As<IEventModel>();
    BindModel<QuestEventModel>(container).As<IEventModel>();
    BindModel<RatingEventsModel>(container).As<IEventModel>();
    BindModel<MysteryChestPrivateModel>(container);
    BindModel<MuseumCollectionsPrivateModel>(container);
}

}  // namespace Ombrel::Tuppet
