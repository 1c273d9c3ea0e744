#pragma once

#include "kit/canvas/layout/layout_rule.h"

namespace Ombrel::Kit {

class ScrollView;

/// A list or grid of any length that has views only for the entries in sight. It lies beside a `ScrollView`, sizes
/// that one's content, and fills it with copies of a sample view, which it uses again and again. Entries are as
/// large as the sample, but for a few lines that may be given a length of their own. A line is a row in a vertical list
/// and a column in a horizontal one. What a frame costs does not depend on the count.
///
///     Keep(_list->Bound.On([this](SceneObject& view, int index) { view.Get<GoodCell>()->Show(_goods[index]); }));
///     _list->SetCount(std::ssize(_goods));
class RecyclingList : public LayoutRule {
public:
    /// A view is to show the entry of this index. It may have shown another before, so set every part of it.
    Event<SceneObject&, int> Bound;

    /// A view no longer shows this entry.
    Event<SceneObject&, int> Unbound;

    /// For a list that code sets up: the sample, and exactly `capacity` views of it, made now. Entries that find no
    /// view stay blank.
    void UseViews(CanvasRect& sample, int capacity);

    /// Entries this far before and after the viewport count as in sight.
    void SetReach(float before, float after);

    int Count() const { return _count; }

    /// Binds all views anew within the call, and keeps the scroll offset as far as it can. All lines get the sample's
    /// length again.
    void SetCount(int count);

    /// A line of length 0 gets no views.
    void SetLineLength(int line, float length);

    /// From the start of the content. The line after the last one may be asked for too.
    float LineStart(int line) const { return StartOf(line, Measure()); }

    /// The first line that starts at or after this place; the number of lines when there is none.
    int LineFrom(float place) const;

    /// Binds an entry anew, if it is in sight.
    void Refresh(int index);

    /// Null for an entry out of sight.
    SceneObject* ViewOf(int index) const;

    /// In the order of their entries.
    std::vector<SceneObject*> ShownViews() const;
    /// With the spare ones, in the order of their making.
    std::vector<SceneObject*> AllViews() const;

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
        int Lines = 0;
    };

    void Apply() override;
    bool IsWired() const;
    ScrollView& Scroll() const;
    Vec2 Turned(Vec2 pair) const;
    Grid Measure() const;
    float LengthOf(int line, const Grid& grid) const;
    float StartOf(int line, const Grid& grid) const;
    void ShowWhatIsInSight();
    bool MendOneView();
    SceneObject* SpareView();
    SceneObject& MakeView();
    void Bind(int index, SceneObject& view);
    void Unbind(int index);
    void Place(SceneObject& view, int index, const Grid& grid) const;
    void SnapToLine();

    Ref<CanvasRect> _sample;
    Vec2 _gap;
    float _padding = 0;   // before the first line and after the last
    int _lanes = 1;       // entries in a line; 0 is as many as fit
    bool _snaps = false;  // a drag ends with a line in the middle of the viewport

    float _reachBefore = 0;
    float _reachAfter = 0;
    bool _makesViews = true;
    int _count = 0;
    std::map<int, float> _ownLengths;  // by line
    std::map<int, Ref<SceneObject>> _shown;
    std::vector<Ref<SceneObject>> _views;

    RECORD_FRIEND(RecyclingList);
};
RECORD(RecyclingList, _sample, _gap, _padding, _lanes, _snaps)

}  // namespace Ombrel::Kit
