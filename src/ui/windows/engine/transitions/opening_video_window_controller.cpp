/*
 * Plays a list of clips on two players that take turns: while one plays, the other prepares the
 * clip after it. The end of a clip drives the next step, and the end of the last one closes the
 * window. Each opening starts again from the first clip.
 */
#include "ui/windows/engine/transitions/opening_video_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(OpeningVideoWindowController)

void OpeningVideoWindowController::Initialize() {
    for (const auto& player : {_player_one, _player_two}) Keep(player->ClipEnded.On([this] { OnClipEnd(); }));
}

void OpeningVideoWindowController::BeforeOpenHook() {
    _index = 0;
    // Prepared on the second player, because `PlayNext` swaps the two before it plays.
    _player_two->Prepare(_videoSequence.at(0).Video);
}

void OpeningVideoWindowController::AfterOpenHook() {
    PlayNext();
    _sound = _soundAdapter->PlayClip(_audioClip);
}

void OpeningVideoWindowController::BeforeCloseHook() { _soundAdapter->StopSFXSound(_sound); }

void OpeningVideoWindowController::OnClipEnd() {
    if (_index < _videoSequence.size()) return PlayNext();
    FireClose();
}

void OpeningVideoWindowController::PlayNext() {
    Log::Message("Play Next");
    std::swap(_player_one, _player_two);
    _player_one->Play();

    // With three clips, the first call plays clip 0 and prepares clip 1. The third leaves `_index`
    // at 3, prepares nothing, and the next end closes the window.
    const VideoItem& item = _videoSequence[_index++];
    const bool isLast = _index == _videoSequence.size();
    if (!isLast) _player_two->Prepare(_videoSequence[_index].Video);
    if (_subtitle->TextKey() != item.SubtitleKey) ChangeSubtitle(item.SubtitleKey, isLast);
}

void OpeningVideoWindowController::ChangeSubtitle(const std::string& key, bool isLast) {
    constexpr float LastStays = 2;  // seconds
    const auto fade = [this](float alpha, float seconds) { return FadeTo<TintedWidget>(*_subtitle, alpha, seconds); };

    // A change still under way is dropped, so its delayed call can't set the older text.
    _subtitleChange.Kill();
    _subtitleChange = Tween::Sequence()
                          .Then(fade(0, TextFadeDuration))
                          .Then(Tween::Call(*this, [this, key] { _subtitle->SetTextKey(key); }))
                          .Then(fade(1, TextFadeDuration));
    if (isLast) _subtitleChange.Then(Tween::Wait(LastStays)).Then(fade(0, 2 * TextFadeDuration));
    _subtitleChange.Play();
}

}  // namespace Ombrel::Engine
