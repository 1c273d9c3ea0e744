// Small parts of windows, and what the game's own parts derive from.
#pragma once

#include "balance/engine/events/event_news_item_param.h"
#include "balance/engine/events/events_public_model.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// A button with the preview of a skin.
class SkinItem : public Component {
public:
    /// With the button's index.
    Event<int> OnClickButton;

    void Initialize(int buttonIndex, SpriteRef preview);

protected:
    void OnCreate() override;

private:
    Ref<Button> _button;
    Ref<Image> _image;
    int _buttonIndex = 0;

    RECORD_FRIEND(SkinItem);
};
RECORD(SkinItem, _button, _image)

/// A line of the dialog that sells missing items.
class BaseBuyItemDialogElement : public Component {
public:
    struct Params {
        std::string ItemId;
        /// Only real goods are made somewhere, so only they can be searched for.
        bool IsRealType = false;
        SpriteRef MainIcon;
        int StockCount = 0;
        int RequireCount = 0;
        /// The currency and the price of what is missing.
        std::string Currency;
        int ButtonCounterCount = 0;
        std::function<void(const std::string& itemId, int count)> OnBuyButtonClick;
        std::function<void(const std::string& itemId, Vec2 position)> OnMaterialHint;
    };
};

/// A chest on the bar of the daily bonus.
class BaseDailyChestItemToBarElement : public Component {
public:
    void EnableVisibleCheckMark(bool enable) { _checkMark->SetActive(enable); }

private:
    Ref<SceneObject> _checkMark;

    RECORD_FRIEND(BaseDailyChestItemToBarElement);
};
RECORD(BaseDailyChestItemToBarElement, _checkMark)

/// An entry in the calendar of events.
class BaseEventNewsItem : public Component {
public:
    /// What the balance says of the event, and where it stands.
    struct Param : EventNewsItemParam {
        EventActiveStatus StatusState{};
        /// The event's number in the calendar, and its definition.
        std::pair<int, EventPublicScheme> PairEventCalendarPublicScheme;
        std::function<void()> OnClickGoButton;
    };
};

}  // namespace Ombrel::Engine
