#pragma once

#include "ui/components/engine/subwindows/subwindow.h"

namespace Ombrel::Engine {

/// Asks yes or no. Hiding it is left to the callbacks.
class ConfirmReplaceSubWindow : public Subwindow {
public:
    std::function<void()> OnConfirm;
    std::function<void()> OnCancel;

protected:
    void SetUp() override;

private:
    Ref<Button> _confirmButton;
    Ref<Button> _cancelButton;

    RECORD_FRIEND(ConfirmReplaceSubWindow);
};
RECORD_DERIVED(ConfirmReplaceSubWindow, Subwindow, (_confirmButton, "confirmButton"), (_cancelButton, "cancelButton"))

}  // namespace Ombrel::Engine
