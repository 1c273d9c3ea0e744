/*
 * Lets the player switch boosters on and off, and shows which ones run. A card's switch leads to
 * OnRequest, which checks the limit and the price and opens the question window; its answer comes
 * back through Confirm, which changes the booster and fires the signal that makes this window
 * Refresh. Refresh rebuilds the whole look from the manager, so no other method has to repair
 * single cards or slots. Callbacks that leave the window hold a Ref to it and check it, since the
 * window may be gone when they are called.
 */
#include "features/economy/game/boosters/boosters_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/features/boosters_public_model.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/text/translations.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

COMPONENT(BoostersWindowController)
COMPONENT(BoosterActivateWindowController)

void BoostersWindowController::Initialize() {
    // At least one slot has to be in the window from the start, because Refresh copies the first
    // one to make more.
    _slots = Object().FindAllInChildren<ActivatedBoosterCard>();
    for (const BoosterCard& card : _boosters->GetBoosterCards(IBoosterManager::CommonKind)) {
        SceneObject& view = *_templates->Instantiate(_cardTemplate, *_cardContainer);
        // The name goes to the second card, as the new one isn't in the list yet.
        view.SetName(_cards.size() == 1 ? "BoosterCardForTutorial" : card.Id);
        _cards.emplace_back(view.Get<BoosterCardItemView>());
        _cards.back()->Setup(card, [this, card](bool isToActivate) { OnRequest(card, isToActivate); });
    }
}

void BoostersWindowController::BeforeOpenHook() {
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { Refresh(); }));
    KeepWhileOpen(_signals->On<ActiveBoosterChangeStatusSignal>([this] { Refresh(); }));
    Refresh();
}

void BoostersWindowController::AfterCloseHook() {
    // Stops the countdowns, which would otherwise call Refresh on a closed window.
    for (ActivatedBoosterCard* slot : _slots) slot->Empty();
    _warningTasks.Clear();
    _warning->Object().SetActive(false);
}

void BoostersWindowController::Refresh() {
    // The pointers lead to the cards inside the views, which stay in place because _cards doesn't
    // change during a refresh.
    std::vector<std::pair<BoosterRun, const BoosterCard*>> running;
    for (const Ref<BoosterCardItemView>& view : _cards) {
        const std::optional<BoosterRun> run = _boosters->GetRun(view->Card().Id);
        view->ShowState(run.has_value());
        if (run) running.emplace_back(*run, &view->Card());
    }
    // The booster that started first takes the first slot; those with the same start keep the
    // order of the cards.
    std::ranges::stable_sort(running, {}, [](const auto& entry) { return entry.first.Start; });

    _activatedCount = static_cast<int>(running.size());
    // Those that are won come on top of the player's own.
    const int most = std::max(_activatedCount, _config->MaxActivatedBoosterCount());
    _headerText->SetTextKey("activated", {std::to_string(_activatedCount), std::to_string(most)});
    // With a limit of 2 and 3 running there are three slots. Slots are never removed: once the
    // third booster ends, the loop below hides its slot.
    while (std::ssize(_slots) < most) {
        const SceneObject& slot = _slots.front()->Object();
        _slots.push_back(CopyOf(slot, *slot.Parent()).Get<ActivatedBoosterCard>());
    }
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        _slots[i]->Object().SetActive(static_cast<int>(i) < most);
        // A booster that runs out calls Refresh, which frees its slot and moves the others up.
        if (i < running.size())
            _slots[i]->Activate(*running[i].second, running[i].first, [this] { Refresh(); });
        else
            _slots[i]->Empty();
    }
    // The zeros stand for what is required, as nothing is being bought here; the row looks up the
    // stock itself.
    _ingots->Show({{"iron", 0}, {"silver", 0}, {"gold", 0}});
}

void BoostersWindowController::OnRequest(const BoosterCard& card, bool isToActivate) {
    if (isToActivate) {
        // Compared with the player's own limit and not with the number of slots, so boosters that
        // were won also use up places.
        if (_activatedCount >= _config->MaxActivatedBoosterCount()) return Warn("exceeding_boosters");

        const auto activate = [self = Ref(this), id = card.Id] {
            if (self) self->Confirm(id, true);
        };
        // When the price can't be paid, the question window is not opened. The till has been given
        // the action, which goes to Confirm directly.
        if (!_till->CanPay(card.Price(), activate, {.ListsOnlyMissing = true})) return;
    }

    const auto params = std::make_shared<BoosterActivateWindowParams>();
    // This is the state that is asked for, not the one the booster is in.
    params->IsActivated = isToActivate;
    params->Card = card;
    params->ActivateBooster = [self = Ref(this), id = card.Id](bool isOn) {
        if (self) self->Confirm(id, isOn);
    };
    _signals->Fire(OpenWindowSignal{BoosterActivateWindowParams::WindowName, params});
}

void BoostersWindowController::Confirm(const std::string& boosterId, bool isToActivate) {
    if (!isToActivate)
        _boosters->DeactivateByUser(boosterId);
    else if (!_boosters->BuyAndActivate(boosterId))
        return Warn("booster_cannot_be_activated");

    // Reached only after the booster has really changed; a failed purchase returns above with a
    // warning.
    _signals->Fire(ActiveBoosterChangeStatusSignal{});
    _chemist->Play(isToActivate ? "Happy" : "Surprised", {.Loops = false});
    _chemist->Queue("Normal");
}

void BoostersWindowController::Warn(std::string_view key) {
    _warning->Init(key);
    _warning->SetActive(true);
    // Ends the wait of an earlier warning, which would otherwise hide this one before its second
    // is over.
    _warningTasks.Clear();
    _warningTasks.Start(HideWarningSoon());
}

Task<> BoostersWindowController::HideWarningSoon() {
    co_await Delay(1);
    if (_warning->Object().IsActive()) _warning->SetActive(false);
}

BoosterActivateWindowParams::BoosterActivateWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

void BoosterActivateWindowController::BeforeOpenHook() {
    const BoosterCard& card = CustomParams().Card;
    // Checked before anything is drawn, so a window opened without a real card fails here.
    if (!card.PublicData) throw std::logic_error("The window needs a booster's card");
    const bool isToActivate = CustomParams().IsActivated;

    const std::string action = _translations->Translate(isToActivate ? "activate_booster" : "deactivate_booster");
    _header->SetText(_translations->Translate("boosters:question", {action}));
    _title->SetTextKey(card.TitleKey);
    _description->SetTextKey(isToActivate ? card.DescriptionKey : "boosters:what_is_lost");
    _icon->SetSprite(_atlases->GetSprite(card.ItemId(), "items"));
    _price->Object().SetActive(isToActivate);
    _price->Show(card.Price());
    _chemist->Play(isToActivate ? "Tutorial" : "Sad");
    // The switch starts in the booster's present state, the opposite of the wanted one, so moving
    // it is the confirmation. Its new value is ignored for that reason. The callback is copied, so
    // it doesn't depend on the parameters after FireClose.
    _switch->Initialize(!isToActivate, [this, isToActivate, confirm = CustomParams().ActivateBooster](bool) {
        FireClose();
        if (confirm) confirm(isToActivate);
    });
}

}  // namespace Ombrel::Tuppet
