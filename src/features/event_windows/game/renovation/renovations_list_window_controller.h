// The list of all renovations, past and to come.
#pragma once

#include "features/event_windows/game/renovation/renovations_list_item.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {
class AppearExtension;
}

namespace Ombrel::Tuppet {

class RenovationsListWindowController : public BaseWindowController {
private:
    using Card = RenovationsListItem::Params;

    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;

    std::vector<Card> MakeCards();
    /// The one that the player can go on with, or else the last that was played; none for a new player.
    std::optional<int> FindCardToShow(const std::vector<Card>& cards) const;
    void Snap();

    Ref<CustomizableScroll> scroll;
    Ref<AppearExtension> appearItemsExtension;
    Inject<ILevelAvailable> _player;
    Inject<RenovationPublicModel> _events;
    Inject<RenovationEventsModel> _records;
    Inject<RenovationEventObserver> _observer;

    RECORD_FRIEND(RenovationsListWindowController);
};
RECORD_DERIVED(RenovationsListWindowController, BaseWindowController, scroll, appearItemsExtension)

}  // namespace Ombrel::Tuppet
