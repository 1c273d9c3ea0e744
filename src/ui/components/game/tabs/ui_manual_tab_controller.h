#pragma once

#include "ui/components/engine/tabs/ui_tab_controller.h"

namespace Ombrel::Tuppet {

/// A tab bar whose owner may select a key without switching the looks. A click still switches them.
class UiManualTabController : public UiTabController {
public:
    /// The tabs keep the looks that they have.
    void Initialize(std::function<void(int key)> onSelect) override { CollectTabs(std::move(onSelect)); }

    using UiTabController::SelectTab;
    void SelectTab(int key, bool forced, bool isChangeTabState) { Select(key, forced, isChangeTabState); }
};

}  // namespace Ombrel::Tuppet
