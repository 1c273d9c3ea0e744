/*
 * Effects are looked up in the table and handed to the audio with the row's volume and pitch.
 * Music is one endless task that preloads a piece, cross-fades to it and sleeps until the next is
 * due; a new playlist replaces that task. The count of hushes outlives pieces and playlists, so it
 * is applied again to each piece as it begins.
 */
#include "assets/engine/sound/sound_manager.h"

#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

Ref<Voice> SoundManager::PlayEffect(std::string_view key, PlayOptions options) {
    const SoundRow* row = _table.Sounds.Find(key);
    if (!row) {
        Log::Warning("The sound table has no key \"{0}\"", key);
        return nullptr;
    }
    if (options.Loops && !row->Loops) Log::Warning("The sound \"{0}\" goes round, but its clip is no loop", key);
    // The row's volume overwrites the caller's gain, while the caller's pitch is kept as a factor.
    options.Gain = row->Volume;
    options.Pitch *= row->Pitch;
    return _audio->Play(row->Clip, std::move(options));
}

void SoundManager::StartPlaylist(std::string_view name, std::optional<float> fadeSeconds) {
    const std::vector<std::string>* pieces = _table.Playlists.Find(name);
    if (!pieces || pieces->empty()) return Log::Warning("The sound table has no playlist \"{0}\"", name);
    if (_playlist == name) return;

    _playlist = name;
    _playing.Clear();
    _playing.Start(PlayInTurn(*pieces, fadeSeconds.value_or(_table.CrossFadeSeconds)));
}

void SoundManager::StopMusic() {
    _playlist.clear();
    _playing.Clear();
    _audio->StopMusic(_table.CrossFadeSeconds);
}

void SoundManager::HushMusic(bool isHushed, float fadeSeconds) {
    _hushes += isHushed ? 1 : -1;
    FadeMusic(fadeSeconds);
}

// Whatever is the music by now: a piece that has been followed by another fades out on its own.
void SoundManager::FadeMusic(float seconds) {
    if (const Ref<Voice> music = _audio->Music()) music->FadeTo(_hushes > 0 ? 0 : 1, seconds);
}

Task<> SoundManager::PlayInTurn(std::vector<std::string> pieces, float firstFadeSeconds) {
    for (std::size_t turn = 0;; ++turn) {
        const std::string& piece = pieces[turn % pieces.size()];
        co_await _audio->PreloadAsync(piece);
        const float fadeSeconds = turn == 0 ? firstFadeSeconds : _table.CrossFadeSeconds;
        _audio->PlayMusic(piece, fadeSeconds);
        FadeMusic(fadeSeconds);
        // Wakes one cross-fade before the end so that the pieces overlap: with a cross-fade of 3
        // seconds, a clip of 120 is followed after 117.
        co_await RealDelay(_audio->Seconds(piece) - _table.CrossFadeSeconds);
    }
}

}  // namespace Ombrel::Engine
