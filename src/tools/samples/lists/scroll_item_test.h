/*
 * Declares a component that fills a row, and a card that answers the row's extensions. The card's
 * motions come down to three: `Appear`, `Unfold` for both directions of expanding, and `Vanish`
 * for both ways of leaving.
 */
#pragma once

#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "ui/components/engine/scrolling/appear_extension.h"
#include "ui/components/engine/scrolling/expand_items_extension.h"
#include "ui/components/engine/scrolling/hide_items_extension.h"

namespace Ombrel::Tuppet {

/// Fills the row of Windows/Samples/Cards with empty entries.
class ScrollTest : public Component {
protected:
    void OnStart() override;
};

/// A card that can do all that a row's extensions ask for.
class ScrollItemTest : public Item, public IAppearableItem, public IExpandableItem, public IHideableItem {
public:
    void UpdateComponents() override;

    void Appear() override;
    void Disappear() override { Vanish(0.2f); }
    void Expand() override { Unfold(true); }
    void Collapse() override { Unfold(false); }
    // Takes twice as long as `Disappear`, with the same motion.
    void Hide() override { Vanish(0.4f); }

private:
    void Unfold(bool isExpanded);
    void Vanish(float seconds);

    Ref<Label> _label;
    Ref<OpacityGroup> _body;
    Ref<SceneObject> _character;
    Ref<SceneObject> _characterBack;
    Ref<OpacityGroup> _info;
    Ref<OpacityGroup> _missions;

    // Stays true once set, even after `Vanish`, so the next `UpdateComponents` shows the card in
    // full.
    bool _hasAppeared = false;
    Tween _presence;
    // Apart from `_presence`, so that killing one doesn't stop the other.
    Tween _unfolding;

    RECORD_FRIEND(ScrollItemTest);
};
RECORD(ScrollItemTest, _label, _body, _character, _characterBack, _info, _missions)

}  // namespace Ombrel::Tuppet
