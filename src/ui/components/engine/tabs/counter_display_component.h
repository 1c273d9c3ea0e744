#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Label;
}

namespace Ombrel::Engine {

class BaseUiTabElement;

/// The number on a tab. Let `hideViewObject` be a child: a tab bar does not reach a counter that is switched off.
class CounterDisplayComponent : public Component {
public:
    void SetValue(int value);

private:
    Ref<Label> _textField;
    bool isHideIfZero = false;
    Ref<SceneObject> hideViewObject;

    RECORD_FRIEND(CounterDisplayComponent);
};
RECORD(CounterDisplayComponent, _textField, isHideIfZero, hideViewObject)

/// Sets the counters of several tabs at once.
class TabsCounterAdapter : public Component {
public:
    /// Finds the counters anew.
    void Init();

    /// One for each tab, in their order; null for a tab that has none.
    const std::vector<Ref<CounterDisplayComponent>>& GetCountersComponentsList();

    /// Values beyond the counters are ignored.
    void SetValuesCounters(const std::vector<int>& values);

private:
    std::vector<Ref<BaseUiTabElement>> currentReferences;
    std::vector<Ref<CounterDisplayComponent>> _counters;

    RECORD_FRIEND(TabsCounterAdapter);
};
RECORD(TabsCounterAdapter, currentReferences)

}  // namespace Ombrel::Engine
