#pragma once

#include "kit/base/files.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {

class Speakers;
struct SoundClip;

/// Effects and music have a level and a mute switch each.
enum class SoundKind { Effect, Music };

struct PlayOptions {
    SoundKind Kind = SoundKind::Effect;
    bool Loops = false;
    float Delay = 0;  ///< real seconds
    float Volume = 1;
    float Gain = 1;   ///< balances this sound against others; stays when the volume is set or faded
    float Pitch = 1;  ///< 2 is an octave higher and twice as fast

    /// Runs once, when the sound has ended or was stopped; also when it was muted, missing or had no sound card.
    std::function<void()> OnFinish;
};

/// One playing of a sound. A `Ref` to it reads as null once it has ended, so an old one never touches a later sound.
class Voice : public Referable {
public:
    const std::string& Name() const { return _name; }
    bool Loops() const { return _options.Loops; }

    /// From 0 to 1, before the level of its kind. Setting it ends a fade.
    float Volume() const { return _options.Volume; }
    void SetVolume(float volume);

    /// Replaces a fade under way. `onDone` runs at its end, or when the voice ends first.
    void FadeTo(float volume, float seconds, std::function<void()> onDone = {});
    void FadeOutAndStop(float seconds);

    /// Takes effect in the next frame.
    void Stop() { _isStopped = true; }
    bool IsPlaying() const { return !_isStopped; }

private:
    friend class Audio;

    struct Fade {
        float Target;
        float SecondsLeft;
        std::function<void()> OnDone;
    };

    void AdvanceFade(float seconds);

    std::string _name;
    PlayOptions _options;
    std::shared_ptr<const SoundClip> _clip;  // null for a missing sound
    std::optional<Fade> _fade;
    std::optional<int> _channel;
    float _secondsLeft = 0;
    bool _hasBegun = false;
    bool _isStopped = false;
};

/// Plays the files NAME.ogg of a folder. Voices keep time with the frames, not with the sound card, so the game goes
/// the same way with a card and without. A missing or broken file is logged once and plays as a silence of no length.
class Audio {
public:
    /// A silent one never looks for a sound card.
    Audio(Path folder, bool isSilent);
    ~Audio();

    /// A long piece that is not decoded yet begins a moment later, when a pool thread has done that.
    Ref<Voice> Play(std::string_view name, PlayOptions options = {});

    /// Decodes a sound on a pool thread, so that it begins without a wait and `Seconds` holds up no frame.
    Task<> PreloadAsync(std::string name);

    float Seconds(std::string_view name);

    /// Loops a piece, fading over from the one before. The piece that is playing just goes on.
    Ref<Voice> PlayMusic(std::string_view name, float crossFadeSeconds = 0);
    void StopMusic(float fadeSeconds = 0);
    Ref<Voice> Music() const { return _music; }

    float Level(SoundKind kind) const { return _mixes[std::to_underlying(kind)].Level; }
    void SetLevel(SoundKind kind, float level) { _mixes[std::to_underlying(kind)].Level = std::clamp(level, 0.f, 1.f); }
    void SetMuted(SoundKind kind, bool isMuted) { _mixes[std::to_underlying(kind)].IsMuted = isMuted; }

    /// Those that have not ended, in the order of their start.
    std::vector<Ref<Voice>> Voices() const;

    /// What is heard of a voice, from 0 to 1.
    float Loudness(const Voice& voice) const;

    /// Holds all sound while the program is in the background.
    void SetPaused(bool isPaused);

    /// Called once a frame, with real seconds.
    void Advance(float seconds);

private:
    struct Mix {
        float Level = 1;
        bool IsMuted = false;
    };

    std::optional<Path> FileOf(std::string_view name) const;
    bool IsLong(std::string_view name) const;
    std::shared_ptr<const SoundClip> Clip(std::string_view name);
    Speakers& OpenSpeakers();
    void Begin(Voice& voice);
    void Advance(Voice& voice, float seconds);
    void Finish(Voice& voice);

    Path _folder;
    bool _isSilent;
    bool _isPaused = false;
    std::shared_ptr<Speakers> _speakers;  // opened by the first sound
    std::map<std::string, std::shared_ptr<const SoundClip>, std::less<>> _clips;
    std::map<std::string, Task<>> _longDecodings;
    std::vector<std::unique_ptr<Voice>> _voices;
    std::array<Mix, 2> _mixes;
    Ref<Voice> _music;
};

}  // namespace Ombrel::Kit
