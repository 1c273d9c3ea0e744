#pragma once

#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {
class IBaseShopUnitService;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Constructor {

using namespace Engine;

/// A card of the editor's shop.
class EditorShopWindowScrollElement : public Component {
public:
    struct Params {
        std::string Id;
        SpriteRef Sprite;
        std::string UnitTitleKey;
        std::function<void()> OnClick;
    };

    void ProvideData(const Params& data);

private:
    Ref<Button> _button;
    Ref<Image> _icon;
    Ref<Label> _idText;
    Ref<Label> _title;

    RECORD_FRIEND(EditorShopWindowScrollElement);
};
RECORD(EditorShopWindowScrollElement, _button, _icon, _idText, _title)

/// Lists all units of the balance by type. A tap on one closes the window, and the unit is there to be placed.
class EditorShopWindowController : public BaseWindowController {
public:
    static constexpr auto WindowName = "EditorShopWindow";

    void OnSearchButtonClick();

protected:
    void Initialize() override;
    virtual void OnShopItemClick(const std::string& unitId);

private:
    void OnTabSelected(const std::string& type);

    std::vector<Ref<Button>> _tabButtons;
    Ref<RecyclingList> _list;
    Ref<Label> _tabTitle;
    Ref<InputField> _searchField;
    Inject<IBaseShopUnitService> _shop;
    Inject<SpriteAtlasManager> _atlases;
    std::vector<EditorShopWindowScrollElement::Params> _cards;

    RECORD_FRIEND(EditorShopWindowController);
};
RECORD_DERIVED(EditorShopWindowController, BaseWindowController, _tabButtons, _list, _tabTitle, _searchField)

}  // namespace Ombrel::Constructor
