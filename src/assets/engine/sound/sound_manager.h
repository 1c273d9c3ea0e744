#pragma once

#include "assets/engine/sound/sound_table.h"
#include "kit/base/wiring/inject.h"
#include "kit/device/sound/audio.h"

namespace Ombrel::Engine {

/// Turns sound keys and playlist names into the clips that `Audio` plays, as its table says. A name that the table
/// lacks is logged and plays nothing.
class SoundManager {
public:
    void SetTable(SoundTable table) { _table = std::move(table); }

    Ref<Voice> PlayEffect(std::string_view key, PlayOptions options);

    /// Plays the pieces in turn, for ever. The playlist that is playing just goes on. `fadeSeconds` is for the change
    /// to this playlist only; without it the table's cross-fade holds.
    void StartPlaylist(std::string_view name, std::optional<float> fadeSeconds = std::nullopt);
    void StopMusic();

    /// The music is silent until as many have given it back as have asked for silence.
    void HushMusic(bool isHushed, float fadeSeconds);

private:
    Task<> PlayInTurn(std::vector<std::string> pieces, float firstFadeSeconds);
    void FadeMusic(float seconds);

    Inject<Audio> _audio;
    SoundTable _table;
    std::string _playlist;
    int _hushes = 0;
    TaskScope _playing;
};

}  // namespace Ombrel::Engine
