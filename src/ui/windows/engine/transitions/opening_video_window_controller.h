#pragma once

#include "kit/canvas/label.h"
#include "ui/windows/engine/base_window_controller.h"
#include "ui/windows/engine/transitions/clip_player.h"

namespace Ombrel::Engine {

struct VideoItem {
    std::string SubtitleKey;
    /// The key of a clip; see `ClipPlayer`.
    std::string Video;
};
RECORD_KEYS(VideoItem, (SubtitleKey, "subtitleKey"), (Video, "video"))

/// Plays its clips with their subtitles, then closes. Two players take turns, so that the next clip is always ready.
class OpeningVideoWindowController : public BaseWindowController {
public:
    void Initialize() override;

protected:
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;

private:
    void PlayNext();
    void ChangeSubtitle(const std::string& key, bool isLast);
    void OnClipEnd();

    Ref<ClipPlayer> _player_one;  // the one that plays; the two swap for each clip
    Ref<ClipPlayer> _player_two;
    Ref<Label> _subtitle;
    std::vector<VideoItem> _videoSequence;  // at least one
    std::string _audioClip;
    float TextFadeDuration = 0.5f;

    std::size_t _index = 0;  // of the next clip
    Ref<Voice> _sound;
    Tween _subtitleChange;

    RECORD_FRIEND(OpeningVideoWindowController);
};
RECORD_DERIVED(OpeningVideoWindowController, BaseWindowController, _player_one, _player_two, _subtitle, _videoSequence,
               _audioClip, TextFadeDuration)

}  // namespace Ombrel::Engine
