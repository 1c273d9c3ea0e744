/*
 * Keeps the found tabs by key and turns a tab's click into a selection, which swaps the looks and
 * then tells the owner the key. Collecting comes first, since a key is looked up only among
 * collected tabs. A selection can also leave the looks alone, so the selected key and the shown
 * key are tracked apart.
 */
#include "ui/components/engine/tabs/ui_tab_controller.h"

#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/tabs/counter_display_component.h"
#include "ui/components/engine/tabs/ui_tab_element.h"

namespace Ombrel::Engine {

COMPONENT(UiTabController)

void UiTabController::Initialize(std::function<void(int)> onSelect) {
    for (BaseUiTabElement* tab : CollectTabs(std::move(onSelect))) tab->Deactivate();
}

void UiTabController::TryUpdateCounterOnTab(int key, int value) {
    const BaseUiTabElement* tab = Find(key);
    if (auto* counter = tab ? tab->Object().FindInChildren<CounterDisplayComponent>() : nullptr)
        counter->SetValue(value);
}

std::vector<BaseUiTabElement*> UiTabController::CollectTabs(std::function<void(int)> onSelect) {
    const std::vector<BaseUiTabElement*> found = Object().FindAllInChildren<BaseUiTabElement>();
    // With nothing found, the earlier tabs, clicks and callback stay in place.
    if (found.empty()) {
        Log::Error("Can't find tabs");
        return found;
    }

    _tabs.clear();
    _clicks.Clear();
    for (BaseUiTabElement* tab : found) {
        if (!_tabs.emplace(tab->Key(), tab).second)
            throw std::logic_error(Format("Two tabs have the key {0}", tab->Key()));
        _clicks += tab->OnClick.On([this](int key) { SelectTab(key); });
    }
    _onSelect = std::move(onSelect);
    return found;
}

void UiTabController::Select(int key, bool forced, bool isChangeTabState) {
    BaseUiTabElement* tab = Find(key);
    if (!tab) return Log::Error("Tab not found. Key {0}", key);
    // The selected key starts at 0, so a first `SelectTab(0)` without `forced` ends here, with no
    // look changed and no callback.
    if (key == _selectedTabKey && !forced) return;

    if (isChangeTabState) {
        // After a selection that left the looks alone, the tab that looks chosen is not the selected one.
        if (BaseUiTabElement* shown = Find(_shownKey.value_or(_selectedTabKey))) shown->Deactivate();
        // Comes after the `Deactivate`, because a forced choice of the shown tab does both to the
        // same one.
        tab->Activate();
        _shownKey = key;
    }
    // Set before the callback, which may ask for `SelectedTabKey`.
    _selectedTabKey = key;
    if (_onSelect) _onSelect(key);
}

BaseUiTabElement* UiTabController::Find(int key) const {
    const auto found = _tabs.find(key);
    return found == _tabs.end() ? nullptr : found->second.Get();
}

}  // namespace Ombrel::Engine
