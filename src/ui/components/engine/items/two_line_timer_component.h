#pragma once

#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// A remaining time as two numbers, each over the name of its unit.
class TwoLineTimerComponent : public Component {
public:
    /// Minutes and seconds below an hour; from there on hours and minutes, rounded up.
    void SetTime(int seconds);

private:
    Ref<Label> _timeText;
    Ref<BindLocale> _text1;
    Ref<BindLocale> _text2;

    RECORD_FRIEND(TwoLineTimerComponent);
};
RECORD(TwoLineTimerComponent, (_timeText, "timeText"), (_text1, "text1"), (_text2, "text2"))

}  // namespace Ombrel::Engine
