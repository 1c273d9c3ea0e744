#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {
class ISoundAdapter;
class TilemapCellsInViewService;
class TilemapGridService;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The cells of each kind that the camera shows.
struct CellsInView {
    int City = 0;
    int Forest = 0;
    int River = 0;
    int Sea = 0;
    int OutOfBounds = 0;

    /// For city, forest, river and sea. A kind that fills a third of the view plays at 1; an empty view is silent.
    std::array<float, 4> AmbientLevels() const;
};

/// Mixes the sounds of town, woods and water to what is in view, from the start of the game on. While a renovation
/// room is open, the room is heard instead.
class AmbientSoundsManager : public Component {
private:
    enum class AmbientType { WORLD, ROOM };

    void OnCreate() override;
    void OnUpdate() override;
    void Enter(AmbientType type);
    CellsInView CountCells();
    void SetWorldLevels(std::array<float, 4> levels);

    Inject<SignalBus> _signals;
    Inject<ISoundAdapter> _sound;
    Inject<TilemapGridService> _grid;
    Inject<TilemapCellsInViewService> _view;
    AmbientType _ambientType = AmbientType::WORLD;
    unsigned _counter = 0;
};

}  // namespace Ombrel::Tuppet
