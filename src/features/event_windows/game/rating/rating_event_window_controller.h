#pragma once

#include "events/game/rating/rating_window_params.h"
#include "features/event_windows/game/rating/event_heading.h"
#include "features/event_windows/game/rating/place_table.h"
#include "hud/game/buttons/onboarding_button_component.h"
#include "ui/windows/engine/i_tutorial_animated_window.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
class RewardLedger;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The room of a competition: its players by their points, and what each place wins. It shows the room as it was when
/// the window was asked for, and how the places have changed since the player looked last.
class RatingEventWindowController : public TypedWindowController<RatingEventWindowParams>,
                                    public ITutorialAnimatedWindow {
public:
    /// State 0 scrolls to the first row, any other to the player's own.
    Task<> AnimateState(int state) override;

private:
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;
    std::vector<PlaceTable::Prize> Prizes();

    EventHeading _heading;
    Ref<PlaceTable> _table;
    Ref<OnboardingButtonComponent> _helpInfoOnboarding;  // optional

    Top _updatedData;
    /// At the last opening for the same event.
    std::optional<Top> _initialData;
    DateTime _shownEnd;
    std::optional<int> _lastPosition;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<RewardLedger> _ledger;
    Inject<AuthService> _auth;

    RECORD_FRIEND(RatingEventWindowController);
};
RECORD_DERIVED(RatingEventWindowController, BaseWindowController, _heading, _table, _helpInfoOnboarding)

}  // namespace Ombrel::Tuppet
