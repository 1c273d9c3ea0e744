#pragma once

#include "kit/animation/pose.h"
#include "kit/animation/track.h"
#include "kit/base/result.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {

class Atlases;

/// A picture that follows a bone, with its pivot on it.
struct SkeletonPart {
    Ref<SceneObject> Bone;
    std::string Part;                ///< empty for none
    mutable SpriteRef Picture = {};  ///< of the part in the present skin, once it has been looked up

    void AfterReading() const;
};
RECORD(SkeletonPart, Bone, Part)

/// A figure of several pictures, in the world or on the interface. Its bones are the plain objects below it, which its
/// clips move. Figures of one build share a template and differ in their skin: with the skin "characters/merchant",
/// the part "head" is the sprite "characters/merchant_head".
///
///     skeleton.Play("in_work");
///     skeleton.Queue("work", {.Loops = true});
///     co_await EndOf(skeleton.Play("Happy", {.Loops = false}));
///
/// Switched off, it pauses and keeps its tracks. It also works without skin, parts or clips: a clip that it lacks
/// plays as one without length, so that nobody waits for ever.
class Skeleton : public Drawable {
public:
    /// Replaces all that is on the track, and shows at once. An empty name lets the bones go back to their rest.
    TakeRef Play(const std::string& clip, const TakeOptions& options = {});

    /// After all that is on the track.
    TakeRef Queue(const std::string& clip, const TakeOptions& options = {});

    /// Null for an empty track.
    TakeRef Present(int track = 0) const;

    /// Drops the takes of all tracks, and puts the bones back to their rest.
    void ClearTracks();

    /// None for a clip that it lacks.
    std::optional<float> SecondsOf(std::string_view clip) const;
    std::vector<std::string> ClipNames() const { return _clips.Keys(); }

    /// For all tracks; 0 holds the pose.
    void SetSpeed(float speed);

    /// The sprite of the whole figure.
    const SpriteRef& Skin() const { return _skin; }
    void SetSkin(SpriteRef skin);

    /// Of the first part on a bone; none for a bone without one.
    std::optional<std::string> PartOn(const SceneObject& bone) const;
    void SetPartOn(const SceneObject& bone, const std::string& part);

    /// Fails when the skin has no such part.
    Result<> CheckPart(const std::string& part) const;

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;
    void DrawBehind(Painter& painter, const Affine& toTarget) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    bool HasPictures() const override { return _skin && !_parts.empty(); }
    TakeRef MakeTake(const std::string& clip, TakeOptions options) const;
    Track& TrackAt(int number);
    void Wake();
    void Advance(float seconds);
    void ShowPose(float seconds);

    /// From back to front, each with the way from its bone's space to the skeleton's.
    void ForEachPicture(FunctionRef<void(const Sprite&, const Affine&)> visit) const;

    Inject<Atlases> _atlases;

    SpriteRef _skin;
    std::vector<SkeletonPart> _parts;  ///< from back to front
    ClipsByName _clips;
    std::vector<std::string> _startsWith;  ///< a clip for each track
    float _blend = 0;
    float _speed = 1;

    Pose _pose;
    std::map<int, Track> _tracks;
    Subscription _frame;

    RECORD_FRIEND(Skeleton);
};
RECORD_DERIVED(Skeleton, Drawable, _skin, _parts, _clips, _startsWith, _blend, _speed)

}  // namespace Ombrel::Kit
