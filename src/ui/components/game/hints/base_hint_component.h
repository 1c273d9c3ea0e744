#pragma once

#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// A panel of information inside a view. It pops in and out in real time, and can't be used meanwhile.
class BaseHintComponent : public Component {
public:
    struct ParamsBase {
        virtual ~ParamsBase() = default;

        std::string TitleText;  ///< a key
    };

    /// Fills it with a record of its own kind, and shows it.
    Task<> OpenAsync(const ParamsBase& params);
    Task<> ShowAsync();
    /// Switches it off in the end, unless it is shown again before.
    Task<> HideAsync();

protected:
    void OnCreate() override { _gameobjScale = Object().LocalScale(); }

    virtual void HandleParams(const ParamsBase& /*params*/) {}
    /// The first while it is still switched off, the second when it is on.
    virtual Task<> BeforeShowHookAsync() { return {}; }
    virtual void BeforeShowHook() {}

private:
    void SetInteractable(bool isInteractable);
    Tween Pop(Vec2 scale, float seconds);

    float _waitTimeToStart = 0;

    Vec2 _gameobjScale{1, 1};
    Tween _pop;

    RECORD_FRIEND(BaseHintComponent);
};
RECORD(BaseHintComponent, (_waitTimeToStart, "waitTimeToStart"))

/// A panel with a record of its own. Given one of another kind, it keeps the texts that it has.
template <class T>
class TypedHintComponent : public BaseHintComponent {
public:
    using Params = T;

    void SetParams(const ParamsBase& params) {
        const auto* own = dynamic_cast<const T*>(&params);
        _params = own ? std::optional(*own) : std::nullopt;
    }

protected:
    virtual void Fill(const T& params) = 0;

private:
    void HandleParams(const ParamsBase& params) override { SetParams(params); }
    void BeforeShowHook() override {
        if (_params) Fill(*_params);
    }

    std::optional<T> _params;
};

}  // namespace Ombrel::Tuppet
