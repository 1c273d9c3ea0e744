#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class IPictureDeliveryService;

struct RatingPlayerRow {
    bool IsCurrentPlayer = false;
    std::string Avatar;
    std::string PlayerName;
    int Points = 0;
    int Place = 0;
    SpriteRef PointsSprite;
    /// -1 when there was none.
    int PrevPlace = -1;
    /// Leads to that player's town. The player's own row never has one.
    std::function<void()> GoToMapAction;
};

/// One player in a table of places. A tap on another player opens a tip that leads to their town.
class RatingEventPlayerElement : public Component, public IPressable {
public:
    void Init(RatingPlayerRow row);

    int Points() const { return _row.Points; }
    int Place() const { return _row.Place; }
    bool IsCurrentPlayer() const { return _row.IsCurrentPlayer; }

    void SetViewState(bool isCurrentPlayer);
    /// The number and the medal.
    void UpdatePlace(int place);
    /// Only the number, for a row on its way up the table.
    void SetTemporaryPlace(int place) { placeText->SetText(std::to_string(place)); }

    void SetCellSize(float currentWidth);

    void GoToMap();

protected:
    void OnDisable() override { DropTip(); }
    void OnTap(const Gesture& gesture) override;

private:
    void ShowAvatar();
    void ShowPlaceChange();
    Task<> ShowTipWhileSelected();
    void ScaleTip(float scale, Ease ease);
    void DropTip();

    Ref<Label> placeText, text, points, _tipText;
    std::vector<Ref<Label>> placeIndicatorTexts;
    std::vector<Ref<SceneObject>> topPlacesObj;  // the medals, from the first place on
    Ref<SceneObject> placeObj;                   // for the places after those
    Ref<SceneObject> placeIndicatorEqual, placeIndicatorMore, placeIndicatorLess;
    Ref<Image> avatarIcon, pointsIcon, back;
    SpriteRef regulackBack, playerBack;
    Color regularColor, playerColor;
    float regularWidth = 1, playerWidth = 1;
    std::vector<Ref<SceneObject>> otherPlayersIndicators, currentPlayerIndicators;
    Ref<SceneObject> _tipTransform;
    Ref<Button> _tipButton;

    RatingPlayerRow _row;
    bool _tipOpened = false;
    Tween _tipTween;
    Inject<IPictureDeliveryService> _pictureService;
    Inject<CanvasPointers> _pointers;

    RECORD_FRIEND(RatingEventPlayerElement);
};
RECORD(RatingEventPlayerElement, placeText, text, points, _tipText, placeIndicatorTexts, topPlacesObj, placeObj,
       placeIndicatorEqual, placeIndicatorMore, placeIndicatorLess, avatarIcon, pointsIcon, back, regulackBack,
       playerBack, regularColor, playerColor, regularWidth, playerWidth, otherPlayersIndicators,
       currentPlayerIndicators, _tipTransform, _tipButton)

}  // namespace Ombrel::Engine
