/*
 * Reads what a clip does to objects, checks it and computes the value of a channel at a given
 * time. ObjectMove::ReadFrom fills channels with keys in ascending time. Clip::AfterReading then
 * settles the length before it spreads frames over it. Channel::At relies on the order of the keys
 * and on there being at least one.
 */
#include "kit/animation/clip.h"

#include "kit/scene/templates/template_reader.h"

namespace Ombrel::Kit {
namespace {

/// [time, value] or [time, value, ease].
Channel::Key ReadKey(Reader& from, const Aspect& aspect, const SceneObject* object) {
    Channel::Key key;
    int position = 0;
    from.ForEach([&](Reader& item) {
        if (position == 0) Codec<float>::Read(item, key.Time);
        if (position == 1) key.Reached = aspect.Read(item, object);
        if (position == 2) Codec<Ease>::Read(item, key.Arrival);
        ++position;
    });
    return key;
}

/// A vector is a list too, but not one of lists.
bool IsListOfKeys(Reader& from) {
    // [3, 4] is a single vector, [[0, [3, 4]], [1, [5, 6]]] is two keys. One inner list is enough
    // to decide; items that are no keys are then refused one by one.
    bool hasList = false;
    if (from.Kind() == ValueKind::List) from.ForEach([&](Reader& item) { hasList |= item.Kind() == ValueKind::List; });
    return hasList;
}

std::vector<Channel::Key> ReadKeys(Reader& from, const Aspect& aspect, const SceneObject* object) {
    // A lone value becomes one key at time 0, which At holds for the whole clip.
    if (!IsListOfKeys(from)) return {{.Reached = aspect.Read(from, object)}};

    std::vector<Channel::Key> keys;
    keys.reserve(from.Size());
    from.ForEach([&](Reader& item) {
        const bool isKey = item.Kind() == ValueKind::List && (item.Size() == 2 || item.Size() == 3);
        if (!isKey) return item.Refuse("[time, value] or [time, value, ease]");
        Channel::Key key = ReadKey(item, aspect, object);
        // Equal times are allowed and make a jump. An earlier or negative time drops the key, so
        // 0, 1, 0.5 keeps 0 and 1.
        if (key.Time < (keys.empty() ? 0 : keys.back().Time)) return item.Complain("the times may not go back");
        keys.push_back(std::move(key));
    });
    return keys;
}

void ReadChannel(Reader& from, ObjectMove& move) {
    const bool isFrames = from.Key() == "frames";
    const Aspect* aspect = Aspect::Find(isFrames ? "sprite" : from.Key());
    if (!aspect) return from.Complain(UnknownName("aspect", from.Key(), Aspect::Names()));

    // A skeleton's parts may not have been read yet.
    if (move.Object && aspect->Name != "part" && !aspect->Get(*move.Object))
        return from.Complain(Format("\"{0}\" has no {1} to move", move.Object->Name(), aspect->Name));

    if (isFrames) return Codec<std::vector<SpriteRef>>::Read(from, move.Frames);
    Channel channel{aspect, ReadKeys(from, *aspect, move.Object.Get())};
    // Every key may have been refused, and At and LastMoment need at least one.
    if (!channel.Keys.empty()) move.Channels.push_back(std::move(channel));
}

Channel ChannelOfFrames(std::span<const SpriteRef> frames, float seconds) {
    Channel channel{Aspect::Find("sprite")};
    channel.Keys.reserve(frames.size());
    // Four frames in 2 seconds start at 0, 0.5, 1 and 1.5, and the last is held to the end.
    const float secondsEach = seconds / static_cast<float>(frames.size());
    for (const SpriteRef& frame : frames)
        channel.Keys.push_back({secondsEach * static_cast<float>(channel.Keys.size()), frame});
    return channel;
}

float LastMoment(const Clip& clip) {
    float last = 0;
    for (const Cue& cue : clip.Cues) last = std::max(last, cue.Time);
    for (const ObjectMove& move : clip.Moves) {
        for (const Channel& channel : move.Channels) last = std::max(last, channel.Keys.back().Time);
    }
    return last;
}

}  // namespace

AspectValue Channel::At(float time) const {
    // Finds the first key later than `time`, so of several at one time the last counts, and the
    // divisor below is above zero. Between keys at 0 and 0.4, time 0.1 gives a share of 0.25
    // before easing.
    const auto next = std::ranges::upper_bound(Keys, time, {}, &Key::Time);
    if (next == Keys.begin()) return next->Reached;
    const Key& last = next[-1];
    // Without the second test, Mix would show the next sprite or part before its time.
    if (next == Keys.end() || !Glides(last.Reached)) return last.Reached;
    return Mix(last.Reached, next->Reached, Evaluate(next->Arrival, (time - last.Time) / (next->Time - last.Time)));
}

void ObjectMove::ReadFrom(Reader& from) {
    if (!from.ExpectMap()) return;
    bool namesObject = false;
    // The object is read first, wherever it stands among the members, because the channels are
    // checked against it.
    from.ForEach([&](Reader& member) {
        if (member.Key() != "object") return;
        Codec<Ref<SceneObject>>::Read(member, Object);
        namesObject = true;
    });
    if (!namesObject) return from.Complain("a move needs an \"object\"");
    // Before the whole view stands there is no object yet. The move is then read again.
    if (!Object) return;
    from.ForEach([&](Reader& member) {
        if (member.Key() != "object") ReadChannel(member, *this);
    });
}

Value ObjectMove::ToValue() const {
    Value::Map move;
    move.Set("object", Kit::ToValue(Object));
    for (const Channel& channel : Channels) {
        Value::List keys;
        for (const Channel::Key& key : channel.Keys)
            keys.emplace_back(Value::List{key.Time, AspectData(key.Reached), Kit::ToValue(key.Arrival)});
        move.Set(channel.Moved->Name, std::move(keys));
    }
    return move;
}

void Clip::AfterReading() {
    // Cues at the same time keep their written order. Playhead's binary searches need the list
    // sorted.
    std::ranges::stable_sort(Cues, {}, &Cue::Time);
    const float lastMoment = LastMoment(*this);
    // Zero counts as not given. With 1 second and a last key at 1.5, the length becomes 1.5 before
    // the exception is thrown.
    const bool isCutShort = Seconds != 0 && Seconds < lastMoment;
    Seconds = std::max(Seconds, lastMoment);

    for (ObjectMove& move : Moves) {
        if (!move.Frames.empty()) move.Channels.push_back(ChannelOfFrames(std::exchange(move.Frames, {}), Seconds));
    }
    // The game waits for cues, so none may be out of reach.
    if (isCutShort) throw std::runtime_error(Format("the clip ends before its last key or cue, at {0}", lastMoment));
}

}  // namespace Ombrel::Kit
