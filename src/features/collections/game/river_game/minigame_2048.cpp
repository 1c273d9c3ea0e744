/*
 * Runs the river game on screen: drags become swipes, swipes change `_board`, and the views in
 * `_chips` are moved to match. `OnDragged` leaves a direction in `_next`, and a single `MoveAsync`
 * task takes it from there, slides the chips, adds a new one and counts the move. `_chips` and the
 * board's levels share their indexes, with an empty reference where the level is 0. `Clear` has to
 * come before `StartGame`, which only adds to what is there.
 */
#include "features/collections/game/river_game/minigame_2048.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {
namespace {

// Used by the chips' tween and by the pause in `MoveAsync`, so that the new chip comes as the
// slide ends.
constexpr float SlideSeconds = 0.2f;

}  // namespace

COMPONENT(Minigame2048Chip)
COMPONENT(Minigame2048LegendItem)
COMPONENT(Minigame2048)

// ---- A chip

void Minigame2048Chip::Appear(int level) {
    _level = level;
    ShowLevel();
    // Only the picture is scaled, so growing doesn't meddle with the slide, which moves the whole
    // object.
    _image->Object().SetLocalScale({0, 0});
    _scaleTween = ScaleTo(_image->Object(), {1, 1}, 0.2f).Eased(Ease::OutBack).After(0.1f).Play();
}

void Minigame2048Chip::MoveTo(Vec2 target, float seconds, EndMoveAction endAction, Ref<Minigame2048Chip> absorbed) {
    Kit::MoveTo(Object(), target, seconds)
        .Eased(Ease::InOutSine)
        .OnComplete([this, endAction, absorbed] {
            // The level rises at the end of the slide, so until then `Level` lags behind the
            // board.
            if (endAction == EndMoveAction::None) return;
            if (absorbed) absorbed->Object().Destroy();
            IncreaseLevel();
        })
        .Play();
}

void Minigame2048Chip::IncreaseLevel() {
    ++_level;
    // A chip may still be growing in when it joins, and two tweens would pull at the same scale.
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
    // The number of level sprites sets the highest level. It must not exceed `LevelCount`, or
    // `GetChipsCount` would throw for a chip above that.
    _board = ChipBoard(cols, rows, _chipTemplate->HighestLevel());
    _chips.resize(cols * rows);
    _cellTemplate->SetActive(false);
    _chipTemplate->Object().SetActive(false);
    for (int index = 0; index < std::ssize(_chips); ++index) {
        SceneObject& cell = CopyOf(*_cellTemplate, *_cellTemplate->Parent(), true);
        cell.SetName(Format("Cell ({0}, {1})", index % cols, index / cols));
        cell.SetLocalPosition(CenterOf(index));
    }
    auto& touches = Object().GetOrAdd<PointerArea>();
    Keep(touches.Pressed.On([this](const Gesture& gesture) { OnPressed(gesture); }));
    Keep(touches.DragMoved.On([this](const Gesture& gesture) { OnDragged(gesture); }));
}

/// The grid fills the field, whose middle is the field's origin.
Vec2 Minigame2048::CenterOf(int index) const {
    // In a grid of four by four, index 5 is column 1 of row 1, so its centre lies half a cell left
    // of the middle and half a cell below it.
    const Vec2 cell{_field->Size().X / static_cast<float>(cols), _field->Size().Y / static_cast<float>(rows)};
    const auto x = static_cast<float>(index % cols) - static_cast<float>(cols - 1) / 2;
    const auto y = static_cast<float>(index / cols) - static_cast<float>(rows - 1) / 2;
    return {x * cell.X, y * cell.Y};
}

void Minigame2048::StartGame(int maxMoves, const std::vector<int>& savedBoard) {
    _isGameEnded = _canSwipe = false;
    _board.RestartPeriod();
    SetMovesCount(maxMoves);
    // A save of another length is read as far as both reach. `Put` comes before `ShowChip`, which
    // takes the level from the board.
    for (int index = 0; index < std::ssize(savedBoard) && index < std::ssize(_chips); ++index) {
        if (savedBoard[index] <= 0) continue;
        _board.Put(index, savedBoard[index]);
        ShowChip(index);
    }
    // Any restored chip means a game that goes on. An empty or all-zero save gets the two first
    // chips.
    if (!GetChips().empty()) return;
    AddChip();
    AddChip();
}

void Minigame2048::StopGame() {
    _move.Clear();
    // The waiting swipe is forgotten with the running move, so that it can't reach the next game.
    // The levels stay, and can still be saved.
    _next.reset();
    _canSwipe = false;
    _board.RestartPeriod();
}

void Minigame2048::Clear() {
    // Stopped first, so that no move goes on with destroyed chips. The loop below runs over a copy
    // of the children and passes by the cells, which have no chip component, and the template,
    // which is switched off.
    StopGame();
    // Also those that were about to be absorbed when the game was stopped.
    for (SceneObject* view : std::vector(_field->Object().Children()))
        if (view->IsActive() && view->Get<Minigame2048Chip>()) view->Destroy();
    _board.Clear();
    std::ranges::fill(_chips, nullptr);
}

std::vector<Ref<Minigame2048Chip>> Minigame2048::GetChips() const {
    std::vector<Ref<Minigame2048Chip>> chips;
    std::ranges::copy_if(_chips, std::back_inserter(chips), [](const auto& chip) { return bool(chip); });
    return chips;
}

std::array<int, Minigame2048::LevelCount> Minigame2048::GetChipsCount() const {
    std::array<int, LevelCount> counts{};
    for (const int level : _board.Levels())
        if (level > 0) ++counts.at(level - 1);
    return counts;
}

void Minigame2048::SetMovesCount(int count) {
    // The count is stored before the event, so listeners read the new one. Setting the same count
    // tells nobody.
    if (std::exchange(_movesCount, count) != count) OnMovesCountChanged.Fire();
}

void Minigame2048::AddChip() {
    if (const std::optional<int> index = _board.PutNew(*_random, chipSecondLevelPeriod)) ShowChip(*index);
}

void Minigame2048::ShowChip(int index) {
    SceneObject& view = CopyOf(_chipTemplate->Object(), *_chipTemplate->Object().Parent(), true);
    view.SetName("Chip");
    view.SetLocalPosition(CenterOf(index));
    _chips[index] = view.Get<Minigame2048Chip>();
    _chips[index]->Appear(_board.Levels()[index]);
    _sound->PlaySound(SFX::UI().MiniGame2048.ItemAppear);
}

// ---- Swipes. A press makes one move at most.

void Minigame2048::OnPressed(const Gesture& gesture) {
    _canSwipe = !_isGameEnded;
    _downPosition = gesture.PositionIn(Object());
}

void Minigame2048::OnDragged(const Gesture& gesture) {
    if (!_canSwipe) return;
    const Vec2 way = gesture.PositionIn(Object()) - _downPosition;
    const float across = std::abs(way.X), along = std::abs(way.Y);
    // At a distance of 50, a drag by -60 across and 20 along is Left. An exact diagonal picks no
    // side and leaves the press open, so the same drag can still decide.
    if (across == along || std::max(across, along) < dragDistanceToMove) return;
    using enum MoveDirection;
    _canSwipe = false;
    _next = across > along ? (way.X < 0 ? Left : Right) : (way.Y < 0 ? Down : Up);
    // While a move runs, the direction just waits in `_next`, where a later press may replace it.
    if (_move.IsEmpty()) _move.Start(MoveAsync());
}

// ---- Moves

// A hasty player swipes again while the chips still slide, and that counts too.
Task<> Minigame2048::MoveAsync() {
    while (_next && !_isGameEnded) {
        // `_next` is emptied before the slide, so a swipe made meanwhile isn't lost. A swipe that
        // changes nothing costs no move and brings no chip.
        if (MoveChips(*std::exchange(_next, std::nullopt))) {
            _sound->PlaySound(SFX::UI().MiniGame2048.ItemMove);
            co_await Delay(SlideSeconds);
            // The new chip comes before anyone is told, so that the board is saved with it.
            if (_movesCount > 1) AddChip();
            SetMovesCount(_movesCount - 1);
        }
        // The loop goes on with a waiting swipe, or the task ends until `OnDragged` starts
        // another.
        if (_movesCount > 0 && _board.IsMoveAvailable()) continue;
        // The chip that fills the board is seen to come.
        if (_movesCount > 0) co_await Delay(0.3);
        EndGame();
    }
}

bool Minigame2048::MoveChips(MoveDirection direction) {
    bool hasChanged = false;
    for (const auto& [from, to, joins] : _board.Swipe(direction)) {
        const Ref chip = _chips[from];
        using enum Minigame2048Chip::EndMoveAction;
        chip->Object().MoveToFront();
        // In a join `_chips[to]` already holds the chip that slid there just before, so the slides
        // have to be replayed in the board's order.
        chip->MoveTo(CenterOf(to), SlideSeconds, joins ? Increase : None, joins ? _chips[to] : nullptr);
        // A chip that stays must skip the lines below, which would empty its own slot.
        if (from == to) continue;
        hasChanged = true;
        _chips[to] = chip;
        _chips[from] = nullptr;
    }
    return hasChanged;
}

void Minigame2048::EndGame() {
    // Set before the event, so that listeners see an ended game. It also stops the loop in
    // `MoveAsync` and turns presses away until the next `StartGame`.
    _isGameEnded = true;
    OnGameEnded.Fire();
    _sound->PlaySound(SFX::UI().Error);
}

}  // namespace Ombrel::Tuppet
