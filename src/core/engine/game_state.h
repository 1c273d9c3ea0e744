/*
 * The modes the game can be in, one at a time; a zero-initialized value means `Default`.
 */
#pragma once

namespace Ombrel::Engine {

enum class GameState { Default, Tutorial, ProfileDeleted };

}  // namespace Ombrel::Engine
