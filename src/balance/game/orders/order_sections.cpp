/*
 * Defines the section keys of the order tables, all placed in the configs. The templates and the
 * power configs belong together: `OrdersPublicModel` takes a document's tables only when it finds
 * both, while the other two serve one model each.
 */
#include "balance/game/orders/citizen_orders_public_model.h"
#include "balance/game/orders/orders_public_model.h"
#include "balance/game/orders/presetted_order_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<CitizenOrderPublicScheme> CitizenOrderSection{"citizenorder", SectionPlace::Config};
constinit const Section<OrderTemplatesPublicScheme> OrderTemplatesSection{"ordertemplates", SectionPlace::Config};
constinit const Section<OrderPowerConfigScheme> OrderPowerConfigSection{"orderpowerconfigs", SectionPlace::Config};
constinit const Section<PresettedOrderScheme> PresettedOrderSection{"ordersbalance", SectionPlace::Config};

}  // namespace Ombrel::Tuppet
