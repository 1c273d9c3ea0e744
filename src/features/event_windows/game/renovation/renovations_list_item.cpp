/*
 * Fills one card of the renovation list from the Params given to it and brings it on and off the
 * screen. UpdateComponents settles the mode first, and everything after it follows from that mode:
 * a card for what is to come shows just a title and a message, while the others load a character
 * and go through ShowFacts. OnUpdate shrinks the card by its distance from the middle of the row.
 * Appear and Disappear share one tween, so each ends the motion of the other before it starts its
 * own.
 */
#include "features/event_windows/game/renovation/renovations_list_item.h"

#include "balance/game/events/renovation_public_model.h"
#include "kit/base/numbers.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Tuppet {

// OnCreate makes _person, so it has to run before UpdateComponents or ClearItemData, which both
// use it without a check.
COMPONENT(RenovationsListItem)

void RenovationsListItem::OnCreate() { _person.emplace(*_characters, *characterPivot); }

void RenovationsListItem::UpdateComponents() {
    const Params& card = UserData<Params>();
    const Mode mode = FindMode(card);
    const bool isComing = mode == Mode::ComingSoon;
    for (const auto& part : comingSoonComponents) part->SetActive(isComing);
    for (const auto& part : availableComponents) part->SetActive(!isComing);
    backgroundButton->SetOnlyListener(card.OnBackgroundClick);
    _helpButton->SetOnboardingKey(card.PublicScheme->Onboarding);
    // Drops the work begun for the previous data, so that two characters are not loaded into one
    // card.
    _loading.Clear();
    if (isComing) {
        _comingTitle->Localize(card.ComingTitle);
        _comingMessage->Localize(Format("{0}:message", card.ComingTitle));
        // Leaves before ShowFacts, which reads stages, level and title; the scheme of a coming
        // card may have none of them.
        return _loading.Start(_person->ReleaseCharacter());
    }

    _loading.Start(_person->LoadPersonage(card.PublicScheme->Character, "", false));
    ShowFacts(card, mode);
    // Sets the scale at once, so that a refilled card does not keep the size of its former place
    // until the next update.
    OnUpdate();
}

auto RenovationsListItem::FindMode(const Params& card) const -> Mode {
    if (card.PublicScheme->IsComingSoon) return Mode::ComingSoon;
    // A run on record counts as reached even if the player's level is below the one asked for.
    const bool isReached = card.PrivateScheme || _player->Level() >= card.PublicScheme->Level;
    if (WaitsForAnother(card) || !isReached) return Mode::Locked;
    return card.IsFinished ? Mode::Completed : Mode::Uncompleted;
}

bool RenovationsListItem::WaitsForAnother(const Params& card) const {
    // Zero or less means that no other renovation is required.
    const int required = card.PublicScheme->RequiredEvent;
    if (required <= 0) return false;
    for (const auto& [id, record] : _records->Events())
        if (record->EventId == required) return !_records->IsCompleted({id, required});
    return false;
}

void RenovationsListItem::ShowFacts(const Params& card, Mode mode) {
    const bool isLocked = mode == Mode::Locked;
    const bool isUncompleted = mode == Mode::Uncompleted;
    // An open renovation is either begun, with a record to count steps from, or waiting for its
    // first run. Progress and the enter button need the record, so a waiting card gets a text
    // instead.
    const bool isBegun = isUncompleted && card.PrivateScheme;
    const bool isWaiting = isUncompleted && !isBegun;
    picture->SetSpriteKey(
        Format(isLocked ? "BigSprites/picture_renovation_{0}_old.png" : "BigSprites/picture_renovation_{0}.png",
               card.EventId),
        true);
    // The sprites repeat along the list: with three of them, the card at index 5 takes number 5 %
    // 3 = 2. At least one must be set, as the remainder by zero is undefined.
    _counter->SetSprite(_counters.at(card.Index % _counters.size()));
    lockIcon->SetActive(isLocked);
    _waitIcon->SetActive(isWaiting);
    lockedDescriptionText->Object().SetActive(isLocked || isWaiting);
    checkIcon->SetActive(mode == Mode::Completed);
    viewButton->Object().SetActive(mode == Mode::Completed);
    progressText->Object().SetActive(isBegun);
    _progressBar->Object().SetActive(isBegun);
    enterButton->Object().SetActive(isBegun);
    bookmark->SetSprite(isUncompleted ? bookmarkUncompleted : bookmarkUsual);
    numberText->SetText(std::to_string(card.Index + 1));
    titleText->Localize(card.PublicScheme->Title);
    if (isLocked) ShowCondition(card);
    if (isWaiting) lockedDescriptionText->Localize("renovationslist:notstarted");
    if (isBegun) ShowProgress(card);
    enterButton->SetOnlyListener(card.OnButtonClick);
    viewButton->SetOnlyListener(card.OnButtonClick);
}

void RenovationsListItem::ShowProgress(const Params& card) {
    // The last stage's Steps serves as the total for the whole event, so there must be a stage and
    // its number must not be zero. With 7 of 20 steps done the share is 0.35 and the text says 35;
    // a half goes to the even number, so 1 of 8 gives 12.5 and shows 12.
    const float share = static_cast<float>(card.PrivateScheme->CompletedSteps.size()) /
                        static_cast<float>(card.PublicScheme->Stages.back().Steps);
    progressText->Localize("renovationslist:progress", {std::to_string(RoundEven(share * 100))});
    _progressBar->SetShare(share);
}

void RenovationsListItem::ShowCondition(const Params& card) {
    // Its number is the one that the card before it shows.
    if (WaitsForAnother(card))
        lockedDescriptionText->Localize("renovationslist:conditionevent", {std::to_string(card.Index)});
    else
        lockedDescriptionText->Localize("renovationslist:conditionlevel", {std::to_string(card.PublicScheme->Level)});
}

void RenovationsListItem::ClearItemData() {
    _loading.Clear();
    _loading.Start(_person->ReleaseCharacter());
    // Unloading alone would keep the key, and the same key loads nothing at the next opening.
    picture->SetSpriteKey("", false);
    // The listeners hold callbacks made for the old entry, which must not fire from an emptied
    // card.
    for (const auto& button : {backgroundButton, enterButton, viewButton}) button->RemoveAllListeners();
    Item::ClearItemData();
}

void RenovationsListItem::Appear() {
    // A shrink still under way would set the alpha to 0 at its end and hide the card again.
    _appear.Kill();
    appearableContent->SetAlpha(1);
    SceneObject& view = appearableContent->Object();
    // Out of the scene nothing is animated, but the full scale is still restored, since an earlier
    // shrink may have left the card small.
    if (!Object().IsActiveInScene()) return view.SetLocalScale({1, 1});
    _appear = PopUpCard(view).Play();
}

void RenovationsListItem::Disappear() {
    _appear.Kill();
    if (!Object().IsActiveInScene()) return appearableContent->SetAlpha(0);
    // The card stays visible while it shrinks and turns transparent only at the end. The tween is
    // bound to the card because its callback uses the card's members.
    _appear = ShrinkCard(appearableContent->Object())
                  .OnComplete([this] { appearableContent->SetAlpha(0); })
                  .BoundTo(this)
                  .Play();
}

void RenovationsListItem::OnUpdate() {
    const ItemData* entry = GetItemData();
    auto* row = Object().FindInParents<CustomizableScroll>();
    if (!entry || !row) return;
    const float middle = row->XOf(*entry) + entry->Width / 2;
    const float distance = std::abs(middle - row->ViewportWidth() / 2);
    float falloff = animationParams.scaleFalloff;
    // With the default numbers a card in the middle has curve value 1, so the falloff is 0.3 * (1
    // - 1) = 0 and the scale 1. At a distance of 600 the curve gives 0 and the scale is 0.7, which
    // also holds for cards farther away, so there is no jump at the edge.
    if (distance <= animationParams.scaleWidth)
        falloff *= 1 - animationParams.scaleCurve.Evaluate(distance / animationParams.scaleWidth);
    scalableContent->SetLocalScale({1 - falloff, 1 - falloff});
}

}  // namespace Ombrel::Tuppet
