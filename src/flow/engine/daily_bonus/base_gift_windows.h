// The windows of gifts that come by themselves. The game's subclasses fill them.
#pragma once

#include "core/engine/time/countdown.h"
#include "core/engine/utility/item_pairs.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class TimeManager;

/// The reward for coming back each day, with a countdown to the next one.
class BaseDailyBonusWindowController : public BaseWindowController {
public:
    static constexpr auto WindowName = "DailyBonus/DailyBonusWindow";
    static constexpr auto LiteWindowName = "DailyBonus/DailyBonusLiteWindow";

protected:
    virtual void OnTimerTick(int secondsLeft) = 0;
    /// Also when the countdown has ended, and the next bonus can be taken.
    virtual void UpdateView() = 0;
    virtual void OnClick() = 0;

    /// Leaves a running countdown alone.
    void StartTimer();

    virtual void OnClosed() {}

    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _timeManager;

private:
    void AfterCloseHook() final {
        _timer.Stop();
        OnClosed();
    }

    Countdown _timer;
};

struct GiftFromAdminWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "GiftFromAdminWindow";

    /// Text keys; while one is empty the view keeps its own text there.
    std::string Header;
    std::string Message;
    std::string Character = "tuppet_baby";
    ItemPairs Items;
    /// In the frame in which the items are granted: the moment to note that they were.
    std::function<void()> OnGranted;
};
RECORD_DERIVED(GiftFromAdminWindowParams, BaseWindowParams, Header, Message, Character, Items)

/// A gift from those who run the game. However the window is closed, the gift follows in a chest.
class BaseGiftFromAdminWindowController : public TypedWindowController<GiftFromAdminWindowParams> {
private:
    void OnParams() final;
    void BeforeCloseHook() final;

    Ref<BindLocale> _header;
    Ref<BindLocale> _message;
    Ref<SceneObject> _rewardOrigin;

    RECORD_FRIEND(BaseGiftFromAdminWindowController);
};
RECORD_DERIVED(BaseGiftFromAdminWindowController, BaseWindowController, _header, _message, _rewardOrigin)

}  // namespace Ombrel::Engine
