#pragma once

#include "kit/canvas/layout/layout_rule.h"

namespace Ombrel::Kit {

class ScrollView;

/// A list or grid of any length that has views only for the entries in sight. It lies beside a `ScrollView`, sizes
/// that one's content, and fills it with copies of a sample view, which it uses again and again. All entries are as
/// large as the sample. A line is a row in a vertical list and a column in a horizontal one.
///
///     Keep(_list->Bound.On([this](SceneObject& view, int index) { view.Get<GoodCell>()->Show(_goods[index]); }));
///     _list->SetCount(std::ssize(_goods));
class RecyclingList : public LayoutRule {
public:
    /// A view is to show the entry of this index. It may have shown another before, so set every part of it.
    Event<SceneObject&, int> Bound;

    /// A view no longer shows this entry.
    Event<SceneObject&, int> Unbound;

    int Count() const { return _count; }

    /// Binds all views anew within the call, and keeps the scroll offset as far as it can.
    void SetCount(int count);

    /// Binds an entry anew, if it is in sight.
    void Refresh(int index);

    /// Null for an entry out of sight.
    SceneObject* ViewOf(int index) const;

    /// In the order of their entries.
    std::vector<SceneObject*> ShownViews() const;
    int FirstInSight() const { return _shown.empty() ? 0 : _shown.begin()->first; }

    /// `place` is where in the viewport the entry should end up: 0 at its start, 0.5 in its middle, 1 at its end.
    void ScrollTo(int index, float place = 0, float seconds = 0);

protected:
    void OnEnable() override;

private:
    /// As in a vertical list; `Turned` exchanges the axes for a horizontal one.
    struct Grid {
        Vec2 Cell;
        Vec2 Step;
        Vec2 View;
        int Lanes = 1;
    };

    void Apply() override;
    bool IsWired() const;
    ScrollView& Scroll() const;
    Vec2 Turned(Vec2 pair) const;
    Grid Measure() const;
    void ShowWhatIsInSight();
    void Bind(int index);
    void Unbind(int index);
    void Place(SceneObject& view, int index, const Grid& grid) const;
    void SnapToLine();

    Ref<CanvasRect> _sample;
    Vec2 _gap;
    float _padding = 0;   // before the first line and after the last
    int _lanes = 1;       // entries in a line; 0 is as many as fit
    bool _snaps = false;  // a drag ends with a line in the middle of the viewport

    int _count = 0;
    std::map<int, Ref<SceneObject>> _shown;
    std::vector<Ref<SceneObject>> _spare;

    RECORD_FRIEND(RecyclingList);
};
RECORD(RecyclingList, _sample, _gap, _padding, _lanes, _snaps)

}  // namespace Ombrel::Kit
