#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Engine {

class BaseUiTabElement;

/// A bar of the tabs below its object, of which one is chosen. The owner fills the page:
///
///     _tabs->Initialize([this](int key) { Fill(key); });
///     _tabs->SelectTab(0, true);
class UiTabController : public Component {
public:
    /// Finds the active tabs, whose keys must differ, and shows none of them as chosen.
    virtual void Initialize(std::function<void(int key)> onSelect);

    /// The key that is selected already is passed over unless `forced`.
    void SelectTab(int key, bool forced = false) { Select(key, forced, true); }
    int SelectedTabKey() const { return _selectedTabKey; }

    /// Leaves a tab alone whose counter is missing or switched off.
    void TryUpdateCounterOnTab(int key, int value);

protected:
    /// Gives the tabs that it has found.
    std::vector<BaseUiTabElement*> CollectTabs(std::function<void(int key)> onSelect);
    void Select(int key, bool forced, bool isChangeTabState);

private:
    BaseUiTabElement* Find(int key) const;

    std::map<int, Ref<BaseUiTabElement>> _tabs;
    int _selectedTabKey = 0;
    std::optional<int> _shownKey;
    std::function<void(int)> _onSelect;
    Subscriptions _clicks;
};

}  // namespace Ombrel::Engine
