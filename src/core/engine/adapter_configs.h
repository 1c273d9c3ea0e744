// The sides of the game's configuration that the platform's adapters see.
#pragma once

#include <string>

#include "core/engine/build_params.h"

namespace Ombrel::Engine {

// Both config interfaces write the type as `Engine::BuildParams`, because inside them the plain
// name means the method.
class IAnalyticsConfig {
public:
    virtual ~IAnalyticsConfig() = default;

    virtual const Engine::BuildParams& BuildParams() const = 0;
};

class IADSConfig {
public:
    virtual ~IADSConfig() = default;

    virtual const Engine::BuildParams& BuildParams() const = 0;
};

// Unless the config changes them, tracking is on and logging is off.
struct DevToDevOptions {
    std::string ApplicationVersion;
    bool IsLogging = false;
    bool IsTracking = true;
};

// Whoever implements this supplies the `BuildParams` of its base too.
class IDevToDevConfig : public IAnalyticsConfig {
public:
    virtual std::string DevToDevPlatformAppKey() const = 0;
    virtual DevToDevOptions DTDAnaliticsConfig() const = 0;
};

}  // namespace Ombrel::Engine
