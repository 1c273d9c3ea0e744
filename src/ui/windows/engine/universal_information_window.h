#pragma once

#include "core/engine/signals/window_signals.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class SpriteAtlasManager;

struct UniversalInformationWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "UniversalInformationWindow";

    UniversalInformationWindowParams();

    /// Half a second after a press of the button the action runs, and then this window is asked for. Closing the
    /// window in another way does neither.
    std::optional<OpenWindowSignal> Signal;
    std::function<void()> Action;

    /// Keys of texts.
    std::string Title;
    std::string Description;
    std::string BttnInfo;
    /// Both may be empty.
    std::string BttnIcon;
    std::string BttnPrice;

    std::string SpriteName;
    std::string IconAtlasType;
    std::string ButtonAtlasType;
    bool BgSpriteShow = false;
};
RECORD_DERIVED(UniversalInformationWindowParams, BaseWindowParams, Title, Description, BttnInfo, BttnIcon, BttnPrice,
               SpriteName, IconAtlasType, ButtonAtlasType, BgSpriteShow)

/// A title, a text, a picture and one button.
class UniversalInformationWindow : public TypedWindowController<UniversalInformationWindowParams> {
private:
    void BeforeOpenHook() override;
    void OnClick();

    Ref<BindLocale> _title;
    Ref<BindLocale> _descryption;
    Ref<BaseViewContentButton> _contentView;
    Ref<Image> _icon;
    Ref<SceneObject> _bgIcon;
    Ref<PriceWatch> _priceWatch;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(UniversalInformationWindow);
};
RECORD_DERIVED(UniversalInformationWindow, BaseWindowController, _title, _descryption, _contentView, _icon, _bgIcon,
               _priceWatch)

}  // namespace Ombrel::Engine
