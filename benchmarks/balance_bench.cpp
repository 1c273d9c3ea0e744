/*
 * Times the parsing of the game's balance document into typed schemes against parsing the same
 * text into a plain JSON tree, and lets the schemes take at most twice as long.
 */
#include "balance/game/super_public_scheme.h"
#include "kit/base/files.h"
#include "kit/base/records/json.h"
#include "measure.h"

namespace Ombrel::Tuppet {
namespace {

std::string GameJson() { return Files().Read(ContentFolder() / "gamedata/game.json").value(); }

void ReadIntoSchemes(benchmark::State& state) {
    // Read ahead of the loop, so that file access is not timed.
    const std::string json = GameJson();
    for (auto _ : state) benchmark::DoNotOptimize(SuperPublicScheme::Parse(json).value());
}

void ReadIntoPlainTree(benchmark::State& state) {
    const std::string json = GameJson();
    for (auto _ : state) benchmark::DoNotOptimize(ParseJson(json).value());
}

const Measure read("balance/read-document", ReadIntoSchemes, ReadIntoPlainTree, Times{2});

}  // namespace
}  // namespace Ombrel::Tuppet
