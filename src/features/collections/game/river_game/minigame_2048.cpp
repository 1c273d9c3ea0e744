#include "features/collections/game/river_game/minigame_2048.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/utility/lists.h"
#include "core/engine/utility/number_helpers.h"
#include "features/collections/game/river_game/chip_line.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float SlideSeconds = 0.2f;

}  // namespace

COMPONENT(Minigame2048Chip)
COMPONENT(Minigame2048LegendItem)
COMPONENT(Minigame2048)

// ---- A chip

void Minigame2048Chip::Appear(int level) {
    _level = level;
    ShowLevel();
    _image->Object().SetLocalScale({0, 0});
    _scaleTween = ScaleTo(_image->Object(), {1, 1}, 0.2f).Eased(Ease::OutBack).After(0.1f).Play();
}

void Minigame2048Chip::MoveTo(Vec2 target, float seconds, EndMoveAction endAction, Ref<Minigame2048Chip> absorbed) {
    Kit::MoveTo(Object(), target, seconds)
        .Eased(Ease::InOutSine)
        .OnComplete([this, endAction, absorbed] {
            if (endAction == EndMoveAction::None) return;
            if (absorbed) absorbed->Object().Destroy();
            IncreaseLevel();
        })
        .Play();
}

void Minigame2048Chip::IncreaseLevel() {
    ++_level;
    _scaleTween.Kill();
    SceneObject& picture = _image->Object();
    _scaleTween = Tween::Sequence()
                      .Then(ScaleTo(picture, {0.5f, 0.5f}, 0.1f).Eased(Ease::OutCubic))
                      .Then(Tween::Call(*this, [this] { ShowLevel(); }))
                      .Then(ScaleTo(picture, {1, 1}, 0.2f).Eased(Ease::OutBack))
                      .Play();
}

void Minigame2048Chip::Hide() {
    _scaleTween.Kill();
    _scaleTween = ScaleTo(_image->Object(), {0, 0}, 0.2f).Eased(Ease::OutCubic).Play();
}

void Minigame2048LegendItem::SetReward(const ItemPair& reward) {
    _count->SetText(ConvertToCashForm(reward.second));
    _icon->SetSprite(_atlases->GetSprite(reward.first, "items"));
}

// ---- The board

void Minigame2048::OnCreate() {
    _levels.assign(cols * rows, 0);
    _chips.resize(_levels.size());
    _cellTemplate->SetActive(false);
    _chipTemplate->Object().SetActive(false);
    for (int index = 0; index < std::ssize(_levels); ++index) {
        SceneObject& cell = CopyOf(*_cellTemplate, *_cellTemplate->Parent(), true);
        cell.SetName(Format("Cell ({0}, {1})", index % cols, index / cols));
        cell.SetLocalPosition(CenterOf(index));
    }
    auto& touches = Object().GetOrAdd<PointerArea>();
    Keep(touches.Pressed.On([this](const Gesture& gesture) { OnPressed(gesture); }));
    Keep(touches.DragMoved.On([this](const Gesture& gesture) { OnDragged(gesture); }));
    Keep(touches.Released.On([this] { OnReleased(); }));
    Keep(touches.DragFinished.On([this] { OnReleased(); }));
}

/// The grid fills the field, whose middle is the field's origin.
Vec2 Minigame2048::CenterOf(int index) const {
    const Vec2 cell{_field->Size().X / static_cast<float>(cols), _field->Size().Y / static_cast<float>(rows)};
    const auto x = static_cast<float>(index % cols) - static_cast<float>(cols - 1) / 2;
    const auto y = static_cast<float>(index / cols) - static_cast<float>(rows - 1) / 2;
    return {x * cell.X, y * cell.Y};
}

void Minigame2048::StartGame(int maxMoves, const std::vector<int>& savedBoard) {
    _isGameEnded = _isDown = _isLocked = false;
    _secondLevelCounter = 0;
    SetMovesCount(maxMoves);
    for (int index = 0; index < std::ssize(savedBoard) && index < std::ssize(_levels); ++index)
        if (savedBoard[index] > 0) AddChip(index, std::min(savedBoard[index], _chipTemplate->HighestLevel()));
    if (!GetChips().empty()) return;
    AddChip();
    AddChip();
}

void Minigame2048::StopGame() {
    _move.Clear();
    _isDown = _isLocked = false;
    _secondLevelCounter = 0;
}

void Minigame2048::Clear() {
    StopGame();
    // Also those that were about to be absorbed when the game was stopped.
    for (SceneObject* view : std::vector(_field->Object().Children()))
        if (view->IsActive() && view->Get<Minigame2048Chip>()) view->Destroy();
    std::ranges::fill(_levels, 0);
    std::ranges::fill(_chips, nullptr);
}

std::vector<Ref<Minigame2048Chip>> Minigame2048::GetChips() const {
    std::vector<Ref<Minigame2048Chip>> chips;
    std::ranges::copy_if(_chips, std::back_inserter(chips), [](const auto& chip) { return bool(chip); });
    return chips;
}

std::array<int, Minigame2048::LevelCount> Minigame2048::GetChipsCount() const {
    std::array<int, LevelCount> counts{};
    for (const int level : _levels)
        if (level > 0) ++counts.at(level - 1);
    return counts;
}

void Minigame2048::SetMovesCount(int count) {
    if (std::exchange(_movesCount, count) != count) OnMovesCountChanged.Fire();
}

void Minigame2048::AddChip(int index, int level) {
    SceneObject& view = CopyOf(_chipTemplate->Object(), *_chipTemplate->Object().Parent(), true);
    view.SetName("Chip");
    view.SetLocalPosition(CenterOf(index));
    _levels[index] = level;
    _chips[index] = view.Get<Minigame2048Chip>();
    _chips[index]->Appear(level);
    _sound->PlaySound(SFX::UI().MiniGame2048.ItemAppear);
}

/// On any free place. False when there is none.
bool Minigame2048::AddChip() {
    std::vector<int> free;
    for (int index = 0; index < std::ssize(_levels); ++index)
        if (_levels[index] == 0) free.push_back(index);
    if (free.empty()) return false;
    const bool isSecond = ++_secondLevelCounter == chipSecondLevelPeriod;
    if (isSecond) _secondLevelCounter = 0;
    AddChip(GetRandomElement(*_random, free), isSecond ? 2 : 1);
    return true;
}

// ---- Swipes. A press makes one move at most.

void Minigame2048::OnPressed(const Gesture& gesture) {
    if (_isGameEnded || _isLocked) return;
    _isDown = true;
    _downPosition = gesture.PositionIn(Object());
}

void Minigame2048::OnDragged(const Gesture& gesture) {
    if (!_isDown || _isLocked || _isGameEnded) return;
    const Vec2 way = gesture.PositionIn(Object()) - _downPosition;
    const float across = std::abs(way.X), along = std::abs(way.Y);
    if (across == along || std::max(across, along) < dragDistanceToMove) return;
    using enum MoveDirection;
    _move.Start(MoveAsync(across > along ? (way.X < 0 ? Left : Right) : (way.Y < 0 ? Down : Up)));
}

void Minigame2048::OnReleased() {
    _isDown = false;
    if (_move.IsEmpty()) _isLocked = false;
}

// ---- Moves

Task<> Minigame2048::MoveAsync(MoveDirection direction) {
    _isLocked = true;
    if (MoveChips(direction)) {
        _sound->PlaySound(SFX::UI().MiniGame2048.ItemMove);
        co_await Delay(SlideSeconds);
        // The new chip comes before anyone is told, so that the board is saved with it.
        if (_movesCount > 1) AddChip();
        SetMovesCount(_movesCount - 1);
        if (_movesCount > 0) co_await Delay(0.3);
    }
    if (_movesCount < 1 || !IsMoveAvailable()) EndGame();
    _isLocked = _isDown;
}

/// The places of each line, from the side to which the chips move.
std::vector<std::vector<int>> Minigame2048::LinesOf(MoveDirection direction) const {
    const bool isSideways = direction == MoveDirection::Left || direction == MoveDirection::Right;
    const bool isBackwards = direction == MoveDirection::Right || direction == MoveDirection::Up;
    std::vector<std::vector<int>> lines(isSideways ? rows : cols);
    for (int line = 0; line < std::ssize(lines); ++line) {
        for (int i = 0; i < (isSideways ? cols : rows); ++i)
            lines[line].push_back(IndexOf(isSideways ? Vec2Int{i, line} : Vec2Int{line, i}));
        if (isBackwards) std::ranges::reverse(lines[line]);
    }
    return lines;
}

bool Minigame2048::MoveChips(MoveDirection direction) {
    bool hasChanged = false;
    for (const std::vector<int>& places : LinesOf(direction)) hasChanged |= MoveChipsLine(places);
    return hasChanged;
}

bool Minigame2048::MoveChipsLine(const std::vector<int>& places) {
    std::vector<int> levels;
    for (const int place : places) levels.push_back(_levels[place]);
    bool hasChanged = false;
    for (const ChipSlide& slide : SlideLine(levels, _chipTemplate->HighestLevel())) {
        const int from = places[slide.From], to = places[slide.To];
        const Ref chip = _chips[from];
        using enum Minigame2048Chip::EndMoveAction;
        chip->Object().MoveToFront();
        chip->MoveTo(CenterOf(to), SlideSeconds, slide.Joins ? Increase : None, slide.Joins ? _chips[to] : nullptr);
        if (from == to) continue;
        hasChanged = true;
        _levels[to] = _levels[from] + (slide.Joins ? 1 : 0);
        _chips[to] = chip;
        _levels[from] = 0;
        _chips[from] = nullptr;
    }
    return hasChanged;
}

bool Minigame2048::IsMoveAvailable() const {
    for (int index = 0; index < std::ssize(_levels); ++index) {
        const int level = _levels[index];
        if (level == 0) return true;
        if (level >= _chipTemplate->HighestLevel()) continue;
        if (index % cols > 0 && _levels[index - 1] == level) return true;
        if (index >= cols && _levels[index - cols] == level) return true;
    }
    return false;
}

void Minigame2048::EndGame() {
    _isGameEnded = true;
    OnGameEnded.Fire();
    _sound->PlaySound(SFX::UI().Error);
}

}  // namespace Ombrel::Tuppet
