#include "kit/device/sound/speakers.h"

#include <SDL_mixer.h>
#include <vorbis/vorbisfile.h>

#include "kit/base/log.h"
#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

constexpr int AllChannels = -1;
constexpr int FadeMilliseconds = 100;

/// What is heard of a sound that the card has yet to begin. Until then its volume may leap.
constexpr float NotBegun = -1;

/// All that is heard of a sale or a prize, with the music, adds up to more than the card can play. This leaves it room.
constexpr float Headroom = 0.65f;

/// A fade, and the buffers that the card may be late by.
constexpr int MillisecondsToFade = FadeMilliseconds + 50;

bool OpenMixer() {
    constexpr int BufferFrames = 1024;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (Mix_OpenAudioDevice(SoundClip::FramesPerSecond, AUDIO_S16SYS, 2, BufferFrames, nullptr, 0) == 0) return true;
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
}

/// None for a file of another kind. SDL_mixer could decode Ogg as well, but halts the card until it is done, so all
/// that plays would break off.
std::optional<SoundClip> DecodeOgg(const Path& file) {
    OggVorbis_File ogg{};
    const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> opened(&ogg, ov_clear);
    if (ov_fopen(file.c_str(), &ogg) != 0) return std::nullopt;

    const vorbis_info& format = *ov_info(&ogg, -1);
    const std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> converted(
        SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(format.channels), static_cast<int>(format.rate),
                           AUDIO_S16SYS, 2, SoundClip::FramesPerSecond),
        SDL_FreeAudioStream);
    std::array<char, 4096> part;
    int section = 0;
    while (true) {
        const long bytes = ov_read(&ogg, part.data(), part.size(), SDL_BYTEORDER == SDL_BIG_ENDIAN, 2, 1, &section);
        if (bytes <= 0 || SDL_AudioStreamPut(converted.get(), part.data(), static_cast<int>(bytes)) != 0) break;
    }
    SDL_AudioStreamFlush(converted.get());

    SoundClip clip;
    clip.Samples.resize(SDL_AudioStreamAvailable(converted.get()) / sizeof(std::int16_t));
    SDL_AudioStreamGet(converted.get(), clip.Samples.data(),
                       static_cast<int>(clip.Samples.size() * sizeof(std::int16_t)));
    return clip;
}

}  // namespace

SoundClip SoundClip::Pitched(float pitch) const {
    SoundClip pitched;
    const std::size_t frames = Samples.size() / 2;
    for (double place = 0; place + 1 < frames; place += pitch) {
        const auto frame = static_cast<std::size_t>(place);
        for (const std::size_t sample : {2 * frame, 2 * frame + 1}) {
            const double between = std::lerp(Samples[sample], Samples[sample + 2], place - frame);
            pitched.Samples.push_back(static_cast<std::int16_t>(between));
        }
    }
    return pitched;
}

Speakers::Speakers(bool isSilent) {
    _isOpen = _isHeard = !isSilent && OpenMixer();
    if (!_isOpen) {
        if (!isSilent) Log::Warning("The game runs without sound: {0}", SDL_GetError());
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
        _isOpen = OpenMixer();
    }
    if (_isOpen) Mix_AllocateChannels(static_cast<int>(_channels.size()));
}

Speakers::~Speakers() {
    if (!_isOpen) return;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Result<SoundClip> Speakers::Decode(const Path& file) const {
    CleanUpWhenThreadEnds();
    if (std::optional<SoundClip> clip = DecodeOgg(file)) return std::move(*clip);
    Mix_Chunk* chunk = Mix_LoadWAV(file.c_str());
    if (!chunk) return Failure(file.string() + ": " + Mix_GetError());
    const auto* samples = reinterpret_cast<const std::int16_t*>(chunk->abuf);
    SoundClip clip{{samples, samples + chunk->alen / sizeof(std::int16_t)}};
    Mix_FreeChunk(chunk);
    return clip;
}

Result<SoundClip> Speakers::SilenceFor(const Path& file) const {
    CleanUpWhenThreadEnds();
    Mix_Music* music = Mix_LoadMUS(file.c_str());
    if (!music) return Failure(file.string() + ": " + Mix_GetError());
    const double frames = std::max(Mix_MusicDuration(music), 0.0) * SoundClip::FramesPerSecond;
    Mix_FreeMusic(music);
    SoundClip silence;
    silence.Samples.resize(2 * static_cast<std::size_t>(std::llround(frames)));
    return silence;
}

std::optional<int> Speakers::Play(std::shared_ptr<const SoundClip> clip, bool loops, float volume) {
    FreeEndedChannels();
    const auto free = std::ranges::find(_channels, nullptr, &Channel::Chunk);
    if (free == _channels.end() || clip->Samples.empty()) return std::nullopt;

    // The mixer only reads the samples.
    auto* bytes = reinterpret_cast<Uint8*>(const_cast<std::int16_t*>(clip->Samples.data()));
    Mix_Chunk* chunk = Mix_QuickLoad_RAW(bytes, static_cast<Uint32>(clip->Samples.size() * sizeof(std::int16_t)));
    free->Chunk = {chunk, [clip](Mix_Chunk* ended) { Mix_FreeChunk(ended); }};
    free->IsTaken = true;
    const int channel = static_cast<int>(free - _channels.begin());
    SetVolume(channel, volume);
    // A loop may begin amid its wave, and so without a fade it would click.
    free->Heard = loops ? 0 : NotBegun;
    Mix_RegisterEffect(channel, FollowVolume, nullptr, &*free);
    Mix_PlayChannel(channel, chunk, loops ? -1 : 0);
    return channel;
}

void Speakers::SetVolume(int channel, float volume) {
    _channels[channel].Volume = Headroom * std::clamp(volume, 0.f, 1.f);
}

void Speakers::PlayOut(int channel) {
    constexpr int MostMillisecondsLate = 300;
    _channels[channel].IsTaken = false;
    // Otherwise a card that stands still would later play all that it has missed at once.
    if (_channels[channel].Heard == NotBegun) Mix_ExpireChannel(channel, MostMillisecondsLate);
}

void Speakers::Stop(int channel) {
    SetVolume(channel, 0);
    Mix_ExpireChannel(channel, MillisecondsToFade);
    PlayOut(channel);
}

void Speakers::Pause() {
    for (Channel& channel : _channels) channel.Volume = 0;
    // Not for longer: a card that has gone asks for no more samples, and then nothing fades.
    for (int waited = 0; IsAnythingHeard() && waited < MillisecondsToFade; ++waited) SDL_Delay(1);
    Mix_Pause(AllChannels);
}

void Speakers::Resume() { Mix_Resume(AllChannels); }

void Speakers::FollowVolume(int, void* samples, int bytes, void* channel) {
    constexpr float MostChange = 1000.f / FadeMilliseconds / SoundClip::FramesPerSecond;
    float heard = static_cast<Channel*>(channel)->Heard;
    const float volume = static_cast<Channel*>(channel)->Volume;
    if (heard == NotBegun) heard = volume;
    const std::span frames(static_cast<std::array<std::int16_t, 2>*>(samples), bytes / (2 * sizeof(std::int16_t)));
    for (auto& frame : frames) {
        heard += std::clamp(volume - heard, -MostChange, MostChange);
        for (std::int16_t& sample : frame) sample = static_cast<std::int16_t>(sample * heard);
    }
    static_cast<Channel*>(channel)->Heard = heard;
}

bool Speakers::IsAnythingHeard() const {
    return _isHeard && std::ranges::any_of(_channels, [this](const Channel& channel) {
               return channel.Heard > 0 && Mix_Playing(static_cast<int>(&channel - _channels.data()));
           });
}

void Speakers::FreeEndedChannels() {
    for (Channel& channel : _channels) {
        const int index = static_cast<int>(&channel - _channels.data());
        if (!channel.IsTaken && !Mix_Playing(index)) channel.Chunk.reset();
    }
}

}  // namespace Ombrel::Kit
