// The places on the store's shelves.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

/// One slot, in either window of the store.
struct ShoppingCellParams {
    /// In the order of a cell's sections.
    enum class Kind { Sell, Sold, NewSlot, Ads, Ticket };

    Kind View = Kind::Sell;
    /// Empty for the slot that is for sale.
    ItemPair Offer;
    /// For a ticket, the count is how many the player has.
    AskedPrice Price;
    /// It draws the eye in a tutorial.
    bool HasEffect = false;
    /// The goods are paid by what it calls. May be empty.
    Deed OnBoxPress;
};

/// Shows goods above one of five sections. All of it is one button, but a free place, which only its price sells.
/// Whoever holds the goods learns what they are.
class ShoppingCenterCell : public Component, public IUITutorialTarget {
public:
    void SetView(ShoppingCellParams view);
    /// The new view pops up.
    void ShowView(ShoppingCellParams view);
    /// The old view shrinks away first. A view that is set meanwhile takes the place of this one.
    void UpdateView(ShoppingCellParams view);
    /// Drops in from above, and bounces.
    void PlayAnimation(float delay);

    /// "Offer" while it sells goods. Which slot has the video is drawn, so a script can't name a cell by its place.
    std::string Key() const override { return _sellsGoods ? "Offer" : Object().Name(); }
    Action OnClick() override { return ClickOn(_button); }

    // On the screen.
    Vec2 IconPosition() const { return _icon->Object().WorldPosition(); }
    Vec2 HintPosition() const { return hintPosition->WorldPosition(); }

private:
    void OnCreate() override;
    void OnDisable() override { Rest(); }
    void Rest();
    Tween Step(Vec2 scale, Ease ease) const;

    Ref<OmbrelLongPressButton> _button;
    /// What pops and drops.
    Ref<SceneObject> _container;
    /// By `Kind`.
    std::vector<Ref<SceneObject>> _sections;
    Ref<Image> _icon;
    Ref<Label> _countText, _ticketText;
    Ref<BaseViewContentButton> _offerPrice, _slotPrice;
    Ref<SceneObject> hintPosition, _vfx;
    /// Ten times the seconds of one step of a pop.
    float animationSpeed = 0.8f;
    /// A sold slot keeps its goods' icon, faded.
    bool _showsSoldIcon = false;
    float _verticalAnimationOffset = 0;
    /// The height of a dropping cell over the time of its fall, from 0 to 1.
    Curve _scaleCurve;

    std::function<void()> _onPress;
    std::string _goods;
    bool _sellsGoods = false;
    Tween _hideTween, _showTween;
    ItemDescriptions _descriptions;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(ShoppingCenterCell);
};
RECORD(ShoppingCenterCell, _button, _container, _sections, _icon, _countText, _ticketText, _offerPrice, _slotPrice,
       hintPosition, _vfx, animationSpeed, _showsSoldIcon, _verticalAnimationOffset, _scaleCurve)

}  // namespace Ombrel::Tuppet
