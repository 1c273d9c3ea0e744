#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/cells/event_info_points_view.h"
#include "ui/components/engine/motion/box_animation_controller.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

/// Draws one box of a ship in the mode that it is told, and reports that it was tapped. Whoever holds it learns what it
/// brings.
class PortBoxController : public Component {
public:
    enum class Mode { Hidden, BuyNewSlot, Opened, Closed, Sold };

    /// Comes only at home, for a box that is open, or for the price of one that is for sale, but not while it changes.
    std::function<void()> OnClick;

    Mode GetMode() const { return _mode; }
    void SetMode(Mode mode, bool isAnimated);
    /// A visitor sees no prices.
    void SetAtHome(bool isAtHome) { _isAtHome = isAtHome; }
    void SetOffer(const std::string& itemId, const ItemPair& price);
    void SetNewSlotPrice(const ItemPair& price);
    /// Only a sold box shows them.
    void EnableEventIcon(const ItemPairs& points);

    // On the screen.
    Vec2 OfferPosition() const { return offerImage->Object().WorldPosition(); }
    Vec2 EventPosition() const { return _eventInfoViews.at(0)->Object().WorldPosition(); }

private:
    void OnCreate() override;
    void UpdateMode();
    void UpdateButton();

    Ref<BoxAnimationController> animationController;
    /// Switched off in place of being made unusable, which would grey the box.
    Ref<OmbrelLongPressButton> _button;
    /// Its three looks.
    Ref<SceneObject> _forSale, _opened, _closed;
    Ref<SceneObject> _checkImage;
    Ref<Image> offerImage;
    Ref<BaseViewContentButton> slotGreenButton, offerGreenButton;
    std::vector<Ref<EventInfoPointsView>> _eventInfoViews;

    Mode _mode = Mode::Hidden;
    bool _isAtHome = true;
    std::string _goods;
    ItemDescriptions _descriptions;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PortBoxController);
};
RECORD(PortBoxController, animationController, _button, _forSale, _opened, _closed, _checkImage, offerImage,
       slotGreenButton, offerGreenButton, _eventInfoViews)

}  // namespace Ombrel::Tuppet
