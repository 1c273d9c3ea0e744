#include "features/town_editing/game/terraforming/terraforming_painter.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/display.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_model.h"
#include "map/engine/navigation/i_navigation_driver.h"
#include "map/engine/terraforming/terraforming_worker.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float FIND_ACTOR_RADIUS = 10;
/// A finger that comes to zoom is alone for less, and may move already.
constexpr float SecondsUntilStroke = 0.2f;
/// A finger that has not gone farther has only tapped: one tile.
constexpr float InchesToStroke = 0.15f;
constexpr float SamplesPerCell = 4;
constexpr double SecondsBetweenRefusals = 1;
constexpr int FirstUrbanId = 4;

}  // namespace

COMPONENT(TerraformingPainter)

TerraformingWorker* TerraformingPainter::Worker() const { return _locations->Terraforming(); }

void TerraformingPainter::PaintWith(const TilesetItem& tile) {
    _tile = tile;
    _isErasing = false;
    Listen();
}

void TerraformingPainter::Erase(ChunkType type) {
    _tile = {.ChunkType = type};
    _isErasing = true;
    Listen();
}

void TerraformingPainter::PutAway() {
    _touches.Clear();
    _dragRoutine.Clear();
    _way.clear();
    _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
}

void TerraformingPainter::Apply() {
    _placements.Clear();
    for (const Placement& placement : std::exchange(_pending, {})) SetTile(placement);
    if (Worker()) Worker()->ApplyChanges();
}

void TerraformingPainter::Decline() {
    _placements.Clear();
    _pending.clear();
    if (Worker()) Worker()->DeclineChanges();
}

// ---- The finger

void TerraformingPainter::Listen() {
    // The finger paints, so the camera moves only when it nears the edge of the screen.
    _signals->Fire(ChangeCameraStateSignal().SetTrackBorderState(true));
    _touches.Clear();
    _touches += _signals->On<TouchStartSignal>([this](const auto& touch) {
        // On a slow machine the next finger comes in the frame in which the one before has let go.
        _dragRoutine.Clear();
        Draw();
        _isBlockedReleaseActorsInZone = false;
        _isStroke = true;
        _hasSetOut = false;
        _lastCell.reset();
        _lastPoint = PointAt(touch.Position);
        _way.emplace_back(_lastPoint, touch.Position);
    });
    _touches += _signals->On<DragStartSignal>([this] { _dragRoutine.Start(FollowFingerAsync()); });
    _touches += _signals->On<TouchFinishSignal>([this] {
        _dragRoutine.Clear();
        FollowFinger();
        // It means the cell on which it ends, wherever it touches that.
        if (_isStroke && _hasSetOut) _way.emplace_back(_lastPoint, _input->TouchPosition);
        _dragRoutine.Start(EndStrokeAsync());
    });
    // One of the two fingers stays down longer, and is no stroke either.
    _touches += _signals->On<TwoFingersDragStartSignal>([this] {
        _isStroke = false;
        _way.clear();
    });
}

Task<> TerraformingPainter::FollowFingerAsync() {
    const double strokeBegins = FrameLoop::Current().RealTime() + SecondsUntilStroke;
    while (true) {
        FollowFinger();
        if (FrameLoop::Current().RealTime() >= strokeBegins) Draw();
        co_await NextFrame();
    }
}

// By then it is known whether the finger has let go, or another has joined it.
Task<> TerraformingPainter::EndStrokeAsync() {
    co_await EndOfFrame();
    Draw();
}

// A quick finger has crossed several cells since the last frame, and a road must have no holes. Near the edge of the
// screen, the map moves on below a finger that rests.
void TerraformingPainter::FollowFinger() {
    const Vec2 place = _input->TouchPosition;
    const float inchesFromStart = (place - _input->StartTouchPosition).Length() / GetStage().GetDisplay().DotsPerInch();
    _hasSetOut |= inchesFromStart >= InchesToStroke;
    if (!_isStroke || !_hasSetOut) return;

    const Vec2 from = std::exchange(_lastPoint, PointAt(place)), way = _lastPoint - from;
    const int steps = static_cast<int>(std::ceil(CellsAlong(way) * SamplesPerCell));
    for (int step = 1; step <= steps; ++step) {
        const Vec2 point = from + way * (static_cast<float>(step) / static_cast<float>(steps));
        if (!IsAtCorner(point)) _way.emplace_back(point, place);
    }
}

void TerraformingPainter::Draw() {
    for (const auto& [point, screenPosition] : std::exchange(_way, {})) Handle(point, screenPosition);
}

Vec2 TerraformingPainter::PointAt(Vec2 screenPosition) const {
    return _cameras->CurrentCamera()->ScreenToWorld(screenPosition);
}

float TerraformingPainter::CellsAlong(Vec2 way) const {
    const Vec2 cell = _grid->TilemapCellSize();
    return std::abs(way.X) / cell.X + std::abs(way.Y) / cell.Y;
}

// No hand is so steady that it means the cell of which it brushes a corner.
bool TerraformingPainter::IsAtCorner(Vec2 point) const {
    constexpr float FarFromBothMiddles = 0.3f;
    const Vec2 cell = _grid->TilemapCellSize(),
               middle = _grid->CellToWorld(_grid->WorldToCell(point)) + Vec2{0, cell.Y / 2};
    const Vec2 gap = (point - middle) / cell;
    return std::abs(std::abs(gap.X) - std::abs(gap.Y)) > FarFromBothMiddles;
}

void TerraformingPainter::Handle(Vec2 point, Vec2 screenPosition) {
    if (!Worker()) return;
    if (!Worker()->CanSetChunk(point, _tile.ChunkType)) return Refuse(screenPosition);

    // Cells that touch only by a corner join nothing.
    const Vec2Int cell = _grid->WorldToCell(point), step = cell - _lastCell.value_or(cell);
    if (std::abs(step.X) == 1 && std::abs(step.Y) == 1) Handle(Between(*_lastCell, cell), screenPosition);
    _lastCell = cell;
    _isErasing ? EraseAt(point) : Place(point);
}

// Of the two cells that join them, the same one there and back: rather one that is part of the street already, and
// none that cannot be built on. New ground takes away the old, as an eraser does: a brook goes whole.
Vec2 TerraformingPainter::Between(Vec2Int one, Vec2Int other) const {
    const auto isLaid = [this](Vec2 point) { return Worker()->CheckExistingChunk(point, _tile.ID, _tile.ChunkType); };
    const bool takesAway = _isErasing || (_tile.ID < FirstUrbanId && !isLaid(_grid->CellToWorld(other)));
    if (one.Y > other.Y) std::swap(one, other);
    const auto worth = [&](Vec2 point) {
        if (!Worker()->CanSetChunk(point, _tile.ChunkType)) return 0;
        return isLaid(point) == takesAway ? 1 : 2;
    };
    return std::max(_grid->CellToWorld({other.X, one.Y}), _grid->CellToWorld({one.X, other.Y}),
                    [&](Vec2 first, Vec2 second) { return worth(first) < worth(second); });
}

void TerraformingPainter::Refuse(Vec2 screenPosition) {
    const double now = FrameLoop::Current().RealTime();
    if (_lastText && now - *_lastText <= SecondsBetweenRefusals) return;
    _lastText = now;
    _signals->Fire(ShotFlyTextSignal{"denied", screenPosition});
}

// ---- The cells

void TerraformingPainter::Place(Vec2 point) {
    if (Worker()->CheckExistingChunk(point, _tile.ID, _tile.ChunkType)) return;
    const Actors inTheWay = ActorsOn(point);
    if (inTheWay.empty()) return SetTile({point, _tile});
    _placements.Start(PlaceAfterFadeAsync({point, _tile}, inTheWay));
}

Task<> TerraformingPainter::PlaceAfterFadeAsync(Placement placement, Actors inTheWay) {
    _pending.push_back(placement);
    Fade(inTheWay);
    co_await Delay(_characterFadingDuration);

    // All wait equally long, so the first in line is this one.
    _pending.pop_front();
    SetTile(placement);
    StartAnew(inTheWay);
}

void TerraformingPainter::SetTile(const Placement& placement) {
    const auto& [point, tile] = placement;
    if (!Worker() || Worker()->CheckExistingChunk(point, tile.ID, tile.ChunkType)) return;
    Worker()->SetChunk(point, tile.ID, tile.ChunkType);
    _sound->PlaySound(tile.ID < FirstUrbanId ? SFX::World().Units.TerraForm : SFX::World().Units.RoadForm);
}

void TerraformingPainter::EraseAt(Vec2 point) {
    if (Worker()->CheckExistingChunk(point, 0, _tile.ChunkType)) return;
    Worker()->SetChunk(point, 0, _tile.ChunkType);
    _sound->PlaySound(SFX::World().Units.RoadForm);
    if (std::exchange(_isBlockedReleaseActorsInZone, true)) return;

    for (const Ref<ICityActor>& actor : ActorsOn(point))
        if (!actor->WasSent()) actor->ReturnToPool();
    Tasks().Start(RerouteAroundAsync(point));
}

// ---- Those in the streets

Task<> TerraformingPainter::RerouteAroundAsync(Vec2 point) {
    co_await NextFrame();
    const Actors near =
        ActorsWhere([&](const ICityActor& actor) { return (actor.Position() - point).Length() < FIND_ACTOR_RADIUS; });
    Fade(near);
    co_await Delay(_characterFadingDuration);
    StartAnew(near);
}

TerraformingPainter::Actors TerraformingPainter::ActorsWhere(FunctionRef<bool(const ICityActor&)> holds) const {
    Actors found;
    for (const auto& [actor, owner] : _traffic->GetActiveActors())
        if (actor->Object().IsActive() && holds(*actor)) found.emplace_back(actor);
    return found;
}

TerraformingPainter::Actors TerraformingPainter::ActorsOn(Vec2 point) const {
    return ActorsWhere([&](const auto& actor) { return Worker()->GetCellIsBusyWithActor(point, actor.Position()); });
}

// Out, away and in again, for one fading time each. The tween belongs to the painter, which outlasts the window's
// opening and the actor's time on the map: so every picture ends as opaque as it began.
void TerraformingPainter::Fade(const Actors& actors) {
    std::erase_if(_fading, [](const Ref<ICityActor>& actor) { return !actor; });
    for (const Ref<ICityActor>& actor : actors) {
        if (Contains(_fading, actor)) continue;
        _fading.push_back(actor);

        std::vector<std::pair<Ref<SpriteView>, Color>> pictures;
        for (SpriteView* picture : actor->Object().FindAllInChildren<SpriteView>())
            if (picture->Tint().A > 0) pictures.emplace_back(picture, picture->Tint());
        const auto show = [pictures = std::move(pictures)](float share) {
            const float alpha = std::max(std::abs(share * 3 - 1.5f) - 0.5f, 0.f);
            for (const auto& [picture, tint] : pictures)
                if (picture) picture->SetTint({tint.R, tint.G, tint.B, tint.A * alpha});
        };
        Tween::Over(*this, 3 * _characterFadingDuration, show)
            .Eased(Ease::Linear)
            .OnComplete([this, actor] { std::erase(_fading, actor); })
            .Play();
    }
}

void TerraformingPainter::StartAnew(const Actors& actors) {
    for (const Ref<ICityActor>& actor : actors) {
        if (!actor) continue;
        actor->Driver().Stop();
        actor->Resume();
    }
}

}  // namespace Ombrel::Tuppet
