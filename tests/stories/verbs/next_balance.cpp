// The balance of the next version, for a town of today.
#include "balance/engine/public_model_provider.h"
#include "balance/game/super_public_scheme.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/records/json.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// As an update does, for all later starts. Each change adds to the ones before.
void ChangeBalance(Story& story, FunctionRef<void(Value& balance)> change) {
    GameDriver& game = story.Game();
    // This file in the game's folder doubles as a marker. While it is missing, a change starts
    // from the shipped `game.json`; once it exists, the next change starts from it, so changes add
    // up.
    const Path changed = game.folder / "next_balance.json";
    const bool isFirst = !std::filesystem::exists(changed);
    const Path present = isFirst ? ContentFolder() / "gamedata" / "game.json" : changed;
    Value balance = ParseJson(Files().Read(present).value()).value();
    // Runs before the file is written, so a change that throws leaves the file as it was and
    // registers nothing.
    change(balance);
    Files().Write(changed, ToJson(balance));
    // One registration is enough, because `bring` reads the file anew each time it runs. A second
    // would merge the same balance twice.
    if (!isFirst) return;

    const auto bring = [&game, changed] {
        const auto next =
            std::make_shared<SuperPublicScheme>(SuperPublicScheme::Parse(Files().Read(changed).value()).value());
        // Holds `next` by value, so the scheme lives until the signal comes, after `bring` has
        // returned.
        const auto merge = [&game, next] { game.Get<PublicModelProvider>().MergeDataFromPull(*next); };
        game.Get<SignalBus>().On<PushDataSuccessSignal>(merge).Detach();
    };
    game.Opened.On(bring).Detach();
}

// Reads pairs of a section and an id, at least one pair, and removes them all in one change, so
// the file is written once.
void Withdraw(Story& story, Words& words) {
    ChangeBalance(story, [&](Value& balance) {
        do {
            const std::string section = words.Next("a section of the balance");
            balance.AsMap().At(section).AsMap().Remove(words.Next("the id of an entry"));
        } while (!words.AtEnd());
    });
}
STORY_VERB("withdraw", Withdraw)

std::string TextOf(const Value& value) { return value.IsText() ? value.AsText() : ToJson(value); }

// Takes one step of a path. In a map the step is a key, in a list an index or a filter: `id=7`
// finds each entry whose `id` reads 7, be it a number or a text. A filter may find several entries
// or none. The pointers lead into the balance itself, so that Amend can write through them.
std::vector<Value*> FindBelow(Value& place, const std::string& step) {
    if (place.IsMap()) return {&place.AsMap().At(step)};
    if (const auto index = ParseInt(step)) return {&place.AsList().at(*index)};
    const std::vector<std::string> wanted = Split(step, '=');
    std::vector<Value*> found;
    for (Value& entry : place.AsList())
        if (TextOf(entry[wanted.at(0)]) == wanted.at(1)) found.push_back(&entry);
    return found;
}

void Amend(Story& story, Words& words) {
    const std::string path = words.Next("a path in the balance");
    const std::string text = words.Next("the value that is there from now on");
    ChangeBalance(story, [&](Value& balance) {
        std::vector<Value*> places{&balance};
        // Starts at the root and replaces the whole set of places with each step. After `id=7` has
        // found two entries, a further step `price` leads to two prices, and both are amended.
        for (const std::string& step : Split(path, '/')) {
            std::vector<Value*> below;
            for (Value* place : places) std::ranges::copy(FindBelow(*place, step), std::back_inserter(below));
            places = below;
        }
        if (places.empty()) throw std::runtime_error("the balance has no such entry");
        // The old value decides the type: `12` stays a text where a text was, and is parsed into a
        // number elsewhere.
        for (Value* place : places) *place = place->IsText() ? Value(text) : ParseJson(text).value();
    });
}
STORY_VERB("amend", Amend)

}  // namespace
}  // namespace Ombrel::Tuppet
