#include "state/game/private_models_installer.h"

#include "state/engine/state_installer.h"
#include "state/game/ads_manager_private_model.h"
#include "state/game/alerts_model.h"
#include "state/game/bot_private_model.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "state/game/complex_analysis_private_model.h"
#include "state/game/daily_tasks_model.h"
#include "state/game/dialog_manager_private_model.h"
#include "state/game/museum_collections_private_model.h"
#include "state/game/mystery_chest_private_model.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

void InstallPrivateModels(Container& container) {
    BindModel<PlayerModel>(container).As<BasePlayerModel, ILevelAvailable>();
    BindModel<BotPrivateModel>(container);
    BindModel<AlertsModel>(container);
    BindModel<AdsManagerPrivateModel>(container);
    BindModel<DialogManagerPrivateModel>(container);
    BindModel<CitizenOrderManagerPrivateModel>(container);
    BindModel<ComplexAnalysisPrivateModel>(container);
    BindModel<DailyTasksModel>(container);
    BindModel<MysteryChestPrivateModel>(container);
    BindModel<MuseumCollectionsPrivateModel>(container);
}

}  // namespace Ombrel::Tuppet
