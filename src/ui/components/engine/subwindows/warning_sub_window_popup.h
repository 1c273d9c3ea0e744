#pragma once

#include "ui/components/engine/subwindows/subwindow.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// A panel with one warning. The button on its own object hides it, so a tap anywhere on it does.
class WarningSubWindowPopup : public Subwindow {
public:
    /// Sets the text, and does not show the panel.
    void Init(std::string_view key) { _bindLocale->Localize(key); }

private:
    void SetUp() override;

    Ref<BindLocale> _bindLocale;

    RECORD_FRIEND(WarningSubWindowPopup);
};
RECORD_DERIVED(WarningSubWindowPopup, Subwindow, _bindLocale)

}  // namespace Ombrel::Engine
