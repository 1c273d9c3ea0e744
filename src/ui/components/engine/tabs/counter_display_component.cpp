/*
 * Shows numbers on tabs, matching values to counters by position. The counters are looked up under
 * the tabs at first use and then reused.
 */
#include "ui/components/engine/tabs/counter_display_component.h"

#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/tabs/ui_tab_element.h"

namespace Ombrel::Engine {

COMPONENT(CounterDisplayComponent)
COMPONENT(TabsCounterAdapter)

void CounterDisplayComponent::SetValue(int value) {
    _textField->SetText(std::to_string(value));
    // Any value but 0 shows the object, negative ones too.
    if (isHideIfZero && hideViewObject) hideViewObject->SetActive(value != 0);
}

void TabsCounterAdapter::Init() {
    _counters.clear();
    // A tab without a counter keeps its place as an empty entry, so later positions still match.
    for (const Ref<BaseUiTabElement>& tab : currentReferences)
        _counters.emplace_back(tab->Object().FindInChildren<CounterDisplayComponent>(Search::InactiveToo));
}

const std::vector<Ref<CounterDisplayComponent>>& TabsCounterAdapter::GetCountersComponentsList() {
    // An empty list means not collected yet.
    if (_counters.empty()) Init();
    return _counters;
}

void TabsCounterAdapter::SetValuesCounters(const std::vector<int>& values) {
    const auto& counters = GetCountersComponentsList();
    // Three values for five counters set the first three and leave two unchanged.
    for (std::size_t index = 0; index < std::min(values.size(), counters.size()); ++index) {
        if (counters[index]) counters[index]->SetValue(values[index]);
    }
}

}  // namespace Ombrel::Engine
