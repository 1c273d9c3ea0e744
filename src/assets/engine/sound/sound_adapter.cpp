/*
 * Requests to play pass a throttle by name, then go to the manager, which turns keys into clips,
 * or straight to the audio when they name a clip. Start-up applies the stored levels, waits for
 * the catalogue of keys, loads the table and only then opens the throttle. The start jingle loops
 * until the loading screen closes, when the town's playlist takes over. Ambients bypass the
 * throttle and are held by key, so that they can be stopped later.
 */
#include "assets/engine/sound/sound_adapter.h"

#include "assets/engine/i_text_asset_source.h"
#include "assets/engine/sound/base_sfx.h"
#include "core/engine/boot/boot_needs.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/random.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/control.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/device/settings_store.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {
namespace {

constexpr auto TableKey = "sounds/table.json";
constexpr double RepeatSeconds = 0.1;

}  // namespace

BootDependencies SoundAdapter::Dependencies() const { return DependsOn<IWindowsReady>(); }

Task<> SoundAdapter::InitializeAsync() {
    _loadingScreenClosed = _signals->On<OnLoadingScreenClosedSignal>([this] { OnLoadingScreenClosed(); });
    // Reads the stored level, 1 if there is none, and writes it back, because the setter is also
    // what passes it to the audio.
    SetMusicLevel(MusicLevel());
    SetSoundLevel(SoundLevel());
    while (!BaseSFX::IsReady()) co_await NextFrame();
    _manager.SetTable(co_await LoadTableAsync());
    // MayPlay refuses every name until this is set, so the jingles below have to come after it.
    _isManagerReady = true;

    _controlUsed = _controls->SoundWanted.On([this](const std::string& sound) { OnControlUsed(sound); });
    PlaySound(BaseSFX::BaseUI().StartJingle);
    _startJingleLoopSource = PlaySound(BaseSFX::BaseUI().StartJingleLoop, {.IsLoop = true});
}

Ref<Voice> SoundAdapter::PlaySound(std::string_view key, SoundOptions options) {
    if (key.empty()) {
        Log::Warning("Try to play sound with empty key");
        return nullptr;
    }
    return MayPlay(key) ? _manager.PlayEffect(key, ToPlayOptions(std::move(options))) : nullptr;
}

Ref<Voice> SoundAdapter::PlaySound(std::span<const std::string_view> keys, SoundOptions options) {
    if (keys.empty() || !MayPlay(keys.front())) return nullptr;
    const std::string_view key = keys[_random->Range(0, static_cast<int>(keys.size()))];
    return _manager.PlayEffect(key, ToPlayOptions(std::move(options)));
}

Ref<Voice> SoundAdapter::PlayClip(std::string_view clip, SoundOptions options) {
    if (clip.empty()) {
        Log::Warning("Try to play null sound");
        return nullptr;
    }
    return MayPlay(clip) ? _audio->Play(clip, ToPlayOptions(std::move(options))) : nullptr;
}

Ref<Voice> SoundAdapter::PlayFanfare(std::string_view key, float musicFadeOutSeconds, float musicFadeInSeconds,
                                     SoundOptions options) {
    // The caller's callback moves into a wrapper that gives the music back first. When no fanfare
    // starts, neither the wrapper nor the hush below runs, so the manager's count of hushes stays
    // level.
    options.OnFinish = [this, musicFadeInSeconds, then = std::move(options.OnFinish)] {
        _manager.HushMusic(false, musicFadeInSeconds);
        if (then) then();
    };
    const Ref<Voice> fanfare = PlaySound(key, std::move(options));
    if (fanfare) _manager.HushMusic(true, musicFadeOutSeconds);
    return fanfare;
}

void SoundAdapter::StopSFXSound(Ref<Voice> voice) {
    if (voice) voice->Stop();
}

void SoundAdapter::FadeSoundVolume(Ref<Voice> voice, float duration, bool toZero,
                                   std::function<void()> completeCallback) {
    // With a null voice no tween starts and completeCallback is not called, so a caller must not
    // depend on it.
    if (!voice) return;
    const float from = toZero ? voice->Volume() : 0;
    const float to = toZero ? 0 : 1;
    const auto setVolume = [=](float share) {
        if (voice) voice->SetVolume(std::lerp(from, to, share));
    };

    // The tween is the adapter's, not the voice's, so that the callback also comes when the sound ends first.
    Tween::Over(*this, duration, setVolume).Eased(Ease::InSine).OnComplete(std::move(completeCallback)).Play();
}

void SoundAdapter::PlayConnectionCrossFade(std::string_view key, float duration) {
    _manager.StartPlaylist(key, duration);
}

float SoundAdapter::MusicLevel() const { return _settings->GetFloat(MUSIC_LEVEL_PREFS_KEY, 1); }

float SoundAdapter::SoundLevel() const { return _settings->GetFloat(SOUND_LEVEL_PREFS_KEY, 1); }

void SoundAdapter::SetMusicLevel(float level) {
    _settings->SetFloat(MUSIC_LEVEL_PREFS_KEY, level);
    _audio->SetLevel(SoundKind::Music, level);
}

void SoundAdapter::SetSoundLevel(float level) {
    _settings->SetFloat(SOUND_LEVEL_PREFS_KEY, level);
    _audio->SetLevel(SoundKind::Effect, level);
}

void SoundAdapter::SetAmbientEnabled(const std::string& key, bool enabled) {
    // A second enabling starts no second loop. When disabling, this also ensures that the key is
    // there, which mapped() on the extracted node needs.
    if (enabled == _ambients.contains(key)) return;
    // The entry is made even if PlayEffect gives null, so such an ambient counts as enabled and is
    // not tried again until it has been disabled.
    if (enabled)
        _ambients[key] = _manager.PlayEffect(key, {.Loops = true});
    else
        StopSFXSound(_ambients.extract(key).mapped());
}

void SoundAdapter::SetAmbientsEnabled(const std::vector<std::string>& keys, bool enabled) {
    for (const std::string& key : keys) SetAmbientEnabled(key, enabled);
}

void SoundAdapter::SetAmbientLevel(const std::string& key, float level) {
    const auto ambient = _ambients.find(key);
    if (ambient == _ambients.end()) return;
    if (!ambient->second) return Log::Warning("Ambient source with {0} is null", key);
    ambient->second->SetVolume(level);
}

Task<SoundTable> SoundAdapter::LoadTableAsync() {
    const Result<std::string> json = co_await _assetService->GetTextAsync(TableKey);
    Result<SoundTable> table = json ? ParseJson<SoundTable>(*json, TableKey) : Failure(json.error());
    if (!table) throw std::runtime_error(table.error());
    co_return std::move(*table);
}

void SoundAdapter::OnLoadingScreenClosed() {
    // Ends the subscription, since a later closing would put the town's playlist in place of
    // whichever is playing by then.
    _loadingScreenClosed.Reset();
    StopSFXSound(_startJingleLoopSource);
    PlayMusic(GamePlaylist);
}

void SoundAdapter::OnControlUsed(std::string_view sound) {
    PlaySound(sound == Control::UsualSound ? BaseSFX::BaseUI().BaseHUD.ButtonPress : sound);
}

bool SoundAdapter::MayPlay(std::string_view name) {
    const double now = FrameLoop::Current().RealTime();
    if (!_isManagerReady || now < _soundsTimeout.GetOr(name)) return false;
    // Only an accepted request moves the time: after a play at 5.00, one at 5.06 is refused and
    // one at 5.12 passes. Clips and keys share these times, and a key that the table lacks uses up
    // its turn too.
    _soundsTimeout.Set(name, now + RepeatSeconds);
    return true;
}

PlayOptions SoundAdapter::ToPlayOptions(SoundOptions options) {
    // The pitch is a factor that PlayEffect multiplies by the row's: a draw of 0.9 on a row of 1.2
    // gives 1.08. PlayClip has no row and uses it as it is.
    return {.Kind = options.IsMusic ? SoundKind::Music : SoundKind::Effect,
            .Loops = options.IsLoop,
            .Delay = options.Delay,
            .Pitch = options.IsRandomPitch ? _random->Range(0.9f, 1.1f) : 1,
            .OnFinish = std::move(options.OnFinish)};
}

}  // namespace Ombrel::Engine
