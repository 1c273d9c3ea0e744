/*
 * Shows a button only when it has an address, and makes opening that address its one listener,
 * with a warning logged on failure.
 */
#include "ui/components/engine/link_button.h"

#include "kit/canvas/controls/button.h"
#include "kit/device/device_info.h"

namespace Ombrel::Engine {

void LinkButtonTo(Button& button, std::string address) {
    button.Object().SetActive(!address.empty());
    button.SetOnlyListener([address = std::move(address)] {
        if (const Result<> opened = OpenAddress(address); !opened) Log::Warning(opened.error());
    });
}

}  // namespace Ombrel::Engine
