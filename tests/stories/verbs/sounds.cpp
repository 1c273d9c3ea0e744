// What is heard ends with what makes it.
#include "kit/base/tasks/frame_loop.h"
#include "kit/device/sound/audio.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "stories/runner/game_driver.h"
#include "stories/runner/vocabulary.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// No window or side map is open that could make a sound.
bool IsTownAlone(GameDriver& game) {
    return game.IsAtRest() && game.Get<IWindowManager>().Model().OpenedWindows.empty() &&
           !game.Get<ExtraLocationsManager>().GetCurrent();
}

/// A piece of music that has been followed by another, or a dance for which the music does not fall silent.
bool IsSecondMusic(const Voice& voice, const Audio& audio, bool isTownAlone) {
    // There may be no current music. Then a voice whose name begins with "music" counts as second,
    // since it cannot be the current one, while a dance is judged only by whether the town is
    // alone.
    const Ref<Voice> music = audio.Music();
    if (voice.Name() == "dance") return isTownAlone || (music && audio.Loudness(*music) > 0);
    return voice.Name().starts_with("music") && music != &voice;
}

// Finds voices that should have ended. The static list remembers between calls when each fading
// voice was first seen.
std::string LeftoverSounds(GameDriver& game) {
    constexpr double LongestFade = 2.5;
    static std::vector<std::pair<Ref<Voice>, double>> fading;
    // The list is emptied and filled anew, so a voice that has ended or is no longer second drops
    // out, and its time would start afresh if it came back.
    const auto fadingBefore = std::exchange(fading, {});
    const double now = FrameLoop::Current().RealTime();

    const Audio& audio = game.Get<Audio>();
    const bool isTownAlone = IsTownAlone(game);
    std::set<std::string> townSounds{"town", "forest", "river", "sea"};
    std::vector<std::string> faults;
    for (const Ref<Voice>& voice : audio.Voices()) {
        bool isLeftOver = false;
        if (IsSecondMusic(*voice, audio, isTownAlone)) {
            const auto known = std::ranges::find(fadingBefore, voice, [](const auto& each) { return each.first; });
            fading.emplace_back(voice, known == fadingBefore.end() ? now : known->second);
            // A voice first seen at 10.0 may still be there at 12.5 but is reported at 12.6. At
            // its first sighting the difference is 0, so it is never reported at once.
            isLeftOver = now - fading.back().second > LongestFade;
        } else if (isTownAlone && voice->Loops() && voice->IsPlaying() && voice != audio.Music()) {
            // Each name can be erased once per check: one looping "river" is fine, while a second
            // one, or a loop with another name, is left over.
            isLeftOver = townSounds.erase(voice->Name()) == 0;
        }
        if (isLeftOver) faults.push_back(voice->Name() + " goes on, though nothing makes it any more");
    }
    return Join(faults, "\n");
}
STORY_CHECK("sounds", LeftoverSounds)

std::string MusicThatIsOff(GameDriver& game) {
    const Audio& audio = game.Get<Audio>();
    if (audio.Level(SoundKind::Music) > 0) return "";
    for (const Ref<Voice>& voice : audio.Voices()) {
        const bool isMusic = voice->Name() == "dance" || voice->Name().starts_with("music");
        // A voice may stay in the list while the music is off, as long as its loudness is 0.
        if (isMusic && audio.Loudness(*voice) > 0) return voice->Name() + " is heard, though the music is off";
    }
    return "";
}
STORY_CHECK("music that is off", MusicThatIsOff)

}  // namespace
}  // namespace Ombrel::Tuppet
