/*
 * Fills a row with fifty empty entries, and animates the cards that show them. Appearing and
 * vanishing share one tween and unfolding has another, so a new motion replaces its opposite while
 * the two kinds can overlap.
 */
#include "tools/samples/lists/scroll_item_test.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(ScrollTest)
COMPONENT(ScrollItemTest)

void ScrollTest::OnStart() { Object().Get<CustomizableScroll>()->SetData(std::vector<std::monostate>(50)); }

void ScrollItemTest::UpdateComponents() {
    _label->SetText(Format("#{0}", GetItemData()->Index));
    _presence.Kill();
    // Until `Appear` has run once, a filled card stays invisible.
    _body->SetAlpha(_hasAppeared ? 1 : 0);
    _body->Object().SetLocalScale({1, 1});
    Unfold(GetItemData()->IsExpanded);
    // Finishes the tween that `Unfold` has just started, so a refilled card takes its shape at
    // once.
    _unfolding.Complete();
}

void ScrollItemTest::Appear() {
    _hasAppeared = true;
    _body->Object().SetLocalScale({});
    _presence.Kill();
    _presence = Tween::Sequence()
                    .Then(FadeTo(*_body, 1, 0.2f).Eased(Ease::OutCubic))
                    .With(ScaleTo(_body->Object(), {1, 1}, 0.2f).Eased(Ease::OutBack))
                    .Play();
}

void ScrollItemTest::Unfold(bool isExpanded) {
    const float backScale = isExpanded ? 1.06f : 1;
    // Follows the target state, not the fade, so only one of the two sides takes pointers from the
    // start.
    _info->SetTakesPointers(isExpanded);
    _missions->SetTakesPointers(!isExpanded);
    _unfolding.Kill();
    // The info waits 0.1 and fades for 0.3, and so ends together with the 0.4 move.
    _unfolding = Tween::Sequence()
                     .Then(MoveYTo(*_character, isExpanded ? -30 : 50, 0.4f))
                     .With(ScaleTo(*_characterBack, {backScale, backScale}, 0.4f))
                     .With(FadeTo(*_missions, isExpanded ? 0 : 1, 0.2f))
                     .With(FadeTo(*_info, isExpanded ? 1 : 0, 0.3f).After(0.1f))
                     .Play();
}

void ScrollItemTest::Vanish(float seconds) {
    _presence.Kill();
    _presence = Tween::Sequence().Then(FadeTo(*_body, 0, seconds)).With(ScaleTo(_body->Object(), {}, seconds)).Play();
}

}  // namespace Ombrel::Tuppet
