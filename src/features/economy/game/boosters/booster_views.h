// The parts of the boosters' windows.
#pragma once

#include "core/engine/time/countdown.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/buttons/two_button_switch.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct IngotData {
    int Required = 0;
    int InStock = 0;
    std::string Id;

    std::string ToText() const { return Format("[Id: {0}, Required: {1}, InStock: {2}]", Id, Required, InStock); }
};

enum class IngotInfoFlags { InStock = 1, Required = 2, Both = 3 };
ENUM_NAMES(IngotInfoFlags, InStock, Required, Both)

/// An ingot with how many the player has, how many are needed, or both.
class IngotDataDisplay : public Component {
public:
    void Show(const IngotData& ingot);

private:
    Ref<Image> _icon;
    Ref<Label> _number;
    IngotInfoFlags _mode = IngotInfoFlags::InStock;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(IngotDataDisplay);
};
RECORD(IngotDataDisplay, _icon, _number, _mode)

/// Keeps a display for each ingot as its children.
class IngotRow : public Component {
public:
    /// The counts are what is required.
    void Show(const ItemPairs& ingots);

private:
    std::string _displayTemplate;
    Inject<IBoosterManager> _boosters;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(IngotRow);
};
RECORD(IngotRow, _displayTemplate)

/// One booster on offer. Its switch only asks: the window decides, and shows the outcome.
class BoosterCardItemView : public Component {
public:
    const BoosterCard& Card() const { return _card; }

    void Setup(BoosterCard card, std::function<void(bool isToActivate)> onRequest);
    void ShowState(bool isActivated);
    void ShowHint();

private:
    Ref<Label> _title;
    Ref<Label> _description;
    Ref<Image> _icon;
    Ref<Label> _totalTime;
    Ref<IngotRow> _price;
    Ref<TwoButtonSwitch> _switch;
    Ref<ToggleableComponent> _affordable;  // on while all ingots are there
    Ref<SceneObject> _activatedFrame;
    Ref<SceneObject> _operatingTime;
    float _operatingTimeOffset = -20;  // while there is no price below it
    Ref<SceneObject> _hintPoint;

    BoosterCard _card;
    Inject<IBoosterManager> _boosters;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BoosterCardItemView);
};
RECORD(BoosterCardItemView, _title, _description, _icon, _totalTime, _price, _switch, _affordable, _activatedFrame,
       _operatingTime, _operatingTimeOffset, _hintPoint)

/// A slot of the header: a booster that is on with its time left, or an invitation.
class ActivatedBoosterCard : public Component {
public:
    void Activate(const BoosterCard& card, BoosterRun run, std::function<void()> onEnd);
    void Empty();

private:
    void ShowLook(bool isActivated);

    Ref<Image> _icon;
    Ref<SceneObject> _emptyIcon;
    Ref<SceneObject> _checkMark;
    Ref<Label> _description;
    Ref<SceneObject> _timer;
    Ref<Label> _time;

    Countdown _countdown;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(ActivatedBoosterCard);
};
RECORD(ActivatedBoosterCard, _icon, _emptyIcon, _checkMark, _description, _timer, _time)

}  // namespace Ombrel::Tuppet
