#include "events/engine/leaderboards/tops_manager.h"
#include "hud/game/buttons/base_rating_button_controller.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

/// Opens a leaderboard with fresh data.
class LeaderboardButtonController : public BaseRatingButtonController {
public:
    void OpenWindow() override {
        const auto params = std::make_shared<TopRatingWindowParams>();
        params->Title = _title;
        params->Description = _description;
        _tops->OpenTopWindow(_topId, params);
    }

private:
    std::string _topId;
    std::string _title;
    std::string _description;
    Inject<TopsManager> _tops;

    RECORD_FRIEND(LeaderboardButtonController);
};
RECORD_DERIVED(LeaderboardButtonController, BaseRatingButtonController, _topId, _title, _description)
COMPONENT(LeaderboardButtonController)

}  // namespace Ombrel::Tuppet
