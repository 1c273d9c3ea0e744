#pragma once

#include "kit/base/text.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// One view celebrates all events of a kind: it says the text and shows the picture of the one that runs.
class EventCompletedWindowController : public TypedWindowController<BaseWindowParams> {
protected:
    /// As the balance has it; empty while none runs.
    virtual std::string EventName() const = 0;

private:
    void BeforeOpenHook() final {
        const std::string name = EventName();
        if (!name.empty()) _message->Localize(Format("event:completed:{0}", ToLower(name)));
        for (const Ref<SceneObject>& picture : _pictures) picture->SetActive(picture->Name() == name);
    }

    Ref<BindLocale> _message;
    /// Each bears the name of its event.
    std::vector<Ref<SceneObject>> _pictures;

    RECORD_FRIEND(EventCompletedWindowController);
};
RECORD_DERIVED(EventCompletedWindowController, BaseWindowController, _message, _pictures)

}  // namespace Ombrel::Tuppet
