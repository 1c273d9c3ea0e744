/*
 * Announces the bootable by signal, so this class needs no reference to the invoker.
 */
#include "core/engine/boot/base_async_bootable.h"

#include "core/engine/signals/boot_signals.h"

namespace Ombrel::Engine {

void BaseAsyncBootable::Initialize() { _signals->Fire(BootRegistrationSignal{this, Dependencies()}); }

}  // namespace Ombrel::Engine
