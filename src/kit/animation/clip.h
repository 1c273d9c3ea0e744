// What timelines, animators and skeletons play. content/views/Effects/README.md describes how it is written:
//
//     { "loops": true,
//       "moves": [ { "object": "Lid", "turn": [[0, 0], [0.4, 80, "OutBack"], [1, 0]] } ],
//       "cues": [ { "at": 0.4, "do": "ShowRewards" } ] }
#pragma once

#include "kit/animation/aspect.h"
#include "kit/scene/motion/ease.h"
#include "kit/scene/templates/operation_call.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {

/// The values of one aspect over time. They are held before the first key and after the last.
struct Channel {
    struct Key {
        float Time = 0;
        AspectValue Reached;
        Ease Arrival = Ease::InOutSine;  ///< of the way from the key before
    };

    const Aspect* Moved = nullptr;
    std::vector<Key> Keys;  ///< in the order of time; never empty

    AspectValue At(float time) const;
};

/// All that a clip does to one object.
struct ObjectMove {
    Ref<SceneObject> Object;
    std::vector<Channel> Channels;

    /// Pictures that share the clip's time evenly. The clip makes a channel of them when it has been read.
    std::vector<SpriteRef> Frames;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

/// An operation that is called whenever the clip passes a time.
struct Cue {
    float Time = 0;
    OperationCall Call;
};
RECORD_KEYS(Cue, (Time, "at"), (Call, "do"))

struct Clip {
    /// Unless it is given, the time of the last key or cue.
    float Seconds = 0;
    bool Loops = false;
    std::vector<ObjectMove> Moves;
    std::vector<Cue> Cues;  ///< in the order of time

    void AfterReading();
};
RECORD(Clip, Seconds, Loops, Moves, Cues)

/// Null stands for a clip without length in which nothing happens.
using ClipRef = std::shared_ptr<const Clip>;
using ClipsByName = OrderedMap<std::string, ClipRef>;

}  // namespace Ombrel::Kit
