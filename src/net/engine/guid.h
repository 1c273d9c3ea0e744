#pragma once

#include <string>

namespace Ombrel::Engine {

/// A new identifier that nobody can guess: 32 lower-case hexadecimal digits in groups of 8-4-4-4-12.
std::string NewGuid();

}  // namespace Ombrel::Engine
