/*
 * Plays clips on numbered tracks and draws a picture on each bone that has a part. A take goes to
 * its track, the frame loop moves the tracks on, the tracks lay their clips on one shared pose,
 * and the pose sets the bones; drawing then places each picture by its bone. The frame
 * subscription is given up once nothing moves, so whatever can start movement has to call `Wake`.
 */
#include "kit/animation/skeleton.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/device/pictures/atlases.h"
#include "kit/device/pictures/sprite_drawing.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/template_reader.h"

namespace Ombrel::Kit {
namespace {

/// Not through the world, so that it also has an answer for a figure that is scaled to nothing.
Affine FromBoneTo(const SceneObject& figure, const SceneObject& bone) {
    // Multiplies the local placements from below the figure down to the bone. The figure's own
    // placement is left out, as the result is in its space.
    if (&bone == &figure || !bone.Parent()) return {};
    return FromBoneTo(figure, *bone.Parent()) *
           Affine::Of(bone.LocalPosition(), bone.LocalScale(), bone.LocalRotation());
}

}  // namespace

COMPONENT(Skeleton)

void SkeletonPart::AfterReading() const {
    if (!Bone) return;
    const Skeleton* skeleton = Bone->FindInParents<Skeleton>();
    if (!skeleton) throw std::runtime_error(Format("\"{0}\" is not below the skeleton", Bone->Name()));
    if (const Result<> known = skeleton->CheckPart(Part); !known) throw std::runtime_error(known.error());
}

TakeRef Skeleton::Play(const std::string& clip, const TakeOptions& options) {
    const TakeRef take = MakeTake(clip, options);
    TrackAt(options.OnTrack).Replace(take);
    Wake();
    // With 0 seconds the new clip is laid and set without moving any glide on.
    ShowPose(0);
    return take;
}

TakeRef Skeleton::Queue(const std::string& clip, const TakeOptions& options) {
    const TakeRef take = MakeTake(clip, options);
    TrackAt(options.OnTrack).Append(take);
    Wake();
    return take;
}

TakeRef Skeleton::Present(int track) const {
    const auto found = _tracks.find(track);
    return found == _tracks.end() ? nullptr : found->second.Present();
}

void Skeleton::ClearTracks() {
    for (auto& [number, track] : _tracks) track.DropAll();
    _pose.Rest();
    MarkBoundsChanged();
}

std::optional<float> Skeleton::SecondsOf(std::string_view clip) const {
    const ClipRef found = _clips.GetOr(clip);
    return found ? std::optional(found->Seconds) : std::nullopt;
}

void Skeleton::SetSpeed(float speed) {
    _speed = speed;
    Wake();
}

void Skeleton::SetSkin(SpriteRef skin) {
    ChangeLook(_skin, skin);
    // The pictures were looked up with the old skin's key; once cleared, they are looked up again
    // when next needed.
    for (SkeletonPart& part : _parts) part.Picture = nullptr;
}

std::optional<std::string> Skeleton::PartOn(const SceneObject& bone) const {
    const auto found = std::ranges::find_if(_parts, [&](const SkeletonPart& part) { return part.Bone == &bone; });
    return found == _parts.end() ? std::nullopt : std::optional(found->Part);
}

void Skeleton::SetPartOn(const SceneObject& bone, const std::string& part) {
    const auto found = std::ranges::find_if(_parts, [&](const SkeletonPart& other) { return other.Bone == &bone; });
    if (found == _parts.end() || found->Part == part) return;
    ChangeLook(found->Part, part);
    found->Picture = nullptr;
}

Result<> Skeleton::CheckPart(const std::string& part) const {
    if (!_skin || part.empty()) return {};
    const std::string key = _skin->Key + '_' + part;
    if (_atlases->Find(key)) return {};
    // For "characters/merchant_head" the known keys are asked for with "characters"; without a
    // slash, `find` gives `npos` and the whole key is used.
    return Failure(UnknownName("sprite", key, _atlases->Keys(key.substr(0, key.find('/')))));
}

Rect Skeleton::LocalBounds() const {
    std::optional<Rect> all;
    ForEachPicture([&all](const Sprite& picture, const Affine& fromBone) {
        const Rect bounds = fromBone.Bounds(picture.BoundsAt({}));
        all = all ? all->Union(bounds) : bounds;
    });
    return all.value_or(Rect{});
}

void Skeleton::Draw(Painter& painter, const Affine& toTarget) {
    ForEachPicture([&](const Sprite& picture, const Affine& fromBone) {
        DrawSprite(painter, picture, picture.BoundsAt({}), toTarget * fromBone, {.Tint = Tint(), .IsGrey = IsGrey()});
    });
}

void Skeleton::DrawBehind(Painter& painter, const Affine& toTarget) {
    const float width = OutlinePixels(toTarget);
    if (width == 0) return;
    ForEachPicture([&](const Sprite& picture, const Affine& fromBone) {
        DrawOutline(painter, picture, picture.BoundsAt({}), toTarget * fromBone, {}, OutlineColor(), width);
    });
}

// An owner above has been created earlier, and may have chosen a clip already.
void Skeleton::OnCreate() {
    // The place in the list is the track's number. A blend of 0 shows the first pose without a
    // glide.
    for (int track = 0; track < std::ssize(_startsWith); ++track) {
        if (!Present(track)) Play(_startsWith[track], {.Blend = 0, .OnTrack = track});
    }
}

void Skeleton::OnEnable() {
    Drawable::OnEnable();
    Wake();
}

void Skeleton::OnDisable() {
    Drawable::OnDisable();
    // Ends the turns but leaves tracks and pose alone, so `OnEnable` takes them up where they
    // stood.
    _frame.Reset();
}

TakeRef Skeleton::MakeTake(const std::string& clip, TakeOptions options) const {
    // No warning for the empty name, which asks for rest, nor for a skeleton without any clips. An
    // unknown name still gives a take, only without a clip of its own.
    if (!clip.empty() && !_clips.empty() && !_clips.Contains(clip))
        Log::Warning("The skeleton of \"{0}\": {1}", Object().Name(), UnknownName("clip", clip, _clips.Keys()));
    options.Blend = options.Blend.value_or(_blend);
    return std::make_shared<Take>(clip, _clips.GetOr(clip), options);
}

// Constructs a track only for a new number. Map entries stay in place, so references to tracks
// outlast later additions.
Track& Skeleton::TrackAt(int number) { return _tracks.try_emplace(number, _pose).first->second; }

void Skeleton::Wake() {
    if (_frame || !IsRunning()) return;
    FrameLoop& loop = FrameLoop::Current();
    _frame = loop.On(Phase::Animators, [this, &loop] { Advance(loop.DeltaTime()); });
}

void Skeleton::Advance(float seconds) {
    // The speed scales the takes but not the glides, which `ShowPose` moves on in plain seconds.
    for (auto& [number, track] : _tracks) track.Advance(seconds * _speed, *this);
    ShowPose(seconds);

    const bool isBusy = std::ranges::any_of(_tracks, [](const auto& numbered) { return numbered.second.IsBusy(); });
    // At a speed of 0 even busy tracks stand still, so the turns may end once no glide is left;
    // `SetSpeed` resumes them.
    if (!_pose.IsGliding() && (!isBusy || _speed <= 0)) _frame.Reset();
}

void Skeleton::ShowPose(float seconds) {
    // The map is ordered by number, so higher tracks are laid later and over the lower ones.
    for (const auto& [number, track] : _tracks) track.LayOnPose();
    if (_pose.Show(seconds)) MarkBoundsChanged();
}

void Skeleton::ForEachPicture(FunctionRef<void(const Sprite&, const Affine&)> visit) const {
    if (!_skin) return;
    for (const SkeletonPart& part : _parts) {
        if (part.Part.empty() || !part.Bone || !part.Bone->IsActiveInScene()) continue;
        // Looked up at the first need, and kept until the skin or the part changes.
        if (!part.Picture) part.Picture = _atlases->Get(_skin->Key + '_' + part.Part);
        visit(*part.Picture, FromBoneTo(Object(), *part.Bone));
    }
}

}  // namespace Ombrel::Kit
