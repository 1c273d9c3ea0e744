/*
 * Answers a tap on the rating button with a message window, by filling in its parameters and
 * sending them with an open request over the signal bus.
 */
#include "hud/game/buttons/base_rating_button_controller.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Tuppet {

/// The trail has no leaderboard to open, so its button tells what the player sees there.
class HalvynTrailRatingButtonController : public BaseRatingButtonController {
public:
    static constexpr auto ratingID = "halvyntrail";

    void OpenWindow() override {
        // Made anew for each opening and held by shared pointer, so the parameters can outlive
        // this call for whoever handles the signal.
        const auto params = std::make_shared<MessageWindowParams>();
        params->TitleKey = "text_1";
        params->MessageKey = "text_2";
        params->Picture = _atlases->Get("ui_icons/map");
        params->IsCloseButtonVisible = true;
        _signals->Fire(OpenWindowSignal{MessageWindowParams::WindowName, params});
    }

private:
    Inject<SignalBus> _signals;
    Inject<Atlases> _atlases;
};
RECORD_DERIVED(HalvynTrailRatingButtonController, BaseRatingButtonController)
COMPONENT(HalvynTrailRatingButtonController)

}  // namespace Ombrel::Tuppet
