#include "features/event_windows/game/rating/place_table.h"

#include "core/engine/signals/flow_signals.h"
#include "flow/engine/commands/location_commands.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/layout/layout_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "net/engine/auth/auth_service.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Tuppet {

COMPONENT(RatingEventCategoryElement)
COMPONENT(PlaceTable)

void RatingEventCategoryElement::Init(const std::string& textKey, const ItemPairs& reward) {
    for (const auto& view : std::exchange(_rewards, {}))
        if (view) view->Destroy();
    text->SetTextKey(textKey);
    for (const auto& [id, count] : reward) {
        auto& cell = *CopyOf(rewardItem->Object(), *rewardContainer, true).Get<MaterialItemBehaviour>();
        cell.SetupMaterial(id);
        cell.SetupCount(count);
        _rewards.emplace_back(cell.Object());
    }
}

// ---- Rows

void PlaceTable::Show(const std::vector<TopPlayer>& players, const Look& look) {
    Clear();
    std::set<const Prize*> headed;
    for (int place = 1; const TopPlayer& player : players) {
        // Where bands overlap, the first one wins.
        const auto prize = std::ranges::find_if(
            look.Prizes, [place](const Prize& each) { return each.StartPlace <= place && place <= each.EndPlace; });
        if (prize != look.Prizes.end() && headed.insert(&*prize).second) AddHeading(*prize);
        AddRow(player, place++, look);
    }
    for (std::size_t index = 0; const Ref<RatingEventPlayerElement>& best : _podium) {
        best->Object().SetActive(index < _rows.size());
        if (index < _rows.size()) {
            RatingPlayerRow row = RowOf(players[index], static_cast<int>(index) + 1, look);
            row.GoToMapAction = nullptr;
            best->Init(std::move(row));
        }
        ++index;
    }
    LayoutRule::ApplyNow(scroll->Object());
    scroll->Refresh();
}

void PlaceTable::AddHeading(const Prize& prize) {
    SceneObject& heading = CopyOf(categoryItem->Object(), *content, true);
    heading.SetName(Format("RewardCategoryPlace:{0}", prize.StartPlace));
    heading.Get<RatingEventCategoryElement>()->Init(prize.Title, prize.Reward);
    _others.emplace_back(heading);
}

void PlaceTable::AddRow(const TopPlayer& player, int place, const Look& look) {
    auto& row = *CopyOf(playerItem->Object(), *content, true).Get<RatingEventPlayerElement>();
    _rows.emplace_back(row);
    row.Init(RowOf(player, place, look));
    if (!row.IsCurrentPlayer()) return;
    row.Object().SetName("Self");
    _ownRow = row;
}

RatingPlayerRow PlaceTable::RowOf(const TopPlayer& player, int place, const Look& look) const {
    RatingPlayerRow row{player.UserId == _auth->UserId(),
                        player.PlayerAvatar,
                        player.PlayerName,
                        player.Points,
                        place,
                        look.PointsSprite};
    if (look.Previous) {
        const std::vector<TopPlayer>& before = look.Previous->Rows;
        const auto known = std::ranges::find(before, player.UserId, &TopPlayer::UserId);
        if (known != before.end()) row.PrevPlace = static_cast<int>(known - before.begin()) + 1;
    }
    if (!look.HasVisits) return row;
    row.GoToMapAction =
        [this, host = FriendItemData{player.UserId, player.PlayerName, player.Level, false, player.PlayerAvatar}] {
            _signals->Fire(RegisterCommandSignal{std::make_shared<VisitFriendCommand>(host)});
        };
    return row;
}

void PlaceTable::Clear() {
    StopMoving();
    for (const auto& row : std::exchange(_rows, {}))
        if (row) row->Object().Destroy();
    for (const auto& other : std::exchange(_others, {}))
        if (other) other->Destroy();
    _ownRow = nullptr;
    scroll->Stop();
}

std::optional<int> PlaceTable::OwnPosition() const {
    return _ownRow ? std::optional(_ownRow->Object().SiblingIndex()) : std::nullopt;
}

// ---- Scrolling

// The content hangs from its upper edge, so places in it are counted from there.
float PlaceTable::OffsetTo(const SceneObject& row) const {
    return scroll->Clamped({0, -row.LocalPosition().Y - scroll->ViewportSize().Y / 2}).Y;
}

void PlaceTable::CentreOn(const SceneObject& row) { scroll->JumpTo({0, OffsetTo(row)}); }

Task<> PlaceTable::GlideTo(const SceneObject& row, float seconds) {
    co_await scroll->MoveTo({0, OffsetTo(row)}, seconds);
}

// ---- The move

SceneObject& PlaceTable::AddSpace(int position, Vec2 size) {
    SceneObject& space = content->AddChild("space");
    space.Add<CanvasRect>().SetSize(size);
    space.SetSiblingIndex(position);
    _others.emplace_back(space);
    return space;
}

Tween PlaceTable::Resize(SceneObject& space, Vec2 size, float seconds) const {
    return TweenOf(*space.Get<CanvasRect>(), &CanvasRect::Size, &CanvasRect::SetSize, size, seconds)
        .Eased(Ease::Linear);
}

Task<> PlaceTable::MoveOwnRowFrom(int position, int place) {
    if (!_ownRow) co_return;
    SceneObject& row = _ownRow->Object();
    const int newPlace = _ownRow->Place();
    const int newPosition = row.SiblingIndex();
    const float newY = row.LocalPosition().Y;
    const float goal = OffsetTo(row);

    _isBeingAnimated = true;
    scroll->SetDraggable(false);
    co_await PickUpAt(position, place);

    const bool isSinking = newPosition > row.SiblingIndex();
    const float seconds = std::abs(newY - row.LocalPosition().Y) / moveSpeed;
    SceneObject& oldSpace = TakeOutOfList(row);
    const Tween collapse = Resize(oldSpace, NoRoom(row), collapseTime).Play();
    if (isSinking) co_await collapse;

    scroll->MoveTo({0, goal}, seconds, Ease::Linear);
    MoveYTo(row, newY, seconds).Eased(Ease::Linear).Play();
    Tween::Over(*_ownRow, seconds, [this, place, newPlace](float share) {
        _ownRow->SetTemporaryPlace(
            CeilToInt(std::lerp(static_cast<float>(place), static_cast<float>(newPlace), share)));
    }).Play();
    co_await Delay(isSinking ? std::max(seconds - separationTime, 0.f) : seconds);
    if (!isSinking) co_await collapse;
    oldSpace.Destroy();

    co_await PutIntoListAt(newPosition, row);
    _ownRow->UpdatePlace(newPlace);
    // The list was shorter while the row was in the air.
    scroll->MoveTo({0, goal}, pickTime);
    co_await ScaleTo(row, {1, 1}, pickTime).Play();
    StopMoving();
}

Task<> PlaceTable::PickUpAt(int position, int place) {
    SceneObject& row = _ownRow->Object();
    row.SetSiblingIndex(position);
    _ownRow->SetTemporaryPlace(place);
    LayoutRule::ApplyNow(scroll->Object());
    co_await scroll->MoveTo({0, OffsetTo(row)}, _centeringDuration);
    co_await ScaleTo(row, {1.04f, 1.04f}, pickTime).Play();
}

SceneObject& PlaceTable::TakeOutOfList(SceneObject& row) {
    const Vec2 place = row.LocalPosition();
    SceneObject& space = AddSpace(row.SiblingIndex(), row.Get<CanvasRect>()->Size());
    row.GetOrAdd<LayoutItem>().SetIgnored(true);
    row.MoveToFront();
    // Tied to the upper edge, since the content's height changes while the row is in the air.
    row.Get<CanvasRect>()->SetAnchors(Anchors::At({0.5f, 1}));
    row.SetLocalPosition(place);
    return space;
}

Task<> PlaceTable::PutIntoListAt(int position, SceneObject& row) {
    SceneObject& space = AddSpace(position, NoRoom(row));
    co_await Resize(space, row.Get<CanvasRect>()->Size(), separationTime).Play();
    space.Destroy();
    row.SetSiblingIndex(position);
    row.GetOrAdd<LayoutItem>().SetIgnored(false);
}

// The list leaves a gap after each entry, so one that takes no room at all has to be as much less than nothing.
Vec2 PlaceTable::NoRoom(const SceneObject& row) const {
    return {row.Get<CanvasRect>()->Size().X, -content->Get<LayoutGroup>()->Gap()};
}

void PlaceTable::StopMoving() {
    _isBeingAnimated = false;
    scroll->SetDraggable(true);
}

}  // namespace Ombrel::Tuppet
