#pragma once

#include "app/application.h"

namespace Ombrel::Tuppet {

/// The town of a new player, without tutorials. One game at a time: each begins with an empty folder.
std::unique_ptr<Application> StartMeasuredGame();

}  // namespace Ombrel::Tuppet
