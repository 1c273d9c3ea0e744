#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// A short message that slides in when something has happened.
struct ToastPublicItem {
    std::string GameEvent;
    std::string ObserverType;
    std::string Text;
    /// "icon" and "atlas" name its picture.
    Value::Map ViewParams;
};
RECORD_KEYS(ToastPublicItem, (GameEvent, "event"), ObserverType, (Text, "text"), ViewParams)

using ToastsPublicScheme = OrderedMap<int, ToastPublicItem>;
extern const Section<ToastsPublicScheme> ToastsSection;

class ToastsPublicModel : public BasePublicModel<ToastsPublicScheme> {
public:
    ToastsPublicModel() : BasePublicModel(ToastsSection) {}
};

}  // namespace Ombrel::Tuppet
