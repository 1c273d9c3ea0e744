// The code behind Windows/Samples/Widgets, which shows the small widgets at work. That template is its only user.
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/components/engine/buttons/ombrel_toggle.h"
#include "ui/components/engine/buttons/slide_toggle.h"
#include "ui/components/engine/buttons/two_button_switch.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/hints/up_bottom_tooltip.h"
#include "ui/components/engine/items/simple_item_view_component.h"
#include "ui/components/engine/items/timer_view.h"
#include "ui/components/engine/items/two_line_timer_component.h"
#include "ui/components/engine/subwindows/warning_sub_window_popup.h"
#include "ui/components/game/hints/hint_components.h"
#include "ui/components/game/progress/dotted_progress_bar_component.h"
#include "ui/components/game/progress/progress_bar_dot_component.h"

namespace Ombrel::Tuppet {

/// An item view whose tap asks for a hint about the item.
class SampleHintItem : public Component {
    void OnCreate() override {
        Object().Get<SimpleItemViewComponent>()->SetViewData({_icon, {"", "", "12"}, [this] { AskForHint(); }});
    }

    // The name in _hint goes out together with a parameter whose type Param picks by that same
    // name, so the two have to agree.
    void AskForHint() { _signals->Fire(HintCloudSignal{_hint, Param(), Object().Id()}); }

    HintParam Param() const {
        // The hint is anchored halfway across the item and at nine tenths of its height: for a box
        // 100 wide and 50 high, that is 50 and 45 from its corner.
        const Vec2 top = Object().Get<CanvasRect>()->WorldBounds().PointAt({0.5f, 0.9f});
        if (_hint == "DescriptionUnitHint") return DescriptionUnitHintParam{{}, "", top, _title, _text};
        if (_hint == "DescriptionTextsHint") return DescriptionTextsHintParam{{}, "", top, {_title, "", _text}};
        if (_hint == "DescriptionOnlyTextHint") return DescriptionOnlyTextHintParam{{}, "", top, _text};
        // The exact names are tested first, and then whole families by their beginning.
        if (_hint.starts_with("BattlePass"))
            return TrailPassRewardHintParam{{}, "", top, _title, _text, false, false, 14};
        if (_hint.starts_with("Horizontal") || _hint.starts_with("Vertical")) return TextHintParam{{}, top, _text, "3"};
        // Any name not matched above ends here, so a hint that takes another type of parameter
        // needs its own test before this line.
        return DescriptionMaterialHintParam{{}, "", top, _title, _text, 1250, "05:00"};
    }

    std::string _hint;
    SpriteRef _icon;
    std::string _title;
    std::string _text;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(SampleHintItem);
};
RECORD(SampleHintItem, _hint, _icon, _title, _text)
COMPONENT(SampleHintItem)

class WidgetsSample : public Component {
public:
    // The number is raised before it is used, so the first alert carries the tags "sample" and
    // "1", the next one "sample" and "2". ClearAlerts names only the tag that they share.
    void RaiseAlert() { _signals->Fire(RegisterAlertSignal({"sample", std::to_string(++_alerts)})); }

    void ClearAlerts() { _signals->Fire(EndOfAlerts({"sample"})); }

    void Harvest() { _stock->AddItem("wheat", 25, "sample"); }

    void FlyAtLevel() { Fly("12", "FlyResources/AvailableAtLevelFlyText"); }
    void FlyWide() { Fly("sample:reminders", "FlyResources/HorizontalFullScreenFlyText"); }

    void Warn() {
        _warning->SetActive(true);
        _warning->Init("sample:warning");
    }

    void OpenPanels() {
        TimerTextHintParams params;
        params.TitleText = "item:ttl:bread";
        params.HintText = "item:from:c_bakery";
        params.Time = 310;
        // The panel's task is started and not awaited, so the tooltip below is set up without
        // waiting for the panel to finish.
        Tasks().Start(_panel->OpenAsync(params));
        _tooltip->Setup("item:ttl:wheat", "sample:drag");
        _tooltip->SetActive(true);
    }

private:
    void OnCreate() override {
        // The handler sets the value of the switch itself, and passes the same value on to the
        // timer, which keeps the two in step.
        _switch->Initialize(false, [this](bool isOn) {
            _switch->SetValue(isOn);
            _timer->SetActiveBooster(isOn);
        });
        // The toggle works the other way round on the button: switching it on takes the disabled
        // state away, and switching it off brings it back.
        _unlock->Initialize(false, [this](bool isOn) { _locked->SetEnabled(!isOn); });
        // The position is read at the click and not here, so the text flies from where the button
        // stands at that moment.
        _locked->SetActionOnClick(
            [this] { _signals->Fire(ShotFlyTextSignal{"sample:warning", _locked->Object().WorldPosition()}); });

        // The keys double as times: choosing "7190" hands that text to the callback, which turns
        // it into the number 7190. A key that doesn't begin with a number would make std::stoi
        // throw.
        _choice->Intitialize({"245", "7190"}, {"sample:farm", "sample:port"},
                             [this](const std::string& seconds) { _twoLineTimer->SetTime(std::stoi(seconds)); });
        // Comes after the callback is in place, so that this first choice can reach it too.
        _choice->SetOn("245");

        OfferFor(10);
        _hurry->ShowPrice("sample:expand", {CurrencyName::Hard, 1250}, {});

        _dot->Setup({_prize, _prize});
        // The callback fills the dot, which is why the dot gets its pictures first.
        _bar->Setup([this] { _dot->DoFull(); }, 0.6f);
    }

    /// Each purchase brings wheat and lowers the price.
    void OfferFor(int price) {
        // Each offer carries its own price and sets up the next one when it is bought. The first
        // costs 10, the second max(10 - 10, 0) = 0, and the price then stays at 0, as it can't
        // fall below that.
        _buy->ShowPrice(Bought::Shown("wheat"), {CurrencyName::Soft, price}, [this, price] {
            Harvest();
            OfferFor(std::max(price - 10, 0));
        });
    }

    // The text starts from the place of this object, whichever button asked for it.
    void Fly(std::string key, std::string view) {
        _signals->Fire(ShotFlyTextSignal{std::move(key), Object().WorldPosition(), std::move(view)});
    }

    Ref<TwoButtonSwitch> _switch;
    Ref<TimerView> _timer;
    Ref<SlideToggle> _unlock;
    Ref<DisabledButtonComponent> _locked;
    Ref<OmbrelRadioButtonGroup> _choice;
    Ref<TwoLineTimerComponent> _twoLineTimer;
    Ref<DottedProgressBarComponent> _bar;
    Ref<ProgressBarDotComponent> _dot;
    Ref<BaseViewContentButton> _buy;
    Ref<BaseViewContentButton> _hurry;
    SpriteRef _prize;
    Ref<WarningSubWindowPopup> _warning;
    Ref<TimerTextHintComponent> _panel;
    Ref<UpBottomTooltip> _tooltip;

    // Not listed in the record below: it is counted while the sample runs, and ClearAlerts doesn't
    // set it back.
    int _alerts = 0;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(WidgetsSample);
};
RECORD(WidgetsSample, _switch, _timer, _unlock, _locked, _choice, _twoLineTimer, _bar, _dot, _buy, _hurry, _prize,
       _warning, _panel, _tooltip)
COMPONENT(WidgetsSample, RaiseAlert, ClearAlerts, Harvest, FlyAtLevel, FlyWide, Warn, OpenPanels)

}  // namespace Ombrel::Tuppet
