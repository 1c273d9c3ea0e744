/*
 * Sets the volumes of the world sounds from what the camera shows, or plays the room sound alone.
 * Signals choose the mode through `Enter`; in the world, `OnUpdate` counts the visible cells,
 * turns the counts into levels and passes them on. The levels travel as a plain array in the order
 * of `WorldAmbients`, so the two must change together.
 */
#include "map/game/ambient/ambient_sounds_manager.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/game_config.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/grid/tilemap_cells_in_view_service.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::array WorldAmbients{GameConfig::CityAmbientSoundKey, GameConfig::ForestAmbientSoundKey,
                                   GameConfig::RiverAmbientSoundKey, GameConfig::SeaAmbientSoundKey};
constexpr unsigned FramesPerMix = 5;

}  // namespace

std::array<float, 4> CellsInView::AmbientLevels() const {
    const float onMap = City + Forest + River + Sea, total = onMap + OutOfBounds;
    if (total == 0) return {};

    // The root lifts small shares: 10 city cells of 40 give 0.75, and a level of about 0.87. Once
    // cells beyond the map are in view, the river is damped, by 0.375 with 30 of 40 cells on the
    // map, and the sea falls silent.
    const auto level = [total](int cells) { return std::min(3 * cells / total, 1.f); };
    const float edge = OutOfBounds == 0 ? 1 : 0.5f * onMap / total;
    return {std::sqrt(level(City)), std::sqrt(level(Forest)), std::sqrt(level(River)) * edge,
            OutOfBounds == 0 ? level(Sea) : 0};
}

COMPONENT(AmbientSoundsManager)

void AmbientSoundsManager::OnCreate() {
    SetEnabled(false);
    Keep(_signals->On<GameStartedSignal>([this] {
        SetEnabled(true);
        // Not simply the world: a room opened before the start stays chosen.
        Enter(_ambientType);
    }));
    Keep(_signals->On<OpenRenovationRoomSignal>([this] { Enter(AmbientType::ROOM); }));
    Keep(_signals->On<CloseRenovationRoomSignal>([this] { Enter(AmbientType::WORLD); }));
}

// The town comes in silently, and the next mix brings it up.
void AmbientSoundsManager::Enter(AmbientType type) {
    _ambientType = type;
    const bool isRoom = type == AmbientType::ROOM;
    for (const char* key : WorldAmbients) _sound->SetAmbientEnabled(key, !isRoom);
    SetWorldLevels({});
    _sound->SetAmbientEnabled(GameConfig::RoomAmbientSoundKey, isRoom);
    _sound->SetAmbientLevel(GameConfig::RoomAmbientSoundKey, isRoom ? 1 : 0);
}

void AmbientSoundsManager::OnUpdate() {
    if (_ambientType == AmbientType::WORLD && _counter++ % FramesPerMix == 0)
        SetWorldLevels(CountCells().AmbientLevels());
}

CellsInView AmbientSoundsManager::CountCells() {
    CellsInView seen;
    _view->UpdateCalc();
    for (const Vec2Int cell : _view->GetCalculateCellcsInPlayerView(seen.OutOfBounds)) {
        // An opened cell counts as city even if it is water; other water is sea where locked and
        // river where not.
        if (_grid->IsGameZoneOpened(cell))
            ++seen.City;
        else if (!_grid->IsWater(cell))
            ++seen.Forest;
        else
            ++(_grid->IsLocked(cell) ? seen.Sea : seen.River);
    }
    return seen;
}

void AmbientSoundsManager::SetWorldLevels(std::array<float, 4> levels) {
    for (std::size_t index = 0; index < levels.size(); ++index)
        _sound->SetAmbientLevel(WorldAmbients[index], levels[index]);
}

}  // namespace Ombrel::Tuppet
