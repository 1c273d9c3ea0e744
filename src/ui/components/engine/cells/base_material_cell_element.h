#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/scrolling/item.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// The base of a list's cell that shows one item. A `CustomizableScroll` fills it by itself; with a plain
/// `RecyclingList`, call `ProvideData` when the cell is bound. Each of its parts may be missing.
class BaseMaterialCellElement : public Item {
public:
    /// Throws `std::bad_any_cast` for anything but the subclass's own `Row`.
    virtual void ProvideData(const std::any& row) = 0;
    void UpdateComponents() override { ProvideData(GetItemData()->UserData); }

    const std::string& GetMaterialID() const { return materialID; }
    Image* GetImage() const { return _image.Get(); }
    void SetImage(Image* image) { _image = image; }

protected:
    void Show(std::string id, SpriteRef icon, std::string_view titleKey, std::string_view count);

    Ref<BindLocale> _titleTxt;
    Ref<Label> _countTxt;
    Ref<Image> _image;
    Ref<Button> cellButton;
    std::string materialID;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BaseMaterialCellElement);
};
RECORD(BaseMaterialCellElement, _titleTxt, _countTxt, _image, cellButton)

}  // namespace Ombrel::Engine
