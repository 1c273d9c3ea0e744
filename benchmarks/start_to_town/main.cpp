// The game up to the first frame in which the town takes taps, and not a step further. As for a picture, it needs no
// display, and no frame waits for the screen.
#include <iostream>

#include "app/application.h"

int main(int count, char** words) {
    using namespace Ombrel::Tuppet;
    auto options = LaunchOptions::Parse(std::vector<std::string_view>(words + 1, words + count));
    options.value().IsHeadless = true;
    const auto game = Application::Open(*options);
    game.value()->Start().value();
    game.value()->RunToTown().value();
    std::_Exit(0);
}
