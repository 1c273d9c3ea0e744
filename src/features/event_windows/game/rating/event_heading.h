#pragma once

#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Tuppet {

/// What the windows of competitions say at their head: a title, one or two lines, and the time that is left.
struct EventHeading {
    /// The second line has the key of the first, followed by "_2". Without a title the view keeps its own texts.
    void ShowTexts(const std::string& titleKey, const std::string& descriptionKey) const {
        if (titleKey.empty()) return;
        Title->Localize(titleKey);
        if (Description) Description->Localize(descriptionKey);
        if (SecondDescription) SecondDescription->Localize(descriptionKey + "_2");
    }

    void StartTimer(DateTime endDate, std::function<void()> onEnd = nullptr) {
        const int now = _time->CurrentTime();
        const int left = ClampToInt(endDate.UnixSeconds() - now);
        const auto tick = [this](int seconds) { Time->SetText(_timeConvert->SecondsToStringLocalized(seconds, true)); };
        _timer.Start(now, left, tick, nullptr, std::move(onEnd));
    }
    void StopTimer() { _timer.Stop(); }

    Ref<BindLocale> Title;
    Ref<BindLocale> Description;        // optional
    Ref<BindLocale> SecondDescription;  // optional
    Ref<Label> Time;

private:
    Countdown _timer;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
};
RECORD(EventHeading, Title, Description, SecondDescription, Time)

}  // namespace Ombrel::Tuppet
