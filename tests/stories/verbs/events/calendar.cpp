// The calendar of timed events.
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

void RunOnly(Story& story, Words& words) {
    std::set<std::string> kinds;
    do kinds.insert(words.Next("a kind of event"));
    while (!words.AtEnd());
    story.Game().KeepOnlyEvents(std::move(kinds));
}
STORY_VERB("only", RunOnly)

}  // namespace
}  // namespace Ombrel::Tuppet
