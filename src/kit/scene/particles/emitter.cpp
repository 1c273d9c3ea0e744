/*
 * Feeds, ages and draws the particles of a scene object. Begin opens a `_run`, SendDue reads its
 * clock to find the births that fall in each frame, Send makes the particles, and Advance ages
 * them and drops them when their life is over. All this hangs on the `_frame` subscription: Wake
 * takes it and Advance gives it up when there is nothing left to do or nobody looks, so whatever
 * adds a run or particles must call Wake afterwards.
 */
#include "kit/scene/particles/emitter.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

// The sum is taken in 64 bits, where 31 times a 32-bit number can't overflow.
std::int64_t SeedOf(Vec2 place) {
    return std::int64_t{std::bit_cast<std::int32_t>(place.X)} * 31 + std::bit_cast<std::int32_t>(place.Y);
}

}  // namespace

COMPONENT(Emitter, Play, Stop, StopAndClear, Emit)

void Emitter::Play() {
    for (Emitter* emitter : Object().FindAllInChildren<Emitter>()) emitter->Begin();
}

void Emitter::Stop() {
    for (Emitter* emitter : Object().FindAllInChildren<Emitter>()) {
        emitter->_run.reset();
        // A resting emitter has no frame subscription. Without this its particles would never age,
        // and IsPlaying would stay true.
        emitter->Wake();
    }
}

void Emitter::StopAndClear() {
    for (Emitter* emitter : Object().FindAllInChildren<Emitter>()) emitter->Clear();
}

bool Emitter::IsPlaying() const {
    return std::ranges::any_of(Object().FindAllInChildren<Emitter>(),
                               [](const Emitter* emitter) { return emitter->_run || !emitter->_particles.empty(); });
}

void Emitter::Emit(int count) {
    if (!IsRunningOrAboutTo()) return;
    for (int sent = 0; sent < std::min(count, MostParticles); ++sent) Send(0, Object().WorldPosition());
    Wake();
}

Rect Emitter::LocalBounds() const {
    const Rect reach = _style.Reach();
    if (!_leavesTrail) return reach;
    Rect all = reach;
    for (const Particle& particle : _particles)
        all = all.Union(Rect::FromSize(reach.Min + BirthplaceOf(particle), reach.Size()));
    return all;
}

void Emitter::Draw(Painter& painter, const Affine& toTarget) {
    _secondsUnseen = 0;
    if (_run) Wake();
    for (const Particle& particle : _particles)
        _style.Draw(painter, particle, _leavesTrail ? toTarget * Affine{.Origin = BirthplaceOf(particle)} : toTarget,
                    Tint());
}

void Emitter::OnEnable() {
    Drawable::OnEnable();
    if (_playsWhenEnabled && !_run) Begin();
    // Play or Emit may have come before the component was running, when Wake turns back; this
    // takes up what they left.
    Wake();
}

void Emitter::OnDisable() {
    Drawable::OnDisable();
    Clear();
}

void Emitter::Begin() {
    if (!IsRunningOrAboutTo()) return;
    _run = Run{.Time = -_delay, .LastPlace = Object().WorldPosition()};
    // Takes the clock from the delay straight to the longest life: with a delay of 2 and lives of
    // up to 5 it goes from -2 to 5, and Send drops those that would be dead by then.
    if (_isPrewarmed && !_seconds && _particles.empty()) SendDue(_delay + _style.Life.Most);
    Wake();
}

void Emitter::Clear() {
    if (!_particles.empty()) MarkBoundsChanged();
    _run.reset();
    _particles.clear();
    _frame.Reset();
}

void Emitter::Wake() {
    if (_frame || !IsRunning()) return;
    FrameLoop& loop = FrameLoop::Current();
    _frame = loop.On(Phase::Animators, [this, &loop] { Advance(loop.DeltaTime()); });
}

void Emitter::Advance(float seconds) {
    if (!_particles.empty() && seconds > 0) MarkBoundsChanged();
    // Ageing comes before SendDue, whose newborns already carry their age within this frame.
    for (Particle& particle : _particles) particle.Age += seconds;
    std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Life; });
    if (_run) SendDue(seconds);

    constexpr float SecondsBeforeRest = 0.25f;
    _secondsUnseen += seconds;
    // With a trail, a rest would leave LastPlace behind and strew the next births along the whole
    // way moved meanwhile.
    const bool canRest = _run && _isPrewarmed && !_seconds && !_leavesTrail && _secondsUnseen > SecondsBeforeRest;
    if (canRest || (!_run && _particles.empty())) _frame.Reset();
}

// Each is born at its own moment and place within the frame, so a stream is even at any frame rate.
void Emitter::SendDue(float seconds) {
    const double before = std::exchange(_run->Time, _run->Time + seconds);
    const double now = _run->Time;
    const Vec2 place = Object().WorldPosition();
    const Vec2 lastPlace = std::exchange(_run->LastPlace, place);
    if (now < 0) return;

    if (!std::exchange(_run->HasBurst, true)) {
        for (int sent = 0; sent < std::min(_burst, MostParticles); ++sent) Send(static_cast<float>(now), place);
    }
    if (_perSecond <= 0) return _run.reset();

    // Births are numbered from the start of the stream.
    const double end = std::ceil((_seconds ? std::min<double>(now, *_seconds) : now) * _perSecond);
    const double first = std::max(std::ceil(std::max(before, 0.0) * _perSecond), end - MostParticles);
    for (int due = 0; due < end - first && due < MostParticles; ++due) {
        const auto age = static_cast<float>(now - (first + due) / _perSecond);
        // A frame of 0 seconds has no births, so this never divides by zero.
        Send(age, Lerp(place, lastPlace, age / seconds));
    }
    if (_seconds && now >= *_seconds) _run.reset();
}

void Emitter::Send(float age, Vec2 birthplace) {
    if (!_random) _random.emplace(SeedOf(birthplace));
    // Made before the checks, so a particle that is turned away still uses up its random numbers.
    Particle particle = _style.Make(*_random);
    if (age >= particle.Life || ParticleCount() == MostParticles) return;
    particle.Age = age;
    particle.Birthplace = birthplace;
    _particles.push_back(std::move(particle));
    MarkBoundsChanged();
}

Vec2 Emitter::BirthplaceOf(const Particle& particle) const { return Object().WorldToLocal(particle.Birthplace); }

}  // namespace Ombrel::Kit
