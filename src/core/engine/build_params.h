#pragma once

#include <string>

namespace Ombrel::Engine {

enum class StatisticSendingMode { None, Testing, Production };

/// What the analytics, crash-reporting and advertising adapters are to do in this build.
struct BuildParams {
    Engine::StatisticSendingMode StatisticSendingMode = StatisticSendingMode::Production;
    bool IsLogAnalyticEventsEnabled = true;
    bool IsCollectCrashlytics = true;
    bool IsWarningsSendToCrashlytics = false;
    bool IsRegularLogSendToCrashlytics = true;
    bool IsAdsAdapterExtendedLog = true;
    std::string AdsAppKey;
};

}  // namespace Ombrel::Engine
