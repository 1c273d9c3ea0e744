#pragma once

#include "kit/base/random.h"
#include "kit/scene/particles/particle_style.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {

/// Throws small pictures, in the world or on the interface: smoke, sparks, coins. It sends a burst when it begins,
/// and then a steady stream. An effect of several kinds is an emitter with others below it; playing, stopping and
/// `IsPlaying` take those in. Switched off, it loses its particles; without any it costs nothing.
///
/// Its chance is its own, seeded by where it first plays: effects never change what the game draws by lot, and a
/// scene looks the same every time.
class Emitter : public Drawable {
public:
    static constexpr int MostParticles = 1000;

    Emitter() : Drawable(SortingLayer::OverUnit) {}

    /// Begins anew, after the delay; particles in the air fly on. Does nothing while switched off.
    void Play();

    /// Sends no more, and lets those in the air live out.
    void Stop();
    void StopAndClear();

    /// Until the last particle is gone.
    bool IsPlaying() const;

    /// Sends so many at once, from this emitter alone, whether it plays or not.
    void Emit(int count);
    int ParticleCount() const { return static_cast<int>(_particles.size()); }

    /// An endless stream begins as if it had been running for long. Having no beginning and no end, it also stands
    /// still while it is not drawn, so that a town full of chimneys costs only those in view.
    void SetPrewarmed(bool isPrewarmed) { _isPrewarmed = isPrewarmed; }

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Begin();
    void Clear();
    void Wake();
    void Advance(float seconds);
    void SendDue(float seconds);
    void Send(float age, Vec2 birthplace);
    Vec2 BirthplaceOf(const Particle& particle) const;

    ParticleStyle _style;
    int _burst = 0;
    float _perSecond = 0;
    std::optional<float> _seconds;  ///< of the stream; none is endless
    float _delay = 0;
    bool _playsWhenEnabled = true;
    bool _isPrewarmed = false;
    bool _leavesTrail = false;  ///< particles stay where they were born instead of moving with the object

    /// One playing, from the start of its delay to its last birth.
    struct Run {
        double Time = 0;  ///< below 0 during the delay
        bool HasBurst = false;
        Vec2 LastPlace;
    };

    std::optional<Run> _run;
    std::optional<Random> _random;
    std::vector<Particle> _particles;
    float _secondsUnseen = 0;
    Subscription _frame;

    RECORD_FRIEND(Emitter);
};
RECORD_DERIVED(Emitter, Drawable, _style, _burst, _perSecond, _seconds, _delay, _playsWhenEnabled, _isPrewarmed,
               _leavesTrail)

}  // namespace Ombrel::Kit
