#pragma once

#include "ui/windows/engine/controllers/base_connection_windows.h"

namespace Ombrel::Kit {
class Atlases;
class Image;
class Label;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class IMainConfig;
}

namespace Ombrel::Tuppet {

class IGameInfo;

/// Offers to try again, and ways to ask for help. A way whose address is not set is not shown.
class NoConnectionWindowController : public BaseNoConnectionWindowController {
public:
    void Initialize() override;

    /// The address that begins a mail to the support.
    static std::string SupportMailAddress(std::string_view email, std::string_view gameTitle);

protected:
    void BeforeOpenHook() override;

private:
    void Say(const std::string& titleKey, const std::string& textKey, const std::string& picture);

    Ref<Label> _title;
    Ref<Image> _picture;
    Ref<Label> _message;
    Ref<Button> _retryButton;
    Ref<Button> _emailBtn;
    Ref<Button> _discordIconBtn;
    Ref<Button> _discordTextBtn;

    Inject<Atlases> _atlases;
    Inject<IMainConfig> _config;
    Inject<IGameInfo> _gameInfo;

    RECORD_FRIEND(NoConnectionWindowController);
};
RECORD_DERIVED(NoConnectionWindowController, BaseWindowController, _title, _picture, _message, _retryButton, _emailBtn,
               _discordIconBtn, _discordTextBtn)

}  // namespace Ombrel::Tuppet
