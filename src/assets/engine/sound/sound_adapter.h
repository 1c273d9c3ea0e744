#pragma once

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sound/sound_manager.h"
#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Kit {
class CanvasPointers;
class Random;
class SettingsStore;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class ITextAssetSource;

/// Besides playing what it is told, it plays the jingle under the loading screen, the music after it, and the sounds
/// that the interface's controls ask for.
class SoundAdapter : public BaseAsyncBootable, public ISoundAdapter, public Referable {
public:
    static constexpr auto MUSIC_LEVEL_PREFS_KEY = "MUSIC_LEVEL_KEY";
    static constexpr auto SOUND_LEVEL_PREFS_KEY = "SOUND_LEVEL_KEY";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    Ref<Voice> PlaySound(std::string_view key, SoundOptions options = {}) override;
    Ref<Voice> PlaySound(std::span<const std::string_view> keys, SoundOptions options = {}) override;
    Ref<Voice> PlayClip(std::string_view clip, SoundOptions options = {}) override;
    Ref<Voice> PlayFanfare(std::string_view key, float musicFadeOutSeconds, float musicFadeInSeconds,
                           SoundOptions options = {}) override;
    void StopSFXSound(Ref<Voice> voice) override;
    void FadeSoundVolume(Ref<Voice> voice, float duration, bool toZero,
                         std::function<void()> completeCallback = {}) override;

    void PlayMusic(std::string_view key) override { _manager.StartPlaylist(key); }
    void PlayConnectionCrossFade(std::string_view key, float duration) override;
    void StopMusic() override { _manager.StopMusic(); }

    float MusicLevel() const override;
    float SoundLevel() const override;
    void SetMusicLevel(float level) override;
    void SetSoundLevel(float level) override;
    void SetMusicMuted(bool isMuted) override { _audio->SetMuted(SoundKind::Music, isMuted); }

    void SetAmbientEnabled(const std::string& key, bool enabled) override;
    void SetAmbientsEnabled(const std::vector<std::string>& keys, bool enabled) override;
    void SetAmbientLevel(const std::string& key, float level) override;

private:
    Task<SoundTable> LoadTableAsync();
    void OnLoadingScreenClosed();
    void OnControlUsed(std::string_view sound);

    /// Says yes to a name at most once in a tenth of a second, so that a shower of coins is one voice.
    bool MayPlay(std::string_view name);
    PlayOptions ToPlayOptions(SoundOptions options);

    Inject<ITextAssetSource> _assetService;
    Inject<Audio> _audio;
    Inject<CanvasPointers> _controls;
    Inject<Random> _random;
    Inject<SettingsStore> _settings;

    SoundManager _manager;
    bool _isManagerReady = false;
    OrderedMap<std::string, double> _soundsTimeout;  // the real time from which each may play again
    std::map<std::string, Ref<Voice>> _ambients;
    Ref<Voice> _startJingleLoopSource;

    Subscription _loadingScreenClosed;
    Subscription _controlUsed;
};

}  // namespace Ombrel::Engine
