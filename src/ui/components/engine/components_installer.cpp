/*
 * Binds the managers of hint clouds and UI effects in the container, from which other code can get
 * them.
 */
#include "ui/components/engine/components_installer.h"

#include "kit/base/wiring/container.h"
#include "ui/components/engine/fly_texts/ui_effect_manager.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"

namespace Ombrel::Engine {

void InstallComponents(Container& container) {
    container.Bind<HintCloudsManager>();
    container.Bind<UIEffectManager>();
}

}  // namespace Ombrel::Engine
