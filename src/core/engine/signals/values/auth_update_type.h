/*
 * Lists the kinds of change that a `PlayerAuthUpdateSignal` can carry; `SignUp` is its default.
 */
#pragma once

namespace Ombrel::Engine {

enum class AuthUpdateType { SignUp, LoggedIn, Replaced };

}  // namespace Ombrel::Engine
