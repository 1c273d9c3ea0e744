/*
 * Lends out hint views, whose templates lie below the one folder that is named here.
 */
#pragma once

#include "assets/engine/pools/base_template_pool.h"
#include "ui/components/engine/hints/base_hint_view.h"

namespace Ombrel::Engine {

class HintCloudsPool : public BaseTemplatePool<BaseHintView> {
    std::string TemplateFolder() const override { return "Windows/Hints/"; }
};

}  // namespace Ombrel::Engine
