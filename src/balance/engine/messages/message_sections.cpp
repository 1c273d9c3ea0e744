/*
 * Defines the sections that tie each message model to its key in the balance document.
 */
#include "balance/engine/messages/complex_analysis_public_model.h"
#include "balance/engine/messages/dialogs_model.h"
#include "balance/engine/messages/notification_types_public_model.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "balance/engine/messages/onboarding_public_model.h"

namespace Ombrel::Engine {

// `constinit` demands initialization at compile time, so a model built during static
// initialization, even in another source file, finds its section ready.
constinit const Section<ComplexAnalysisPublicScheme> ComplexAnalysisSection{"csanalysis"};
constinit const Section<DialogsScheme> DialogsSection{"dialogs"};
constinit const Section<NotificationTypesPublicScheme> NotificationTypesSection{"notificationtype"};
constinit const Section<NotificationsPublicScheme> NotificationsSection{"notifications"};
constinit const Section<OnboardingsPublicScheme> OnboardingSection{"onboarding"};

}  // namespace Ombrel::Engine
