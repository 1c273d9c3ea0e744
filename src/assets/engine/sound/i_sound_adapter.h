#pragma once

#include "kit/device/sound/audio.h"

namespace Ombrel::Engine {

struct SoundOptions {
    bool IsLoop = false;
    bool IsRandomPitch = false;  ///< up to a tenth lower or higher
    bool IsMusic = false;        ///< follows the level of the music, not that of the sounds
    float Delay = 0;             ///< seconds
    std::function<void()> OnFinish;
};

/// The one way in which the game makes sound. Keys come from the catalogue, `BaseSFX` and `SFX`:
///
///     _sound->PlaySound(BaseSFX::BaseUI().BaseWindows.WindowOpen);
///     _engine = _sound->PlaySound(SFX::UI().Craft.ConveyerLoop, {.IsLoop = true});
///
/// A play gives null, and never calls `OnFinish`, when nothing was started: before the start-up has prepared the
/// sound, or within a tenth of a second of the last play of the same key. A null voice is harmless everywhere.
class ISoundAdapter {
public:
    virtual ~ISoundAdapter() = default;

    virtual Ref<Voice> PlaySound(std::string_view key, SoundOptions options = {}) = 0;

    /// One of the keys, at random. For repeats the whole list counts as its first key.
    virtual Ref<Voice> PlaySound(std::span<const std::string_view> keys, SoundOptions options = {}) = 0;

    /// A sound file by its own name, past the table of keys.
    virtual Ref<Voice> PlayClip(std::string_view clip, SoundOptions options = {}) = 0;

    /// For this one the music falls silent, also a piece that begins meanwhile. It comes back with the end of the last.
    virtual Ref<Voice> PlayFanfare(std::string_view key, float musicFadeOutSeconds, float musicFadeInSeconds,
                                   SoundOptions options = {}) = 0;

    virtual void StopSFXSound(Ref<Voice> voice) = 0;

    /// From its present volume to 0, or else from 0 to 1, in seconds of game time. The voice goes on playing.
    virtual void FadeSoundVolume(Ref<Voice> voice, float duration, bool toZero,
                                 std::function<void()> completeCallback = {}) = 0;

    /// The music of the town.
    static constexpr auto GamePlaylist = "Main";

    /// Starts a playlist. Whoever does puts the town's back.
    virtual void PlayMusic(std::string_view key) = 0;
    virtual void PlayConnectionCrossFade(std::string_view key, float duration) = 0;
    virtual void StopMusic() = 0;

    /// The player's settings, from 0 to 1. They outlive the run.
    virtual float MusicLevel() const = 0;
    virtual float SoundLevel() const = 0;
    virtual void SetMusicLevel(float level) = 0;
    virtual void SetSoundLevel(float level) = 0;

    /// For a window that plays music of its own. Unlike a level of 0, this is not stored.
    virtual void SetMusicMuted(bool isMuted) = 0;

    /// An ambient is a loop of which there is one for each key.
    virtual void SetAmbientEnabled(const std::string& key, bool enabled) = 0;
    virtual void SetAmbientsEnabled(const std::vector<std::string>& keys, bool enabled) = 0;
    virtual void SetAmbientLevel(const std::string& key, float level) = 0;
};

}  // namespace Ombrel::Engine
