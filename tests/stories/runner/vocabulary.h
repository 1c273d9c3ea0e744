// All that a story can say registers itself, by one line after its function in any source file below tests/stories:
//
//     STORY_VERB("harvest", Harvest)
//
// Verbs, conditions and targets take their own words from the line and leave the rest. They throw for words that make
// no sense; a verb also throws when it cannot be done.
#pragma once

#include "kit/base/geometry.h"
#include "kit/base/result.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Random;
class SceneObject;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

class GameDriver;
class Story;
class Words;

/// Whether a condition holds, and what is the case either way: "the stock holds 3 wheat".
struct Finding {
    bool Holds = false;
    std::string Seen;
};

/// A place on the screen. `PlaceOf` and `PlaceOnMap` in sight.h make one.
struct Target {
    /// In screen pixels.
    Vec2 Point;
    /// On the interface: what a press there has to reach.
    Ref<SceneObject> Object;
    /// A press there has to reach the map, so no interface may lie over it.
    bool IsOnMap = false;
};

/// A place that the monkey may press or drag to. The name becomes a comment in its story.
struct MonkeySpot {
    Vec2 Point;
    std::string Name;
    /// What lies there can be picked up and carried.
    bool IsCarried = false;
};

using Verb = void (*)(Story&, Words&);
/// For `expect` and `wait for`. It is asked once a frame, and changes nothing.
using Condition = Finding (*)(Story&, Words&);
/// Asked again each frame for a while after a failure. It may run frames, as to bring the camera there.
using TargetKind = Result<Target> (*)(Story&, Words&);
/// Asked after every step while the game runs. Gives what is wrong, or an empty text.
using StandingCheck = std::string (*)(GameDriver&);
/// Changes the models of a new player, who is in his town, into those of a player of that level. The parts run in the
/// order of their names, and the game is started anew before any further frame.
using PreparedPart = void (*)(GameDriver&, int level);
/// Places on the map. It changes nothing and runs no frame, or the monkey's story would not replay.
using MonkeySpots = std::vector<MonkeySpot> (*)(GameDriver&);

template <class Function>
std::map<std::string, Function>& Registered() {
    static std::map<std::string, Function> table;
    return table;
}

template <class Function>
bool Register(const std::string& name, Function function) {
    if (Registered<Function>().emplace(name, function).second) return true;
    throw std::logic_error("Two functions of stories have the name " + name);
}

}  // namespace Ombrel::Tuppet

#define STORY_VERB(name, function) STORY_REGISTER_(Verb, name, function)
#define STORY_CONDITION(name, function) STORY_REGISTER_(Condition, name, function)
#define STORY_TARGET(name, function) STORY_REGISTER_(TargetKind, name, function)
#define STORY_CHECK(name, function) STORY_REGISTER_(StandingCheck, name, function)
#define PREPARED_PART(name, function) STORY_REGISTER_(PreparedPart, name, function)
#define MONKEY_SPOTS(name, function) STORY_REGISTER_(MonkeySpots, name, function)

#define STORY_REGISTER_(Kind, name, function) \
    [[maybe_unused]] static const bool Is##function##Registered = Register<Kind>(name, function);
