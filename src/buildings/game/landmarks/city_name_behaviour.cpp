/*
 * Puts a name on the town's sign: that of the location's owner, or the player's own where the
 * location has none. A changed player name or design starts WriteNameAsync, which waits for the
 * view, writes the text and then places it; a flip of the unit only places it again. SignText
 * looks the label up anew for each use, because the view that holds it can be replaced at any
 * change of design.
 */
#include "buildings/game/landmarks/city_name_behaviour.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "core/game/halvyn_game_events.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/label.h"
#include "kit/canvas/text/rich_text.h"
#include "state/engine/player/base_player_model.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

/// A friend's name comes from the server, and need not keep to the limit of the window.
constexpr std::size_t MostLetters = 20;

}  // namespace

UNIT_BEHAVIOUR(CityNameBehaviour, "CityName", Both)
COMPONENT(CitySignageCorrectViewComponent)

void CityNameBehaviour::Setup() {
    Keep(Unit().OnFlipped.On([this] { OnCorrectedSignPosition(); }));
    On<PrivateModelChangedSignal>([this](const auto& change) {
        if (change.ModelName == "player" && change.Key == "PlayerName") UpdateTextName();
    });
    // Each design is a view of its own, which comes without the name.
    On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::ViewChangeDesign) UpdateTextName();
    });
}

std::string CityNameBehaviour::GetCityName() const { return _player->PlayerName(); }

void CityNameBehaviour::SetCityName(std::string name) {
    // The name is stored before the event goes out, so a listener that asks GetCityName in reply
    // gets the new one.
    _player->SetPlayerName(std::move(name));
    _signals->Fire(GameEventSignal(HalvynGameEvents::cityname_changed));
    UpdateTextName();
}

// ---- The text

Label* CityNameBehaviour::SignText() const {
    const auto* view = Unit().GetBehaviourByInterface<ViewUnitBehaviour>();
    return view && view->CurrentView() ? view->CurrentView()->FindInChildren<Label>(Search::InactiveToo) : nullptr;
}

Task<> CityNameBehaviour::WriteNameAsync() {
    const Ref view = Unit().GetBehaviourByInterface<ViewUnitBehaviour>();
    // A view that disappears ends the wait as well, which would otherwise have nothing left to
    // wait for.
    if (view && !view->Inited()) co_await Until([&] { return !view || view->Inited(); });

    const std::string& owner = _locations->LocationOwnerName();
    // Cut by letters and not by bytes, so that no UTF-8 sequence is split: a name of 25 letters
    // keeps its first 20, in any script. Escaping comes after the cut, which could otherwise break
    // an escape in two.
    const std::u32string letters = DecodeUtf8(owner.empty() ? _player->PlayerName() : owner);
    if (Label* text = SignText()) text->SetText(EscapeRichText(EncodeUtf8(letters.substr(0, MostLetters))));
    OnCorrectedSignPosition();
}

void CityNameBehaviour::OnCorrectedSignPosition() {
    const Label* text = SignText();
    // A sign whose text lacks the component is symmetrical, and its text stays where the design
    // put it.
    if (auto* correction = text ? text->Object().Get<CitySignageCorrectViewComponent>() : nullptr)
        correction->OnParrentFlipped(Unit().GetIsFlipedState());
}

void CitySignageCorrectViewComponent::OnParrentFlipped(bool isMirrored) {
    Object().SetLocalPosition(isMirrored ? _rotateDownOffset : _rotateLeftOffset);
}

// ---- The tutorial

void CityNameBehaviour::SetTutorial(bool isShown) {
    if (std::exchange(_isTutorial, isShown) == isShown) return;
    if (isShown)
        Tasks().Start(ShowTutorialCloudAsync());
    else if (_tutorialCloud)
        _tutorialCloud->Disable();
}

Task<> CityNameBehaviour::ShowTutorialCloudAsync() {
    _tutorialCloud = co_await GetCloudAsync("TutorialCloud", [this] { OnClick(); });
    // The tutorial may have ended while the cloud was being fetched, so the flag is read again.
    if (_tutorialCloud && _isTutorial) _tutorialCloud->Enable();
}

}  // namespace Ombrel::Tuppet
