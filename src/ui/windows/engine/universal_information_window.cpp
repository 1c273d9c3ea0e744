/*
 * Fills the window from its parameters before each opening, and on a press of the button starts
 * the follow-up as a routine of the game manager, apart from the window, which closes at once.
 */
#include "ui/windows/engine/universal_information_window.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/game_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {
namespace {

// It has copies of its own, because the window may be opened anew, or be destroyed, while it waits.
Task<> FollowUp(SignalBus& signals, std::function<void()> action, std::optional<OpenWindowSignal> next) {
    co_await Delay(0.5);
    if (action) action();
    if (next) signals.Fire(*next);
}

}  // namespace

COMPONENT(UniversalInformationWindow)

UniversalInformationWindowParams::UniversalInformationWindowParams() {
    WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
}

void UniversalInformationWindow::BeforeOpenHook() {
    const Params& params = CustomParams();
    _descryption->Localize(params.Description);
    _title->Localize(params.Title);
    _icon->SetSprite(_atlases->GetSprite(params.SpriteName, params.IconAtlasType));
    _bgIcon->SetActive(params.BgSpriteShow);

    ContentParams button{.OnCommmunication = [this] { OnClick(); }};
    // "250" is shown in cash form. A text that is no number is shown as it stands, and counts as 0
    // for the price watch and the button.
    const auto price = ParseInt(params.BttnPrice);
    if (!params.BttnPrice.empty())
        button.Texts.push_back({"price", price ? ConvertToCashForm(*price) : params.BttnPrice, ContentTextType::Main});
    if (!params.BttnInfo.empty()) button.Texts.push_back({"info", params.BttnInfo, ContentTextType::Secondary});
    // A name made of spaces alone counts as no icon, just as an empty one does.
    if (params.BttnIcon.find_first_not_of(' ') != std::string::npos)
        button.Sprite = _atlases->GetSprite(params.BttnIcon, params.ButtonAtlasType);
    _contentView->InitView(std::move(button));
    _priceWatch->Watch(params.BttnIcon, price.value_or(0));
    _contentView->Object().Get<Button>()->SetPrice({params.SpriteName + params.BttnIcon, price.value_or(0)});
}

void UniversalInformationWindow::OnClick() {
    Params& params = CustomParams();
    // The exchange empties both fields, so a second press before the window has gone can't run the
    // action or ask for the next window again.
    _gameManager->StartRoutine(FollowUp(*_signals, std::exchange(params.Action, {}), std::exchange(params.Signal, {})));
    FireClose();
}

}  // namespace Ombrel::Engine
