/*
 * Keeps a list of voices and carries each from `Play` to its end. `Play` begins a voice at once,
 * unless it has a delay or all is paused; `Advance` then moves fades, passes volumes to the
 * speakers, begins voices that are due and counts down their time. Voices that have stopped leave
 * the list before `Finish` releases their channels and runs their callbacks. Decoded pieces are
 * shared by name through `_clips`, where null stands for a sound that can't be played.
 */
#include "kit/device/sound/audio.h"

#include "kit/base/log.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/device/sound/speakers.h"

namespace Ombrel::Kit {
namespace {

/// Several seconds of sound; more would take a noticeable part of a frame to decode.
constexpr std::uintmax_t MostBytesToDecodeAtOnce = 100'000;
constexpr float MostSecondsToKeep = 10;

// The null is stored like a clip, so a broken file isn't decoded and logged again.
std::shared_ptr<const SoundClip> KeepOrLog(Result<SoundClip> decoded) {
    if (decoded) return std::make_shared<SoundClip>(std::move(*decoded));
    Log::Error(decoded.error());
    return nullptr;
}

}  // namespace

void Voice::SetVolume(float volume) {
    _fade.reset();
    _options.Volume = volume;
}

void Voice::FadeTo(float volume, float seconds, std::function<void()> onDone) {
    _fade = Fade{volume, seconds, std::move(onDone)};
}

// The stop hangs on the fade: a later `SetVolume` or `FadeTo` drops both, and the voice plays on.
void Voice::FadeOutAndStop(float seconds) {
    FadeTo(0, seconds, [this] { Stop(); });
}

void Voice::AdvanceFade(float seconds) {
    if (!_fade) return;
    if (seconds < _fade->SecondsLeft) {
        // The step is a share of what is left, which keeps the slope even: from 1 to 0 in 1 s,
        // steps of 0.25 s give 0.75, then a third less, 0.5. A fade of 0 seconds skips this
        // branch, so nothing is divided by zero.
        _options.Volume = std::lerp(_options.Volume, _fade->Target, seconds / _fade->SecondsLeft);
        _fade->SecondsLeft -= seconds;
        return;
    }
    // Taken out first, because the callback may begin another fade on this voice.
    const Fade done = *std::exchange(_fade, std::nullopt);
    _options.Volume = done.Target;
    if (done.OnDone) Guarded("A sound's callback failed", done.OnDone);
}

Audio::Audio(Path folder, bool isSilent) : _folder(std::move(folder)), _isSilent(isSilent) {}

Audio::~Audio() {
    for (const auto& voice : _voices) {
        if (voice->_channel) _speakers->Stop(*voice->_channel);
    }
}

Ref<Voice> Audio::Play(std::string_view name, PlayOptions options) {
    Voice& voice = *_voices.emplace_back(std::make_unique<Voice>());
    voice._name = name;
    voice._options = std::move(options);
    voice._secondsLeft = voice._options.Delay;
    if (voice._secondsLeft <= 0 && !_isPaused) Begin(voice);
    return &voice;
}

Task<> Audio::PreloadAsync(std::string name) {
    const std::optional<Path> file = FileOf(name);
    if (!file || _clips.contains(name)) co_return;
    OpenSpeakers();

    // Decoding the music would be most of the work of a start that nobody hears.
    auto decoded = co_await OnPool([speakers = _speakers, file, isSilent = _isSilent] {
        return isSilent ? speakers->SilenceFor(*file) : speakers->Decode(*file);
    });
    _clips.try_emplace(name, KeepOrLog(std::move(decoded)));
}

float Audio::Seconds(std::string_view name) {
    const std::shared_ptr<const SoundClip> clip = Clip(name);
    return clip ? clip->Seconds() : 0;
}

Ref<Voice> Audio::PlayMusic(std::string_view name, float crossFadeSeconds) {
    if (_music && _music->IsPlaying() && _music->Name() == name) return _music;
    StopMusic(crossFadeSeconds);
    _music = Play(name, {.Kind = SoundKind::Music, .Loops = true, .Volume = 0});
    _music->FadeTo(1, crossFadeSeconds);
    return _music;
}

void Audio::StopMusic(float fadeSeconds) {
    if (const Ref<Voice> music = std::exchange(_music, nullptr)) music->FadeOutAndStop(fadeSeconds);
}

void Audio::SetPaused(bool isPaused) {
    _isPaused = isPaused;
    // `Pause` leaves the channels at volume 0; the next `Advance` gives each its loudness back.
    if (_speakers) isPaused ? _speakers->Pause() : _speakers->Resume();
}

void Audio::Advance(float seconds) {
    if (_isPaused) return;

    // Callbacks may start further voices, which have their first turn in the next frame.
    for (std::size_t i = 0, count = _voices.size(); i < count; ++i) Advance(*_voices[i], seconds);

    const auto stopped = std::ranges::stable_partition(_voices, &Voice::IsPlaying);
    // Moved out before any `Finish`, whose callbacks may call `Play` and add to `_voices`.
    const std::vector ended(std::make_move_iterator(stopped.begin()), std::make_move_iterator(stopped.end()));
    _voices.erase(stopped.begin(), stopped.end());
    for (const auto& voice : ended) Finish(*voice);
}

std::optional<Path> Audio::FileOf(std::string_view name) const {
    const Path file = _folder / (std::string(name) + ".ogg");
    std::error_code error;
    return IsSafeRelativePath(name) && std::filesystem::is_regular_file(file, error) ? std::optional(file)
                                                                                     : std::nullopt;
}

bool Audio::IsLong(std::string_view name) const {
    const std::optional<Path> file = FileOf(name);
    std::error_code error;
    // On failure `file_size` gives the largest number, so `!error` keeps such a file from counting
    // as long.
    return file && std::filesystem::file_size(*file, error) > MostBytesToDecodeAtOnce && !error;
}

std::shared_ptr<const SoundClip> Audio::Clip(std::string_view name) {
    if (const auto known = _clips.find(name); known != _clips.end()) return known->second;
    const std::optional<Path> file = FileOf(name);
    if (!file) Log::Warning("There is no sound \"{0}\"", name);
    return _clips[std::string(name)] = file ? KeepOrLog(OpenSpeakers().Decode(*file)) : nullptr;
}

Speakers& Audio::OpenSpeakers() {
    if (!_speakers) _speakers = std::make_shared<Speakers>(_isSilent);
    return *_speakers;
}

std::vector<Ref<Voice>> Audio::Voices() const {
    std::vector<Ref<Voice>> voices;
    for (const auto& voice : _voices) voices.emplace_back(*voice);
    return voices;
}

float Audio::Loudness(const Voice& voice) const {
    const Mix& mix = _mixes[std::to_underlying(voice._options.Kind)];
    // Level 0.5, gain 0.8 and volume 0.5 give 0.2.
    return mix.IsMuted ? 0 : mix.Level * voice._options.Gain * voice.Volume();
}

void Audio::Begin(Voice& voice) {
    // Until its piece is there, the voice comes back here every frame.
    if (!_clips.contains(voice._name) && IsLong(voice._name)) {
        // The entry keeps the frames that follow from starting the same decoding again.
        if (!_longDecodings.contains(voice._name)) _longDecodings.emplace(voice._name, PreloadAsync(voice._name));
        return;
    }

    voice._hasBegun = true;
    voice._clip = Clip(voice._name);
    if (!voice._clip) return voice.Stop();
    if (const float pitch = std::clamp(voice._options.Pitch, 0.25f, 4.f); pitch != 1) {
        voice._clip = std::make_shared<SoundClip>(voice._clip->Pitched(pitch));
    }
    voice._secondsLeft = voice._clip->Seconds();
    // A clip in hand means that the speakers are open. With no channel free the voice runs its
    // time unheard.
    voice._channel = _speakers->Play(voice._clip, voice._options.Loops, Loudness(voice));
}

void Audio::Advance(Voice& voice, float seconds) {
    if (!voice.IsPlaying()) return;
    voice.AdvanceFade(seconds);
    if (voice._channel) _speakers->SetVolume(*voice._channel, Loudness(voice));

    // First the delay, then the length: a delay of 0.5 s in frames of 0.2 s falls to 0.3, 0.1 and
    // -0.1, and the voice begins in the third. A looping voice goes on below zero until it is
    // stopped.
    voice._secondsLeft -= seconds;
    if (voice._secondsLeft > 0) return;
    if (!voice._hasBegun) return Begin(voice);
    if (!voice._options.Loops) voice.Stop();
}

void Audio::Finish(Voice& voice) {
    if (voice._channel) {
        const bool isOver = voice._secondsLeft <= 0 && !voice._options.Loops;
        isOver ? _speakers->PlayOut(*voice._channel) : _speakers->Stop(*voice._channel);
    }
    // A minute takes 10 MB. Another voice with the same piece has its own hold on it.
    if (voice._clip && voice._clip->Seconds() > MostSecondsToKeep) {
        // Both go together: a decoding left listed without its clip would keep `Begin` from
        // starting a new one, and the piece would never play again.
        _clips.erase(voice._name);
        _longDecodings.erase(voice._name);
    }
    voice.Retire();
    // An endless step ends any fade still under way, so its `onDone` runs, before `OnFinish`.
    voice.AdvanceFade(std::numeric_limits<float>::infinity());
    if (voice._options.OnFinish) Guarded("A sound's callback failed", voice._options.OnFinish);
}

}  // namespace Ombrel::Kit
