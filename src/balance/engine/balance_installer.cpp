#include "balance/engine/balance_installer.h"

#include "balance/engine/bind_public_model.h"
#include "balance/engine/features/boosters_public_model.h"
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/features/tops_public_model.h"
#include "balance/engine/messages/notification_types_public_model.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/progress/tutorials_public_model.h"
#include "state/engine/files/binary_parser.h"
#include "state/engine/public_model_provider.h"

namespace Ombrel::Engine {

void InstallPublicModels(Container& container) {
    container.Bind<BinaryParser>();
    container.Bind<PublicModelProvider>();
    BindPublicModel<TriggersPublicModel>(container);
    BindPublicModel<AchievementsPublicModel>(container);
    BindPublicModel<BoostersPublicModel>(container);
    BindPublicModel<TutorialsPublicModel>(container);
    BindPublicModel<GiftsPublicModel>(container);
    BindPublicModel<NotificationsPublicModel>(container);
    BindPublicModel<NotificationTypesPublicModel>(container);
    BindPublicModel<TopsPublicModel>(container);
}

}  // namespace Ombrel::Engine
