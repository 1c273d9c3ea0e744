#pragma once

#include "balance/game/town/locations_public_model.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {
class CamerasManager;
class CarCitizenController;
class ICityActor;
struct InputModel;
class ISoundAdapter;
class LocationManager;
class TerraformingWorker;
class TilemapGridService;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The map's side of the terraforming window. While it has a tile, touches and drags lay that tile, and the cars and
/// citizens that are in the way fade and start anew.
class TerraformingPainter : public Component {
public:
    void PaintWith(const TilesetItem& tile);
    /// `type` is `Road` or `Sidewalk`.
    void Erase(ChunkType type);
    void PutAway();

    /// Both also settle the tiles that still wait for somebody to fade.
    void Apply();
    void Decline();

private:
    struct Placement {
        Vec2 Point;
        TilesetItem Tile;
    };
    using Actors = std::vector<Ref<ICityActor>>;

    void Listen();
    Task<> FollowFingerAsync();
    Task<> EndStrokeAsync();
    void FollowFinger();
    void Draw();
    Vec2 PointAt(Vec2 screenPosition) const;
    float CellsAlong(Vec2 way) const;
    bool IsAtCorner(Vec2 point) const;
    void Handle(Vec2 point, Vec2 screenPosition);
    Vec2 Between(Vec2Int one, Vec2Int other) const;
    void Refuse(Vec2 screenPosition);

    void Place(Vec2 point);
    Task<> PlaceAfterFadeAsync(Placement placement, Actors inTheWay);
    void SetTile(const Placement& placement);
    void EraseAt(Vec2 point);
    Task<> RerouteAroundAsync(Vec2 point);

    Actors ActorsWhere(FunctionRef<bool(const ICityActor&)> holds) const;
    Actors ActorsOn(Vec2 point) const;
    void Fade(const Actors& actors);
    static void StartAnew(const Actors& actors);
    TerraformingWorker* Worker() const;

    float _characterFadingDuration = 0.3f;

    TilesetItem _tile;
    bool _isErasing = false;
    bool _isStroke = false;
    bool _hasSetOut = false;
    /// Of the world, where the finger was last.
    Vec2 _lastPoint;
    /// The last that this stroke has worked on.
    std::optional<Vec2Int> _lastCell;
    /// Where the finger has been, in the world and on the screen, until it is clear that it does not come to zoom with
    /// another.
    std::vector<std::pair<Vec2, Vec2>> _way;
    std::optional<double> _lastText;
    /// Only the first erased cell of a press sends those around it on new ways.
    bool _isBlockedReleaseActorsInZone = false;
    std::deque<Placement> _pending;
    Actors _fading;

    Subscriptions _touches;
    TaskScope _dragRoutine;
    TaskScope _placements;
    Inject<SignalBus> _signals;
    Inject<LocationManager> _locations;
    Inject<CarCitizenController> _traffic;
    Inject<CamerasManager> _cameras;
    Inject<TilemapGridService> _grid;
    Inject<InputModel> _input;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(TerraformingPainter);
};
RECORD(TerraformingPainter, _characterFadingDuration)

}  // namespace Ombrel::Tuppet
