#pragma once

#include <string>

namespace Ombrel::Kit {
class Button;
}

namespace Ombrel::Engine {

/// Has the button open a web page or begin a mail. Without an address the button is hidden.
void LinkButtonTo(Button& button, std::string address);

}  // namespace Ombrel::Engine
