// The two windows that play a dialog. They are asked for by name and parameters, so they need no header.
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "features/quests/game/dialogs/base_dialog_window_controller.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/game/cells/item_descriptions.h"
#include "ui/windows/game/characters/dialog_bubbles.h"
#include "ui/windows/game/characters/dialog_character.h"

namespace Ombrel::Tuppet {
namespace {

constexpr Color SpeakerTint{1, 1, 1, 1};
constexpr Color ListenerTint{0.65f, 0.65f, 0.65f, 1};
constexpr float ListenerScale = 0.95f;
constexpr float FadeSeconds = 0.3f;

// A hidden bubble gives an empty task, so the callers can put it in `WhenAll` without a check of
// their own.
Task<> HideIfShown(DialogBubble& bubble) { return bubble.IsShown() ? bubble.OutAnimation() : Task<>(); }

}  // namespace

struct DialogSide {
    Ref<DialogBubble> Bubble;
    Ref<CanvasRect> Content;
    /// Its size, and the tint of the figures below it, show whether the side speaks or listens.
    Ref<SceneObject> Scaler;
    Ref<SceneObject> Anchor;
};
RECORD(DialogSide, Bubble, Content, Scaler, Anchor)

/// One speaker at a time on his side of the screen. In a dialog for two, the next to speak listens opposite, in grey.
class DialogWindowController : public BaseDialogWindowController {
    void Initialize() override {
        _skipButton->SetOnlyListener([this] { BeginClosing(); });
    }

    void PrepareStage() override {
        for (DialogSide* side : {&_left, &_right}) {
            side->Bubble->SetActive(false);
            side->Scaler->SetLocalScale({1, 1});
        }
    }

    void BeforeOpenHook() override {
        const auto* params = dynamic_cast<DialogWindowParams*>(&CustomParams());
        // The exchange stands last, so `_isSizeSet` turns true only when a container was really
        // given. An opening without one leaves the chance to a later opening, and after the first
        // success the size stays.
        if (!params || !params->GuiContainer || std::exchange(_isSizeSet, true)) return;
        for (DialogSide* side : {&_left, &_right}) {
            side->Content->SetSize(params->GuiContainer->Size());
            side->Content->Object().SetWorldPosition(params->GuiContainer->WorldBounds().Centre());
        }
    }

    void BeforeCloseHook() override { StopFades(); }

    DialogSide& SideOf(const DialogPhraseScheme& phrase) { return phrase.IsRight ? _right : _left; }
    SceneObject& AnchorOf(const DialogPhraseScheme& phrase) override { return *SideOf(phrase).Anchor; }

    Task<> NextPhrase() override {
        DialogBubble& bubble = *SideOf(Phrase()).Bubble;
        DialogCharacter& speaker = ViewOf(Phrase().Characters);
        if (!HasSpeakerChanged()) {
            if (HasEmotionChanged()) speaker.PlayAnimation(Phrase().Emotion);
            bubble.SetUp(Phrase(), !IsLastPhrase());

            // He stays where he stands, but his words may have changed sides.
            if (bubble.IsShown()) co_return;
            // The previous phrase exists here, since without one `HasSpeakerChanged` is true and
            // this branch isn't reached.
            co_await SideOf(*PreviousPhrase()).Bubble->OutAnimation();
            co_return co_await bubble.InAnimation();
        }

        // Stays null in a dialog that isn't for two, so there the speaker before always leaves the
        // screen.
        const DialogPhraseScheme* listener = _currentDialog->TwoCharacters ? FindListener() : nullptr;
        if (const DialogPhraseScheme* before = PreviousPhrase()) {
            co_await SideOf(*before).Bubble->OutAnimation();
            // The speaker before stays only if he is the one to listen now. With the speakers A,
            // B, A, the figure A stays during B's phrase. With A, B, C the listener at B is
            // already C, so A leaves.
            if (!listener || listener->Characters != before->Characters)
                co_await ViewOf(before->Characters).OutAnimation();
        }
        if (_currentDialog->TwoCharacters) TurnTo(SideOf(Phrase()), listener);

        bubble.SetUp(Phrase(), !IsLastPhrase());
        speaker.PlayAnimation(Phrase().Emotion);
        // In a dialog for two he may already stand there as the listener. Then `TurnTo` has
        // started to brighten him and only the bubble has to come in.
        co_await WhenAll(speaker.Object().IsActive() ? Task<>() : speaker.InAnimation(), bubble.InAnimation());
    }

    /// A phrase of the next other speaker, or else of the one before.
    const DialogPhraseScheme* FindListener() const {
        // The search starts at the present phrase, which never matches since it has the same
        // speaker, and takes the nearest later one that differs.
        for (const DialogPhraseScheme& later : _currentDialog->Phrases | std::views::drop(_index))
            if (later.Characters != Phrase().Characters) return &later;
        // Nobody else speaks any more. It is called only when the speaker has changed, so the
        // phrase before, if there is one, belongs to another.
        return PreviousPhrase();
    }

    void TurnTo(DialogSide& speaking, const DialogPhraseScheme* listener) {
        // A fade of the last turn may still be running on the same side, and two tweens would pull
        // its scale and tint in different directions.
        StopFades();
        speaking.Content->Object().MoveToFront();
        _fadeIn = Fade(speaking, 1, SpeakerTint);
        if (!listener) return;

        DialogCharacter& view = ViewOf(listener->Characters);
        // Started but not awaited, so that the speaker needn't wait until the listener has walked
        // in. He comes in grey at once.
        if (!view.Object().IsActive()) OpeningTasks().Start(view.InAnimation(ListenerTint));
        view.PlayAnimation("Normal");
        _fadeOut = Fade(&speaking == &_left ? _right : _left, ListenerScale, ListenerTint);
    }

    static Tween Fade(DialogSide& side, float scale, Color tint) {
        // The tint that each figure has now, read once, is where its fade starts, so a fade cut
        // short goes on from there without a jump. Hidden figures are included.
        std::vector<std::pair<Ref<Skeleton>, Color>> starts;
        for (Skeleton* figure : side.Scaler->FindAllInChildren<Skeleton>(Search::InactiveToo))
            starts.emplace_back(figure, figure->Tint());
        const auto tintAll = [starts, tint](float share) {
            // `OutBack` runs past 1 before it settles, which suits the scale but not a colour.
            // From 1 to 0.65, a share of 1.1 would give 0.615; the clamp holds it at 0.65. A
            // figure may be gone before the fade ends, hence the check.
            for (const auto& [figure, start] : starts)
                if (figure) figure->SetTint(Lerp(start, tint, std::clamp(share, 0.f, 1.f)));
        };
        return Tween::Sequence()
            .Then(ScaleTo(*side.Scaler, {scale, scale}, FadeSeconds).Eased(Ease::OutBack))
            .With(Tween::Over(side.Scaler, FadeSeconds, tintAll).Eased(Ease::OutBack))
            .Play();
    }

    void StopFades() {
        _fadeIn.Kill();
        _fadeOut.Kill();
    }

    Task<> CloseDialog() override {
        StopFades();
        return WhenAll(HideIfShown(*_left.Bubble), HideIfShown(*_right.Bubble), HideCharacters());
    }

    DialogSide _left;
    DialogSide _right;
    Ref<Button> _skipButton;

    bool _isSizeSet = false;
    Tween _fadeIn;
    Tween _fadeOut;

    RECORD_FRIEND(DialogWindowController);
};
RECORD_DERIVED(DialogWindowController, BaseDialogWindowController, _left, _right, _skipButton)
COMPONENT(DialogWindowController)

/// A dialog beside the card of an item, which the last phrase may hand over with the rest of a reward.
class ItemDemonstrateDialogWindowController : public BaseDialogWindowController {
    ItemDemonstrateDialogWindowParams& Own() { return ParamsAs<ItemDemonstrateDialogWindowParams>(); }

    void Initialize() override {
        // The button does what a tap does. It shows after the last phrase, where `OnClick` finds
        // no phrase left and begins the close, and the close pays.
        _rewardButton->SetOnlyListener([this] { OnClick(); });
    }

    void PrepareStage() override {
        // Thrown before `front()` is called on an empty list, and it makes the opening fail.
        if (Own().Items.empty()) throw std::runtime_error("There is no item to show");
        const auto& [id, count] = Own().Items.front();
        const bool isHard = id == CurrencyName::Hard;
        const ItemDescriptions descriptions;
        // The hard currency has a sprite of its own. Other ids take their icon from "items" if an
        // item of that id is found, else from "units".
        _rewardIcon->SetSprite(isHard ? _hardIcon
                                      : descriptions.IconOf(id, descriptions.FindItem(id) ? "items" : "units"));
        // A single item shows no number, while the hard currency shows its count even when it is
        // 1.
        _rewardCount->SetText(isHard || count > 1 ? ConvertToCashForm(count) : "");

        _leftBubble->SetActive(false);
        OfferReward(false);
    }

    SceneObject& AnchorOf(const DialogPhraseScheme&) override { return *_leftCharacterAnchor; }

    Task<> NextPhrase() override {
        _leftBubble->SetUp(Phrase(), !IsLastPhrase());
        // The first bubble comes in beside the speaker's own entry instead of before it, so it
        // isn't awaited. Later phrases keep the bubble on the screen and only change its text.
        if (!PreviousPhrase())
            OpeningTasks().Start(_leftBubble->InAnimation());
        else if (HasSpeakerChanged())
            co_await ViewOf(PreviousPhrase()->Characters).OutAnimation();

        DialogCharacter& speaker = ViewOf(Phrase().Characters);
        if (HasSpeakerChanged() || HasEmotionChanged()) speaker.PlayAnimation(Phrase().Emotion);
        if (HasSpeakerChanged()) co_await speaker.InAnimation();
        // Comes after the animations, so the button can't be pressed while the speaker is still
        // walking in. The timer of the base class runs on, so the dialog ends and pays even if
        // nobody presses it.
        OfferReward(IsLastPhrase() && Own().Pay);
    }

    // Exactly one of the two takes taps: the whole-window trigger during the talk, or the reward
    // button at its end.
    void OfferReward(bool isOffered) {
        _clickTrigger->Object().SetActive(!isOffered);
        _rewardButton->Object().SetActive(isOffered);
    }

    Task<> CloseDialog() override {
        // The exchange takes `Pay` out of the parameters, so the reward is paid once at most. It
        // happens before the animations, while the point it flies from is still in place, and also
        // if the last phrase failed to show.
        if (const auto pay = std::exchange(Own().Pay, nullptr)) pay(_rewardPoint->WorldPosition());
        return WhenAll(HideIfShown(*_leftBubble), HideCharacters());
    }

    Ref<DialogBubble> _leftBubble;
    Ref<SceneObject> _leftCharacterAnchor;
    Ref<Button> _rewardButton;
    Ref<Image> _rewardIcon;
    Ref<Label> _rewardCount;
    Ref<SceneObject> _rewardPoint;
    SpriteRef _hardIcon;

    RECORD_FRIEND(ItemDemonstrateDialogWindowController);
};
RECORD_DERIVED(ItemDemonstrateDialogWindowController, BaseDialogWindowController, _leftBubble, _leftCharacterAnchor,
               _rewardButton, _rewardIcon, _rewardCount, _rewardPoint, _hardIcon)
COMPONENT(ItemDemonstrateDialogWindowController)

}  // namespace Ombrel::Tuppet
