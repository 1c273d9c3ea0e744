#pragma once

namespace Ombrel::Tuppet {

class GameDriver;

/// Whether the tutorial shows a tap or a drag that the player can make now.
bool IsDeedShown(GameDriver& game);

/// The text key of what somebody says in a lesson now; empty while nobody speaks.
std::string ShownPhrase(GameDriver& game);

/// Makes it once it has come to rest, unless it goes before that.
void DoShownDeed(GameDriver& game);

}  // namespace Ombrel::Tuppet
