// The bubbles that show a name, a number or a fixed picture. Their templates size them to what they show.
#pragma once

#include "kit/canvas/image.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {

/// The name of a house, and the citizens that it brings.
class HouseCloudUnitComponent : public BaseCloudUnitComponent {
public:
    /// `title` is translated already. Without citizens only the name and the marker show.
    void SetData(std::string_view title, int citizens, bool isFull, SpriteRef icon);

private:
    Ref<Label> _name;
    Ref<Label> _count;
    Ref<Image> _icon;
    Ref<SceneObject> _fullMarker;
    /// A template may lack these two.
    Ref<SceneObject> _rightGroup;
    Ref<SceneObject> _spacer;

    RECORD_FRIEND(HouseCloudUnitComponent);
};
RECORD_DERIVED(HouseCloudUnitComponent, BaseCloudUnitComponent, _name, _count, _icon, _fullMarker, _rightGroup, _spacer)

class DecorCloudUnitComponent : public BaseCloudUnitComponent {
public:
    /// `title` is translated already.
    void SetData(std::string_view title) { _name->SetText(title); }

private:
    Ref<Label> _name;

    RECORD_FRIEND(DecorCloudUnitComponent);
};
RECORD_DERIVED(DecorCloudUnitComponent, BaseCloudUnitComponent, _name)

class GiftFromFriendUnitCloudComponent : public BaseCloudUnitComponent {
public:
    void UpdateGiftsCount(int count) { _giftsLeftText->SetText(std::to_string(count)); }

private:
    Ref<Label> _giftsLeftText;

    RECORD_FRIEND(GiftFromFriendUnitCloudComponent);
};
RECORD_DERIVED(GiftFromFriendUnitCloudComponent, BaseCloudUnitComponent, _giftsLeftText)

/// Closes by itself at the next tap or drag on the map.
class BaseFleetingCloudComponent : public BaseCloudUnitComponent {
protected:
    void OnShown() override;
};

class TextCloudUnitComponent : public BaseFleetingCloudComponent {
public:
    void SetText(std::string_view text) { _text->SetText(text); }

private:
    Ref<Label> _text;

    RECORD_FRIEND(TextCloudUnitComponent);
};
RECORD_DERIVED(TextCloudUnitComponent, BaseCloudUnitComponent, _text)

class TitleCloudUnitComponent : public BaseFleetingCloudComponent {
public:
    void SetData(std::string_view titleKey) { _title->Localize(titleKey); }

private:
    Ref<BindLocale> _title;

    RECORD_FRIEND(TitleCloudUnitComponent);
};
RECORD_DERIVED(TitleCloudUnitComponent, BaseCloudUnitComponent, _title)

/// Has one template for a place that can be explored, and one for a place that is still out of reach.
class BasePointOfInterestingCloudComponent : public BaseCloudUnitComponent {};
RECORD_DERIVED(BasePointOfInterestingCloudComponent, BaseCloudUnitComponent)

}  // namespace Ombrel::Engine
