/*
 * Throws on the first option that is neither the auto-close delay nor a field of
 * `BaseWindowParams`, for parameter classes without a record of their own.
 */
#include "ui/windows/engine/typed_window_controller.h"

#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {

void RefuseOwnOptions(const Value::Map& options, TypeId paramsType) {
    for (const auto& [key, value] : options) {
        if (key == AutoCloseWindowBehaviour::DelayOption || RecordTypeOf<BaseWindowParams>().Find(key)) continue;
        throw std::logic_error(Format("{0} needs a RECORD to take the option {1}", paramsType->Name, key));
    }
}

}  // namespace Ombrel::Engine
