// Locations, their zones, and the people and cars in their streets.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "core/engine/signals/values/location_mode.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

// Declarations are enough here, since the signals hold these types only through pointers or name
// them in a callback's signature.
struct FriendItemData;
class ICityActor;
class IManagableProps;
struct MovableActorsSettingsScheme;

struct LoadLocationSignal {
    std::string LocationId;
};

struct LoadFriendLocationSignal {
    // Shared with the sender, so the data lives at least as long as this signal does.
    std::shared_ptr<Engine::FriendItemData> FriendItemData;
};

struct LocationLoadedSignal {
    Engine::LocationMode LocationMode = LocationMode::Home;
};

struct HidePropsSignal {};
struct ShowPropsSignal {};
struct HideAnimalsSignal {};
struct ShowAnimalsSignal {};

struct ClickForestPropsSignal {
    // Not owned, and null unless the sender sets it. The object must outlive the handling of the
    // signal.
    IManagableProps* PropsItem = nullptr;
};

struct SpawnCityActorsByUnitSignal {
    int UnitInstnceId = 0;
    // Shared but constant: handlers can read the settings, not change them through this pointer.
    std::shared_ptr<const MovableActorsSettingsScheme> UnitSettings;
    bool IsCar = false;
    Vec2Int UnitPosition;
    Vec2Int UnitSize;
};

/// Sends one actor from cell to cell.
struct SpawnCityActorForPathSignal {
    using ActorCallback = std::function<void(ICityActor&)>;

    /// Facing `direction`; the actor stays when it has arrived.
    SpawnCityActorForPathSignal(int unitInstanceId, std::string actorTemplate, bool isCar, Vec2Int start,
                                Vec2Int destination, Vec2Int direction, ActorCallback callback, ActorCallback onFinish);
    // Has no direction. The boolean at the end decides whether the actor is released on arrival,
    // and is true by default.
    SpawnCityActorForPathSignal(int unitInstanceId, std::string actorTemplate, bool isCar, Vec2Int start,
                                Vec2Int destination, ActorCallback callback, ActorCallback onFinish,
                                bool releaseOnFinish = true);

    // The fields without a default are set by both constructors, since one delegates to the other.
    // A new field of this kind belongs in the shorter constructor's list.
    int UnitInstnceId;
    std::string Template;
    bool IsCar;
    Vec2Int Start;
    Vec2Int Destination;
    // Used as it stands unless the constructor with a direction replaces it.
    Vec2Int Direction{0, 1};
    ActorCallback Callback;
    ActorCallback OnFinish;
    bool ReleaseOnFinish;
};

struct RemoveCityActorsForUnitSignal {
    int UnitInstanceId = 0;
};

struct SetCityActorsVisibleSignal {
    bool IsVisible = false;
};

// The common data of the three zone signals below. They add no fields and differ by type alone, so
// a field added here reaches all of them.
struct GameZoneSignal {
    Vec2Int Position;
    int UnitInstanceId = 0;
};

struct OpenGameZoneBeginsSignal : GameZoneSignal {};
struct GameZoneOpenedSignal : GameZoneSignal {};
struct CompleteGameZoneOpeningSignal : GameZoneSignal {};

struct CompletePointOfInterestingSignal {};

struct WaterInteractionSignal {
    Vec2 Position;
};

struct GiftFromFriendReceivedSignal {};
struct FriendsMechanicReadySignal {};

}  // namespace Ombrel::Engine
