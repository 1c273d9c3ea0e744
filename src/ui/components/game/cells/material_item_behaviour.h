#pragma once

#include "ui/components/engine/cells/i_material_item_behaviour.h"
#include "ui/components/engine/switches/state_changers.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

/// The look of a cell's count for one item, or for all others when the id is "default".
struct CountPreset {
    std::string Id;
    std::string Preset;  ///< a material of the style sheet
    Kit::Color Color{1, 1, 1, 1};
};
RECORD(CountPreset, Id, Preset, Color)

/// The cell that shows one item or building with a number, all over the game's windows. A tap explains it, unless it is
/// money. Icon, count and check mark may each be missing.
class MaterialItemBehaviour : public Component, public IMaterialItemBehaviour, public IUITutorialTarget {
public:
    SceneObject& ViewObject() const override { return Object(); }
    const std::string& MaterialId() const override { return _materialId; }
    int MaterialCount() const override { return _materialCount; }
    bool UpdatePosition() const override { return true; }

    /// `type` is "items" or "units".
    void SetupMaterial(const std::string& id, std::string_view type);
    void SetupMaterial(const std::string& id) override { SetupMaterial(id, "items"); }
    virtual void SetupUnit(const std::string& id) { SetupMaterial(id, "units"); }
    /// Another picture, while the cell still stands for its item.
    void SetPicture(const std::string& name, std::string_view type);
    void InitSetupSelf() { SetupMaterial(_initSelfMaterialId); }

    /// "1 500"
    void SetupCount(int count) override;
    /// "x1 500"
    void SetupCountWithX(int count) { SetupCount(count, ""); }
    /// An empty text stands for the one with the "x".
    void SetupCount(int count, std::string_view text);
    /// "3/5", with the check mark when there is enough.
    void SetupCount(int need, int available);
    /// As above, and from then on it follows the stock.
    virtual void SetupCount(int need, int available, bool showCheckmark);
    virtual std::string CountsToString(int need, int available) const;
    void DoubleReward();

    /// A count that a booster has changed has another colour, and an arrow.
    void SetupTextColorAndMaterial(bool isDefaultState);
    void SetMaterialAlpha(float alpha);
    void SetColorTxtAlpha(float alpha);
    Vec2 MaterialIconWorldPosition() const;

    void SetCustomHintPrefabName(std::string hintCloudId) { _customHintPrefab = std::move(hintCloudId); }
    void SetCustomHintParent(SceneObject* parent) { _customHintParent = parent; }

protected:
    void OnStart() override;
    virtual void OnTap();
    virtual void SetCountTextPreset(std::string_view id);

    Ref<Label> countText;

private:
    void ShowCount(int count, std::string_view text);

    Ref<Image> materialIcon;
    Ref<SceneObject> checkmark;
    Ref<SceneObject> boosterArrow;
    bool enableUnitIconPosition = false;  // the icon then sits on one of these two
    Ref<SceneObject> itemIconPosition;
    Ref<SceneObject> unitIconPosition;
    std::vector<CountPreset> countPresets;
    Ref<Button> _clickCollider;
    Ref<SceneObject> _pointForHint;
    bool _isForciblyInitSetupSelf = false;
    std::string _initSelfMaterialId;
    ChangeFontTextColor<bool> _changeFontColor;

    std::string _materialId;
    int _materialCount = 0;
    std::optional<int> _countNeed;  // while the count is "have/need"
    bool _showCheckmark = true;
    bool _subscribed = false;
    std::string _customHintPrefab;
    Ref<SceneObject> _customHintParent;
    ItemDescriptions _descriptions;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(MaterialItemBehaviour);
};
RECORD(MaterialItemBehaviour, materialIcon, countText, checkmark, boosterArrow, enableUnitIconPosition,
       itemIconPosition, unitIconPosition, countPresets, _clickCollider, _pointForHint, _isForciblyInitSetupSelf,
       _initSelfMaterialId, _changeFontColor)

/// A cell in a row, whose width follows its count. The count's pivot and anchor lie on the left.
class MaterialHorizontalItemBehaviour : public MaterialItemBehaviour {
public:
    void UpdateWidth();
};
RECORD_DERIVED(MaterialHorizontalItemBehaviour, MaterialItemBehaviour)

/// A fixed row of cells, of which as many show as there are items.
class MateriaulsItemsComponent : public Component {
public:
    void ProvideData(ItemPairs materials);
    const ItemPairs& Materials() const { return _materials; }

private:
    std::vector<Ref<MaterialItemBehaviour>> materialsViews;
    ItemPairs _materials;

    RECORD_FRIEND(MateriaulsItemsComponent);
};
RECORD(MateriaulsItemsComponent, materialsViews)

}  // namespace Ombrel::Tuppet
