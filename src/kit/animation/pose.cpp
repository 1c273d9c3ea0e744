/*
 * Turns clip values into settings on scene objects. Laying a clip finds or creates a hold for each
 * of its channels and stacks the channel's value there; showing then takes what was stacked, mixes
 * it with a running glide and sets the object. What is laid counts for one `Show`, so clips must
 * be laid again before the next.
 */
#include "kit/animation/pose.h"

namespace Ombrel::Kit {
namespace {

/// Remembers the rest of its object's aspects for as long as any pose holds them.
class RestKeeper : public Component {
public:
    std::shared_ptr<const AspectValue> RestOf(const Aspect& aspect, const AspectValue& present) {
        // An expired entry means that no pose holds the aspect any more, so its present value
        // becomes the new rest.
        std::shared_ptr<const AspectValue> rest = _rests[&aspect].lock();
        if (!rest) _rests[&aspect] = rest = std::make_shared<AspectValue>(present);
        return rest;
    }

private:
    std::map<const Aspect*, std::weak_ptr<const AspectValue>> _rests;
};

}  // namespace

void Pose::Lay(const Clip& clip, float time) {
    ForEachHold(clip, [time](Hold& hold, const Channel& channel) {
        hold.Laid = hold.Held->LayOver(hold.Laid ? *hold.Laid : *hold.AtRest, channel.At(time));
    });
}

void Pose::Soften(const Clip& clip, float seconds) {
    ForEachHold(clip, [seconds](Hold& hold, const Channel&) {
        // Starts from what is shown, so a glide that interrupts another goes on without a jump.
        hold.GlideStart = hold.Shown;
        hold.GlideSeconds = hold.GlideLeft = std::max(seconds, 0.f);
    });
}

bool Pose::IsGliding() const {
    return std::ranges::any_of(_holds, [](const Hold& hold) { return hold.GlideLeft > 0; });
}

bool Pose::Show(float seconds) {
    bool isDifferent = false;
    for (Hold& hold : _holds) isDifferent |= hold.Advance(seconds);

    // By index and with a copy: the hooks of a switched object may come back to the player, and so to this pose.
    for (std::size_t index = 0; index < _holds.size(); ++index) {
        const Hold& hold = _holds[index];
        if (!hold.Object) continue;
        if (const bool* isActive = std::get_if<bool>(&hold.Shown))
            hold.Held->Set(*hold.Object, bool(*isActive));
        else
            hold.Held->Set(*hold.Object, hold.Shown);
    }
    // Only now, as the loop above still has to set a released hold to its rest.
    std::erase_if(_holds, [](const Hold& hold) { return !hold.IsNeeded; });
    return isDifferent;
}

void Pose::Rest() {
    // Emptied first, so a hook that comes back to this pose finds no old holds.
    for (const Hold& hold : std::exchange(_holds, {})) {
        if (hold.Object) hold.Held->Set(*hold.Object, *hold.AtRest);
    }
}

bool Pose::Hold::Advance(float seconds) {
    GlideLeft = std::max(GlideLeft - seconds, 0.f);
    IsNeeded = Laid || GlideLeft > 0;
    AspectValue value = std::exchange(Laid, std::nullopt).value_or(*AtRest);
    // With 0.3 of 0.4 seconds left, the ease is asked at 0.25. `GlideSeconds` is above 0 whenever
    // `GlideLeft` is, so this never divides by zero.
    if (GlideLeft > 0) value = Mix(GlideStart, value, Evaluate(Ease::InOutSine, 1 - GlideLeft / GlideSeconds));
    if (Shown == value) return false;
    Shown = std::move(value);
    return true;
}

void Pose::ForEachHold(const Clip& clip, FunctionRef<void(Hold&, const Channel&)> visit) {
    for (const ObjectMove& move : clip.Moves) {
        if (!move.Object) continue;
        for (const Channel& channel : move.Channels) {
            // A hold that is added later may move the others in memory, so `visit` must not keep
            // the reference.
            if (Hold* hold = HoldOf(*move.Object, *channel.Moved)) visit(*hold, channel);
        }
    }
}

Pose::Hold* Pose::HoldOf(SceneObject& object, const Aspect& aspect) {
    for (Hold& hold : _holds) {
        if (hold.Held == &aspect && hold.Object == &object) return &hold;
    }
    const std::optional<AspectValue> present = aspect.Get(object);
    if (!present) return nullptr;
    _holds.push_back({&object, &aspect, object.GetOrAdd<RestKeeper>().RestOf(aspect, *present), *present});
    return &_holds.back();
}

}  // namespace Ombrel::Kit
