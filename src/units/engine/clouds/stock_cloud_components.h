// The bubbles that tell whether the warehouse holds what their unit asks for.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {

class IStockModel;
class SpriteAtlasManager;

/// Refreshes itself when it comes into sight, and at each change of the stock while it is there.
class BaseStockCloudComponent : public BaseCloudUnitComponent {
protected:
    void OnShown() override;
    bool IsInStock() const;

    ItemPairs _requiredItems;

private:
    virtual void Refresh() = 0;

    Inject<IStockModel> _stock;
};

/// Says that a piece of work is done, or that it still takes materials.
class CloudUnitDoneComponent : public BaseStockCloudComponent {
public:
    /// With nothing required it shows the plain tick, or else the one for new citizens.
    void Init(ItemPairs requiredItems, bool isDefaultTick, bool isCityUnit);
    bool IsCityUnit() const { return _isCityUnit; }

private:
    void Refresh() override;

    Inject<SpriteAtlasManager> _atlases;
    Ref<SceneObject> _doneTick;
    Ref<SceneObject> _citizenDoneTick;
    /// Shows the first of them.
    Ref<Image> _requiredIcon;
    Ref<SceneObject> _requiredTick;
    bool _isDefaultTick = true;
    bool _isCityUnit = false;

    RECORD_FRIEND(CloudUnitDoneComponent);
};
RECORD_DERIVED(CloudUnitDoneComponent, BaseCloudUnitComponent, _doneTick, _citizenDoneTick, _requiredIcon,
               _requiredTick)

enum class SkinType { NotSet, Default, Ad };
ENUM_NAMES(SkinType, NotSet, Default, Ad)

struct OrderCloudSkin {
    SkinType Type = SkinType::NotSet;
    Ref<SceneObject> Object;
};
RECORD(OrderCloudSkin, Type, Object)

/// The face of a citizen who wants goods, or offers an advert.
class CloudUnitOrderComponent : public BaseStockCloudComponent {
public:
    /// The character's id names its portrait in "ui_icons".
    void Init(ItemPairs requiredItems, std::string_view character);
    void InitAsAds(std::string_view character);

private:
    enum Status { Lacking, Ready, Advert };

    void OnCreate() override;
    void SetOrder(ItemPairs requiredItems, std::string_view character, bool isAds);
    void Refresh() override;

    Inject<SpriteAtlasManager> _atlases;
    Ref<Image> _portrait;
    Ref<Image> _status;
    /// In the order of `Status`.
    std::vector<SpriteRef> _statusPictures;
    std::vector<OrderCloudSkin> _skins;
    bool _isAds = false;

    RECORD_FRIEND(CloudUnitOrderComponent);
};
RECORD_DERIVED(CloudUnitOrderComponent, BaseCloudUnitComponent, _portrait, _status, _statusPictures, _skins)

}  // namespace Ombrel::Engine
