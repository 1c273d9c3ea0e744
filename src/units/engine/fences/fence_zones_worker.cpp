/*
 * Puts fences on closed zones beside opened land and updates them as zones open.
 * CreateFenceOnStart builds the first set from the opened zones; afterwards signals drive the
 * changes. _fencedZones remembers the zones already considered, _fences the pieces made. The
 * border check runs before the check for points of interest, since the all-around style switches
 * fence objects on and the latter has to switch some off again.
 */
#include "units/engine/fences/fence_zones_worker.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/utility/lists.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/grid_model.h"
#include "units/engine/units_manager.h"
#include "units/engine/zones/i_game_zones_worker.h"

namespace Ombrel::Engine {
namespace {

using Side = FenceCell::Side;

constexpr auto TemplateKey = "Units/FenceCell";
constexpr std::pair<Side, Vec2Int> Sides[] = {
    {Side::EAST, EAST}, {Side::NORD, NORD}, {Side::WEST, WEST}, {Side::SOUTH, SOUTH}};
constexpr float SamePlace = 1e-5f;

}  // namespace

FenceZonesWorker::FenceZonesWorker() {
    _subscriptions += _signals->On<OpenGameZoneBeginsSignal>([this] { OnOpeningBegins(); });
    _subscriptions += _signals->On<CompletePointOfInterestingSignal>([this] { OnPointOfInterestingCompleted(); });
    _subscriptions += _signals->On<GameZoneOpenedSignal>([this](const auto& signal) {
        if (_root) OnZoneOpened(_grid->GetGameZoneIndex(signal.Position));
    });
}

Task<> FenceZonesWorker::CreateFenceOnStart(Ref<SceneObject> parent) {
    // With neither style chosen no root is made, and without one the handler for opened zones does
    // nothing.
    if (!_config->FenceInSide() && !_config->FenceOutSide()) co_return;
    if (!_template) _template = co_await _assets->GetAssetAsync<ViewTemplate>(TemplateKey, TypeOf<FenceZonesWorker>());
    if (!_template || !parent) co_return;

    _root = parent->AddChild("ZoneFences");
    for (const Vec2Int opened : _grid->OpenedGameZones()) FenceNeighboursOf(opened);
    CheckVisibleBorderFences();
    CheckPointOfInterestingNear();
}

void FenceZonesWorker::Unload() {
    if (_root) _root->Destroy();
    _fences.clear();
    _fencedZones.clear();
}

void FenceZonesWorker::OnZoneClick(Vec2Int zone) {
    const auto fence = std::ranges::find(_fences, zone, &FenceCellVO::CellIndex);
    if (fence != _fences.end()) fence->Cell->BumpAnimation();
}

void FenceZonesWorker::OnOpeningBegins() {
    for (const auto& [zone, piece] : _fences)
        if (IsInProgress(zone)) piece->EnableVisibleBorders(false);
}

// The animation is for the new pieces alone. The opened zone's own piece, if it has one, is hidden
// by the border check, as it is no longer for sale.
void FenceZonesWorker::OnZoneOpened(Vec2Int zone) {
    for (FenceCell* piece : FenceNeighboursOf(zone)) piece->InAnimation();
    CheckVisibleBorderFences();
    CheckPointOfInterestingNear();
}

void FenceZonesWorker::OnPointOfInterestingCompleted() {
    for (const auto& [zone, piece] : _fences) {
        // The search for points comes last because it goes through the units of the whole map,
        // while the other tests are cheap.
        if (!IsForSale(zone) || piece->FenceObjectState() || !PointsOfInterestingAt(*piece).empty()) continue;
        piece->SetActiveFenceObject(true);
        piece->InAnimation();
    }
}

std::vector<FenceCell*> FenceZonesWorker::FenceNeighboursOf(Vec2Int opened) {
    std::vector<FenceCell*> pieces;
    for (const Vec2Int zone : _grid->GetLockedNeighbors(opened)) {
        // A closed zone between two opened ones is a neighbour of both; the second time it is
        // skipped, so it gets no second piece.
        if (Contains(_fencedZones, zone)) continue;
        _fencedZones.push_back(zone);
        if (!IsInProgress(zone)) pieces.push_back(&CreatePiece(zone));
    }
    return pieces;
}

FenceCell& FenceZonesWorker::CreatePiece(Vec2Int zone) {
    FenceCell* piece = _template->Instantiate(*_root).Get<FenceCell>();
    if (!piece) throw std::runtime_error(Format("{0} has no FenceCell", TemplateKey));
    piece->Object().SetWorldPosition(_grid->CellToWorld(_grid->Grid().GetGameZoneGridPosition(zone)));
    // The piece must already stand in its place, because the gaps are found from the world
    // positions of its parts. A part over road, water or both is taken out.
    piece->LeaveGaps([this](Vec2 point) {
        return (_grid->GetChunk(_grid->WorldToCell(point)) & (ChunkType::Road | ChunkType::Water)) != ChunkType::None;
    });
    _fences.push_back({zone, piece});
    return *piece;
}

// Towards opened land, a side shows where the next zone is opened. All around, if A comes first
// and B lies to its east, A shows its east border and B leaves out its west one, because A is in
// handled. Zones not for sale do not enter handled, so a neighbour still draws the border towards
// them.
void FenceZonesWorker::CheckVisibleBorderFences() {
    const bool isAllAround = _config->FenceOutSide();
    std::vector<Vec2Int> handled;
    for (const auto& [zone, piece] : _fences) {
        if (!IsForSale(zone)) {
            piece->EnableVisibleBorders(false);
            continue;
        }
        // All around, the border between two zones belongs to the one that comes first.
        if (isAllAround) piece->SetActiveFenceObject(true);
        for (const auto& [side, way] : Sides)
            piece->EnableVisibleBorder(
                side, isAllAround ? !Contains(handled, zone + way) : _grid->Grid().IsOpened(zone + way));
        handled.push_back(zone);
    }
}

void FenceZonesWorker::CheckPointOfInterestingNear() {
    for (const auto& [zone, piece] : _fences) {
        if (!IsForSale(zone)) continue;
        for (IPointOfInteresting* point : PointsOfInterestingAt(*piece)) {
            point->SetInteractable(true);
            piece->SetActiveFenceObject(false);
        }
    }
}

bool FenceZonesWorker::IsInProgress(Vec2Int zone) const {
    // Without a zones worker no zone counts as in progress.
    return _zonesWorker.TryGet() && Contains(_zonesWorker->ZoneInProgress(), zone);
}

bool FenceZonesWorker::IsForSale(Vec2Int zone) const { return !_grid->Grid().IsOpened(zone) && !IsInProgress(zone); }

std::vector<IPointOfInteresting*> FenceZonesWorker::PointsOfInterestingAt(const FenceCell& piece) const {
    std::vector<IPointOfInteresting*> points;
    for (const auto& unit : _units->GetAllUnitsOnMap()) {
        // The positions are computed floats, so they are compared by distance with a small
        // tolerance instead of for equality.
        if ((unit->Object().WorldPosition() - piece.Object().WorldPosition()).Length() >= SamePlace) continue;
        if (auto* point = unit->GetBehaviourByInterface<IPointOfInteresting>()) points.push_back(point);
    }
    return points;
}

}  // namespace Ombrel::Engine
