/*
 * Passes the clicks of its two buttons to callbacks that are looked up on each click, so they can
 * be set or replaced after `SetUp`; an empty one does nothing.
 */
#include "ui/windows/engine/controllers/confirm_replace_sub_window.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ConfirmReplaceSubWindow)

void ConfirmReplaceSubWindow::SetUp() {
    _confirmButton->AddListener([this] {
        if (OnConfirm) OnConfirm();
    });
    _cancelButton->AddListener([this] {
        if (OnCancel) OnCancel();
    });
}

}  // namespace Ombrel::Engine
