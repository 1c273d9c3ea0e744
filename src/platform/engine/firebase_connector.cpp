#include "platform/engine/firebase_connector.h"

#include "kit/base/log.h"

namespace Ombrel::Engine {

void FirebaseConnector::LogEvent(std::string_view name) { Log::Message("Analytics event (not sent): {0}", name); }

}  // namespace Ombrel::Engine
