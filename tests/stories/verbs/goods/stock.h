#pragma once

namespace Ombrel::Tuppet {

class Story;

/// Makes the current player's stock and level the ones that "+2" and "-1" count from.
void MarkStock(Story& story);

}  // namespace Ombrel::Tuppet
