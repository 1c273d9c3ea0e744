#pragma once

namespace Ombrel::Engine {

/// Turns a translator's text into a label's: fills the places {0}, {1} and so on when there are values, drops the outer
/// spaces, replaces a few typographic signs by plain ones, and expands <<green>>, <*blue*> and [Speaker]: into tags.
/// A mark-up without its closing half stays as it is, and so does a place without a value.
std::string ToRichText(std::string_view text, const std::vector<std::string>& values = {});

}  // namespace Ombrel::Engine
