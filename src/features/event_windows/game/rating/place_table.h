#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "state/engine/friends/tops_model.h"
#include "ui/windows/engine/elements/rating_event_player_element.h"

namespace Ombrel::Engine {
class AuthService;
}

namespace Ombrel::Tuppet {

class MaterialItemBehaviour;

/// Above the first of the places that win the same prize.
class RatingEventCategoryElement : public Component {
public:
    void Init(const std::string& textKey, const ItemPairs& reward);

private:
    Ref<Label> text;
    Ref<SceneObject> rewardContainer;
    Ref<MaterialItemBehaviour> rewardItem;  // switched off
    std::vector<Ref<SceneObject>> _rewards;

    RECORD_FRIEND(RatingEventCategoryElement);
};
RECORD(RatingEventCategoryElement, text, rewardContainer, rewardItem)

/// A table of players by their places, on the object of its scroll view. The player's own row can rise or sink from its
/// former place to the present one: the others close up behind it and make room where it comes to rest.
class PlaceTable : public Component {
public:
    struct Prize {
        int StartPlace = 0;
        int EndPlace = 0;
        std::string Title;
        ItemPairs Reward;
    };

    /// What a row shows besides the player. `previous` is the table that the changes of place are measured against.
    struct Look {
        const Top* Previous = nullptr;
        SpriteRef PointsSprite;
        std::vector<Prize> Prizes;
        bool HasVisits = false;
    };

    /// Replaces all rows. The best come first.
    void Show(const std::vector<TopPlayer>& players, const Look& look);
    void Clear();

    RatingEventPlayerElement* OwnRow() const { return _ownRow.Get(); }
    /// Where it stands among rows and headings; none without one.
    std::optional<int> OwnPosition() const;
    ScrollView& Scroll() const { return *scroll; }

    void CentreOn(const SceneObject& row);
    Task<> GlideTo(const SceneObject& row, float seconds);
    RatingEventPlayerElement* FirstRow() const { return _rows.empty() ? nullptr : _rows.front().Get(); }

    /// Shows the own row where it was, then moves it to where it is.
    Task<> MoveOwnRowFrom(int position, int place);
    /// Whatever it was doing.
    void StopMoving();
    bool IsBeingAnimated() const { return _isBeingAnimated; }

private:
    void AddHeading(const Prize& prize);
    void AddRow(const TopPlayer& player, int place, const Look& look);
    RatingPlayerRow RowOf(const TopPlayer& player, int place, const Look& look) const;
    float OffsetTo(const SceneObject& row) const;
    // The steps of `MoveOwnRowFrom`. A space keeps the room of a row, and grows or shrinks bit by bit.

    Task<> PickUpAt(int position, int place);
    /// Gives the space that it leaves.
    SceneObject& TakeOutOfList(SceneObject& row);
    Task<> PutIntoListAt(int position, SceneObject& row);
    SceneObject& AddSpace(int position, Vec2 size);
    Tween Resize(SceneObject& space, Vec2 size, float seconds) const;
    Vec2 NoRoom(const SceneObject& row) const;

    Ref<ScrollView> scroll;
    Ref<SceneObject> content;
    Ref<RatingEventPlayerElement> playerItem;            // switched off, as the next
    Ref<RatingEventCategoryElement> categoryItem;        // optional
    std::vector<Ref<RatingEventPlayerElement>> _podium;  // the best once more, the first in front; may be empty
    float _centeringDuration = 0.5f;
    float pickTime = 0.2f;
    float collapseTime = 0.5f;
    float separationTime = 0.5f;
    float moveSpeed = 650;

    std::vector<Ref<RatingEventPlayerElement>> _rows;
    std::vector<Ref<SceneObject>> _others;  // headings and spaces
    Ref<RatingEventPlayerElement> _ownRow;
    bool _isBeingAnimated = false;
    Inject<SignalBus> _signals;
    Inject<AuthService> _auth;

    RECORD_FRIEND(PlaceTable);
};
RECORD(PlaceTable, scroll, content, playerItem, categoryItem, _podium, _centeringDuration, pickTime, collapseTime,
       separationTime, moveSpeed)

}  // namespace Ombrel::Tuppet
