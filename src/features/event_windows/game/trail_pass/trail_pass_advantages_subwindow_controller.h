#pragma once

#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/subwindows/subwindow.h"

namespace Ombrel::Engine {
class IStockModel;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IItemProvider;
class TrailPassEventObserver;

/// One advantage of the gold track, and the way to it: it is a golden reward of the trail, and acts once it is taken.
/// It comes in two sizes, and the card tells from where the large one takes over.
class TrailPassAdvantagesItem : public Component {
public:
    /// With the large one's id.
    void UpdateContent(const std::string& itemId);

private:
    void OnCreate() override;
    /// From which stage that one comes, or that it only has to be taken.
    void ShowStage(const std::string& nextItemId);
    void ShowTip();

    Ref<Button> _clickCollider;
    Ref<SceneObject> _pointForHint;
    Ref<Image> _itemIcon;
    Ref<Label> _titleTxt;
    Ref<Label> _effectTxt;  // by how much it helps
    Ref<SceneObject> _stagePlate;
    Ref<Label> _stageTxt;
    Ref<Button> _buyBattlepassButton;
    Ref<SceneObject> _goldTicketFrame;
    Ref<SceneObject> _greenTicketFrame;
    Ref<SceneObject> _goldTicketCheck;
    Ref<SceneObject> _waitingIcon;
    Ref<SceneObject> _unblock;

    std::string _itemId;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IItemProvider> _items;
    Inject<IStockModel> _stock;
    Inject<SignalBus> _signals;
    Inject<TrailPassEventObserver> _observer;

    RECORD_FRIEND(TrailPassAdvantagesItem);
};
RECORD_KEYS(TrailPassAdvantagesItem, _clickCollider, _pointForHint, _itemIcon, _titleTxt, _effectTxt, _stagePlate,
            _stageTxt, _waitingIcon, _buyBattlepassButton, (_goldTicketFrame, "goldTicketFrame"),
            (_greenTicketFrame, "greenTicketFrame"), (_goldTicketCheck, "goldTicketCheck"), (_unblock, "unblock"))

/// The page of the trail pass's window that lists what the gold track brings besides its rewards.
class TrailPassAdvantagesSubindowController : public Subwindow {
public:
    /// Item ids, before it is switched on.
    void SetData(std::vector<std::string> benefits) { _benefits = std::move(benefits); }
    void SetActive(bool value) override;

private:
    void UpdateContent();

    std::vector<Ref<TrailPassAdvantagesItem>> _content;
    std::vector<std::string> _benefits;

    RECORD_FRIEND(TrailPassAdvantagesSubindowController);
};
RECORD_DERIVED(TrailPassAdvantagesSubindowController, Subwindow, _content)

}  // namespace Ombrel::Tuppet
