/*
 * Shows how full the money box is, how long it stays and at what price it can be bought. Opening
 * subscribes to the manager's finish event, its timer and the store's readiness, then draws the
 * points once. The price and the state of the buy button follow the store, while the countdown
 * follows the timer. Buying is left to the manager, and the window closes itself right after
 * asking.
 */
#include "assets/engine/localisation/lockits_manager.h"
#include "assets/game/sfx.h"
#include "balance/game/offers/money_box_model.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "offers/game/bank/money_box_manager.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// The piggy bank: how full it is, how long it stays, and what it costs to open it.
class MoneyBoxWindowController : public TypedWindowController<BaseWindowParams> {
public:
    void Initialize() override {
        // The window closes straight after the request and looks at no result of the purchase.
        _buyButton->SetOnlyListener([this] {
            _moneyBox->BuyMoneyBox();
            FireClose();
        });
        // A press on the disabled button shakes the pig and starts no purchase.
        _disabledButtonComponent->SetActionOnClick([this] { PunchRotation(_pig->Object(), 8, 0.5f, 6).Play(); });
    }

private:
    void BeforeOpenHook() override {
        KeepWhileOpen(_moneyBox->MoneyboxFinished.On([this] { FireClose(); }));
        KeepWhileOpen(_moneyBox->Timer().SubscribeToTick([this](int secondsLeft) { OnTick(secondsLeft); }));
        // ShowPrice has no other caller, so the price text and the button's state change only when
        // readiness is reported here.
        KeepWhileOpen(_purchases->Initialized().Observe([this](bool isReady) { ShowPrice(isReady); }));
        ShowPoints();
        PlayWindowSound(SFX::UI().ActionWIndow.Window);
    }

    void AfterCloseHook() override { FadeSfx(); }

    void ShowPoints() {
        const int points = _moneyBox->Points();
        const int least = _moneyBox->Settings().MinPoint, most = _moneyBox->Settings().MaxPoint;
        _collecterPointField->SetText(ConvertToCashForm(points));
        _minPointField->SetText(ConvertToCashForm(least));
        _maxPointField->SetText(ConvertToCashForm(most));

        // The first half of the bar leads to the least amount that can be bought, the second to the most.
        const auto share = [](int part, int whole) { return static_cast<float>(part) / static_cast<float>(whole); };
        // With least 100 and most 300, 50 points give 0.5 * 0.5 = 0.25 and 200 points give 0.5 +
        // 0.5 * 0.5 = 0.75. Exactly 100 points take the second branch and give 0.5, so the two
        // halves meet there. The upper half needs most to be greater than least.
        const float filled =
            points > least ? 0.5f + 0.5f * share(points - least, most - least) : 0.5f * share(points, least);
        _progress->SetShare(filled);
        _progressLine->SetActive(filled > 0);

        constexpr int FullPicture = 4;
        // Rounding up means that even a few points leave the empty picture 0: a share of 0.1 gives
        // picture 1, and 0.75 gives picture 3. The clamp holds picture 4 when the points exceed
        // the most.
        const int picture = std::clamp(static_cast<int>(std::ceil(filled * FullPicture)), 0, FullPicture);
        _pig->SetSprite(_atlases->Get(Format("bank/pig_{0}", picture)));
        // The most is tested first, because points that reach it have reached the least as well.
        _advice->Localize(points >= most    ? "moneybox:full"
                          : points >= least ? "moneybox:ready"
                                            : "moneybox:about",
                          {ConvertToCashForm(least), ConvertToCashForm(most)});
    }

    void ShowPrice(bool isStoreReady) {
        // Exactly the least amount is enough to buy, as in the advice above. The disabling
        // component takes the opposite value, so enabling it blocks the button.
        const bool canBuy = isStoreReady && _moneyBox->Points() >= _moneyBox->Settings().MinPoint;
        _disabledButtonComponent->SetEnabled(!canBuy);
        // The price is asked for only once the store is ready. It is shown even while the points
        // are too few to buy.
        _buyButtonTextField->SetText(isStoreReady
                                         ? Format("{0} <size=35><b>{1}</b></size>", _lockits->Translate("open_for"),
                                                  _moneyBox->GetLocalizedPrice())
                                         : _lockits->Translate("loading"));
    }

    void OnTick(int secondsLeft) {
        _timer->SetText(_timeConvert->SecondsToStringLocalized(secondsLeft, true));
        _timerSlider->SetShare(_moneyBox->Timer().Progress());
    }

    Ref<Label> _collecterPointField;
    Ref<Label> _minPointField;
    Ref<Label> _maxPointField;
    Ref<ProgressBar> _progress;
    Ref<SceneObject> _progressLine;
    Ref<Label> _timer;
    Ref<ProgressBar> _timerSlider;
    Ref<Button> _buyButton;
    Ref<Label> _buyButtonTextField;
    Ref<DisabledButtonComponent> _disabledButtonComponent;
    Ref<Image> _pig;
    Ref<BindLocale> _advice;

    Inject<MoneyBoxManager> _moneyBox;
    Inject<IPurchaseManager> _purchases;
    Inject<LockitsManager> _lockits;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<Atlases> _atlases;

    RECORD_FRIEND(MoneyBoxWindowController);
};
RECORD_DERIVED(MoneyBoxWindowController, BaseWindowController, _collecterPointField, _minPointField, _maxPointField,
               _progress, _progressLine, _timer, _timerSlider, _buyButton, _buyButtonTextField,
               _disabledButtonComponent, _pig, _advice)
COMPONENT(MoneyBoxWindowController)

}  // namespace Ombrel::Tuppet
