#pragma once

#include "kit/animation/timeline.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/highlights/focused_scroll_element_component.h"
#include "ui/components/engine/scrolling/item.h"
#include "ui/components/engine/switches/graphics_material_switcher.h"

namespace Ombrel::Engine {

struct ShopCardHighlightData {
    Ref<Image> Outline;
    /// The picture's own outline, and the card's.
    Color OutlineColorHighlight, OutlineDefaultColor;
    float FlashingInterval = 0.6f;
    float JumpPower = 30;
    float JumpDuration = 0.9f;
    float ScaleValue = 1.05f;
    float ScaleDuration = 0.2f;
};
RECORD(ShopCardHighlightData, Outline, OutlineColorHighlight, OutlineDefaultColor, FlashingInterval, JumpPower,
       JumpDuration, ScaleValue, ScaleDuration)

/// A card in a row of things to choose or buy. A tap on it or on its green button plays an animation, and the card's
/// action runs when that ends. A subclass calls `ProvideData` from `UpdateComponents`.
class BaseShopUnitScrollElements : public Item, public IScrollElementHighlighter {
public:
    struct BaseParams {
        SpriteRef Sprite;
        std::string UnitTitleKey;
        std::string ButtonTextKey;
        std::function<void()> OnClick;
        std::string UnitDescryptionKey;
    };

    /// Shows the picture, the title and the description; the rest is for subclasses.
    virtual void ProvideData(const BaseParams& params);

    void SetItemData(ItemData& data) override;
    void ClearItemData() override;

    void SetFocus(bool value, bool withBump, bool isStayAnchorPosition) override;
    void RemoveFocus() override;
    void HandleUnfocusedItem(float offset) override;

protected:
    virtual void OnPanelClick();
    virtual void OnStep();

    std::function<void()> _onClick;
    Ref<Button> _panelButton;
    Ref<Button> _greenButton;
    Ref<Image> _icon;
    Ref<Label> _titleText;

private:
    void OnCreate() final;
    SceneObject& Container() const { return _clickAnimation->Object(); }
    Task<> AnnounceNextFrame();
    void OnButtonClick();
    void FlashOutline();
    void Bump(bool isStayAnchorPosition);

    std::optional<ShopCardHighlightData> _highlightData;
    Ref<Label> _descriptionText;                      // may be missing
    Ref<GraphicsMaterialSwitcher> _materialSwitcher;  // without it, no outline flashes
    Ref<Timeline> _clickAnimation;                    // its object is what the highlight moves
    Ref<Timeline> _clickAnimation2;                   // without it, the green button acts at once

    bool _click = false;
    Tween _highlightTweens;
    Tween _notHiglightedTween;
    Tween _bump;
    TaskScope _announcing;

    RECORD_FRIEND(BaseShopUnitScrollElements);
};
RECORD_KEYS(BaseShopUnitScrollElements, (_highlightData, "highlightData"), _panelButton, _greenButton, _icon,
            _titleText, _descriptionText, _materialSwitcher, _clickAnimation, _clickAnimation2)

}  // namespace Ombrel::Engine
