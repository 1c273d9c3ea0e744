// What the game's windows about the application itself derive from.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class IMainConfig;
class GuestWindowBehaviour;

/// Opens only when its large picture has loaded.
class BaseTechnicalMessageWindowController : public BaseWindowController {
private:
    Task<> BeforeOpenHookAsync() final;
    void AfterCloseHook() final { _technicalImage->Unload(); }

    Ref<BigSpriteLoader> _technicalImage;

    RECORD_FRIEND(BaseTechnicalMessageWindowController);
};
RECORD_DERIVED(BaseTechnicalMessageWindowController, BaseWindowController, _technicalImage)

struct UpdateGameWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "UpdateGameWindow";

    /// Promised for updating.
    std::vector<ItemPair> Reward;
};
RECORD_DERIVED(UpdateGameWindowParams, BaseWindowParams, Reward)

/// Its button leads to the game's page in the store. Without such a page there is none.
class BaseUpdateGameWindowController : public TypedWindowController<UpdateGameWindowParams> {
public:
    void Initialize() final;

protected:
    virtual void OnClickUpdateBttn();

    Ref<Button> _updateBttn;

private:
    Inject<IMainConfig> _mainConfig;

    RECORD_FRIEND(BaseUpdateGameWindowController);
};
RECORD_DERIVED(BaseUpdateGameWindowController, BaseWindowController, _updateBttn)

/// Asks whether the player likes the game.
class BaseEvaluateGameWindowController : public BaseWindowController {
protected:
    void Initialize() final;
    virtual void OnClickLikeBttn() = 0;
    virtual void OnClickDislikeBttn() = 0;

private:
    Ref<Button> _likeBttn;
    Ref<Button> _dislikeBttn;

    RECORD_FRIEND(BaseEvaluateGameWindowController);
};
RECORD_DERIVED(BaseEvaluateGameWindowController, BaseWindowController, _likeBttn, _dislikeBttn)

class BaseUserAgreementWindowController : public TypedWindowController<BaseWindowParams> {
public:
    /// The settings hold this key once the player has agreed.
    static constexpr auto PP_Key = "UserAgreement";
};

struct PaymentNotificationWindowParams : BaseWindowParams {
    /// As the store words them.
    struct Product {
        std::string Title;
        std::string Price;
    };

    PaymentNotificationWindowParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

    bool Success = false;
    /// Called after that of the base.
    std::function<void()> OnClose;
    Product Meta;
    /// The store's reason for a failure.
    std::string ErrorCode;
};
RECORD(PaymentNotificationWindowParams::Product, Title, Price)
RECORD_DERIVED(PaymentNotificationWindowParams, BaseWindowParams, Success, Meta, ErrorCode)

/// Tells how a purchase has ended.
class BasePaymentNotificationWindowController : public TypedWindowController<PaymentNotificationWindowParams> {
protected:
    void AfterCloseHook() override;
};

}  // namespace Ombrel::Engine
