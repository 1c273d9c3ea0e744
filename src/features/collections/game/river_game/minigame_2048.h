// The board of the river game: equal chips that meet on a swipe become one of the next level.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "features/collections/game/river_game/chip_board.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/pointer/pointer_area.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {
class ISoundAdapter;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class Minigame2048Chip : public Component {
public:
    enum class EndMoveAction { None, Increase };

    int Level() const { return _level; }
    int HighestLevel() const { return static_cast<int>(_levelSprites.size()); }

    /// Grows in, a moment later.
    void Appear(int level);
    /// With `Increase` it takes the place of `absorbed`, as a chip of the next level.
    void MoveTo(Vec2 target, float seconds, EndMoveAction endAction, Ref<Minigame2048Chip> absorbed);
    void Hide();

private:
    void ShowLevel() { _image->SetSprite(_levelSprites.at(_level - 1)); }
    void IncreaseLevel();

    Ref<Image> _image;
    std::vector<SpriteRef> _levelSprites;

    int _level = 1;
    Tween _scaleTween;

    RECORD_FRIEND(Minigame2048Chip);
};
RECORD(Minigame2048Chip, _image, _levelSprites)

/// What a chip of one level pays.
class Minigame2048LegendItem : public Component {
public:
    void SetReward(const ItemPair& reward);

private:
    Ref<Image> _icon;
    Ref<Label> _count;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(Minigame2048LegendItem);
};
RECORD(Minigame2048LegendItem, _icon, _count)

/// The levels change as a swipe begins and the chips follow, so that whoever saves in between saves a true board.
class Minigame2048 : public Component {
public:
    static constexpr int LevelCount = 8;

    Event<> OnMovesCountChanged;
    /// No move is left, or none would change anything.
    Event<> OnGameEnded;

    int chipSecondLevelPeriod = 4;

    /// Goes on with a saved board, or begins with two chips. `Clear` comes first.
    void StartGame(int maxMoves, const std::vector<int>& savedBoard);
    void StopGame();
    void Clear();

    std::vector<int> GetChipsSave() const { return _board.Levels(); }
    std::vector<Ref<Minigame2048Chip>> GetChips() const;
    std::array<int, LevelCount> GetChipsCount() const;
    int MovesCount() const { return _movesCount; }
    bool IsGameEnded() const { return _isGameEnded; }

private:
    void OnCreate() override;
    void OnDisable() override { StopGame(); }

    void OnPressed(const Gesture& gesture);
    void OnDragged(const Gesture& gesture);

    Vec2 CenterOf(int index) const;

    Task<> MoveAsync();
    bool MoveChips(MoveDirection direction);
    void SetMovesCount(int count);
    void AddChip();
    void ShowChip(int index);
    void EndGame();

    int cols = 4;
    int rows = 4;
    float dragDistanceToMove = 50;
    Ref<CanvasRect> _field;
    Ref<SceneObject> _cellTemplate;  // switched off, as is the next
    Ref<Minigame2048Chip> _chipTemplate;

    ChipBoard _board;
    std::vector<Ref<Minigame2048Chip>> _chips;
    int _movesCount = 0;
    bool _isGameEnded = false;
    /// The present press has not made its move.
    bool _canSwipe = false;
    std::optional<MoveDirection> _next;
    Vec2 _downPosition;
    TaskScope _move;
    Inject<ISoundAdapter> _sound;
    Inject<Random> _random;

    RECORD_FRIEND(Minigame2048);
};
RECORD(Minigame2048, cols, rows, dragDistanceToMove, chipSecondLevelPeriod, _field, _cellTemplate, _chipTemplate)

}  // namespace Ombrel::Tuppet
