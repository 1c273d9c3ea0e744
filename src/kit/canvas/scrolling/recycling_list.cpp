/*
 * Keeps a small set of views bound to the entries in sight and hands them on as the content
 * scrolls. `Apply` sizes the content, has the scroll view take note of it and then, as each scroll
 * event does, goes through `ShowWhatIsInSight`. That repeats `MendOneView`, which measures afresh
 * and unbinds or binds a single view, until nothing is left to do. `_shown` maps entries to their
 * views, while `_views` holds the spare ones too. Lengths are reckoned as in a vertical list and
 * pass through `Turned` where they meet the scroll view.
 */
#include "kit/canvas/scrolling/recycling_list.h"

#include "kit/base/numbers.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Kit {
namespace {

constexpr float SnapSeconds = 0.3f;

/// For a test that holds from some line on; `lines` when it never does. A good guess spares it most of the search.
int FirstLineThat(std::predicate<int> auto holds, int lines, int guess) {
    int first = 0, beyond = lines;
    guess = std::clamp(guess, 0, lines);
    if (const int before = guess - 2; before >= 0 && !holds(before)) first = before + 1;
    if (const int after = guess + 1; after < lines && holds(after)) beyond = after;
    while (first < beyond) {
        const int middle = std::midpoint(first, beyond);
        if (holds(middle))
            beyond = middle;
        else
            first = middle + 1;
    }
    return first;
}

}  // namespace

COMPONENT(RecyclingList)

void RecyclingList::UseViews(CanvasRect& sample, int capacity) {
    _sample = &sample;
    _makesViews = false;
    // Comes after `_sample` is set, because `IsWired` asks for that too.
    if (!IsWired()) throw std::logic_error("A recycling list needs a scroll view with a content beside it");
    sample.Object().SetActive(false);
    while (std::ssize(_views) < capacity) MakeView();
}

void RecyclingList::SetReach(float before, float after) {
    ChangeLayout(_reachBefore, before);
    ChangeLayout(_reachAfter, after);
}

// Entries are unbound before `_count` changes, so listeners to `Unbound` still find the old count.
// The loop takes the first entry anew each time, as a listener may change `_shown`.
void RecyclingList::SetCount(int count) {
    while (!_shown.empty()) Unbind(_shown.begin()->first);
    _count = std::max(count, 0);
    _ownLengths.clear();
    Apply();
}

void RecyclingList::SetLineLength(int line, float length) {
    if (!IsWired()) return;
    _ownLengths[line] = std::max(length, 0.0f);
    // A line as long as the sample needs no entry; `StartOf` walks through the whole map, so it is
    // kept short.
    if (length == Measure().Cell.Y) _ownLengths.erase(line);
    Apply();
}

int RecyclingList::LineFrom(float place) const {
    const Grid grid = Measure();
    const auto startsThere = [&](int line) { return StartOf(line, grid) >= place; };
    // The guess leaves out the padding and the lines' own lengths, which only makes the search
    // longer.
    return FirstLineThat(startsThere, grid.Lines, TruncateToInt(place / grid.Step.Y));
}

void RecyclingList::Refresh(int index) {
    if (SceneObject* view = ViewOf(index)) Bound.Fire(*view, index);
}

SceneObject* RecyclingList::ViewOf(int index) const {
    const auto found = _shown.find(index);
    return found == _shown.end() ? nullptr : found->second.Get();
}

std::vector<SceneObject*> RecyclingList::ShownViews() const {
    std::vector<SceneObject*> views;
    for (const auto& [index, view] : _shown) {
        if (view) views.push_back(view.Get());
    }
    return views;
}

std::vector<SceneObject*> RecyclingList::AllViews() const {
    std::vector<SceneObject*> views;
    for (const Ref<SceneObject>& view : _views) {
        if (view) views.push_back(view.Get());
    }
    return views;
}

void RecyclingList::ScrollTo(int index, float place, float seconds) {
    if (!IsWired() || _count == 0) return;
    const Grid grid = Measure();
    const int line = std::clamp(index, 0, _count - 1) / grid.Lanes;
    // The viewport's room that the line leaves free. With a viewport of 500, a padding of 10 and a
    // line of 100 that starts at 1010, it is 380; a place of 0.5 gives the offset 1000 - 190 =
    // 810, and the line lies at 200 to 300.
    const float room = grid.View.Y - LengthOf(line, grid) - 2 * _padding;
    Scroll().GlideTo(Turned({0, StartOf(line, grid) - _padding - room * place}), seconds);
    // `Scrolled` is listened to only from `OnEnable` on, so without this a jump before that would
    // show nothing new.
    ShowWhatIsInSight();
}

void RecyclingList::OnEnable() {
    LayoutRule::OnEnable();
    if (!Object().Get<ScrollView>()) return;
    KeepWhileRunning(Scroll().Scrolled.On([this] { ShowWhatIsInSight(); }));
    if (_snaps) KeepWhileRunning(Scroll().DragFinished.On([this] { SnapToLine(); }));
}

void RecyclingList::Apply() {
    if (!IsWired()) return;
    _sample->Object().SetActive(false);

    const Grid grid = Measure();
    // The start of the line after the last one includes a gap too many. Three lines of 100 with
    // gaps of 5 and a padding of 10 give 325 - 5 + 10 = 330.
    const float length = grid.Lines == 0 ? 0 : StartOf(grid.Lines, grid) - Turned(_gap).Y + _padding;
    Scroll().Content()->SetSize(Turned({grid.View.X, length}));
    // Must come before the views are chosen: it fits the offset to the new length.
    Scroll().Refresh();
    ShowWhatIsInSight();
    // `Bind` places only newly bound views; those that stayed may have to move because a line
    // before them changed its length.
    for (const auto& [index, view] : _shown) {
        if (view) Place(*view, index, grid);
    }
}

bool RecyclingList::IsWired() const {
    const ScrollView* scroll = Object().Get<ScrollView>();
    return _sample && scroll && scroll->Content();
}

ScrollView& RecyclingList::Scroll() const { return *Object().Get<ScrollView>(); }

// Undoes itself, so the same call serves both ways.
Vec2 RecyclingList::Turned(Vec2 pair) const { return Scroll().IsHorizontal() ? Vec2{pair.Y, pair.X} : pair; }

RecyclingList::Grid RecyclingList::Measure() const {
    Grid grid{Turned(_sample->Size()), Turned(_sample->Size() + _gap), Turned(Scroll().ViewportSize()), _lanes};
    // Divisors from here on, so they must not be 0.
    grid.Step = {std::max(grid.Step.X, 1.0f), std::max(grid.Step.Y, 1.0f)};
    // As many cells need one gap fewer, hence the added gap: a view of 320 with cells of 100 and
    // gaps of 10 holds 330 / 110 = 3. The 0.01 makes up for rounding.
    if (_lanes < 1) grid.Lanes = std::max(static_cast<int>((grid.View.X + Turned(_gap).X + 0.01f) / grid.Step.X), 1);
    grid.Lines = (_count + grid.Lanes - 1) / grid.Lanes;
    return grid;
}

float RecyclingList::LengthOf(int line, const Grid& grid) const {
    const auto own = _ownLengths.find(line);
    return own == _ownLengths.end() ? grid.Cell.Y : own->second;
}

float RecyclingList::StartOf(int line, const Grid& grid) const {
    float start = _padding + grid.Step.Y * static_cast<float>(line);
    for (const auto& [other, length] : _ownLengths) {
        if (other < line) start += length - grid.Cell.Y;
    }
    return start;
}

// Listeners may scroll or set another count, so what is in sight is asked anew after each of them.
void RecyclingList::ShowWhatIsInSight() {
    while (IsWired() && MendOneView()) continue;
}

bool RecyclingList::MendOneView() {
    const Grid grid = Measure();
    const float offset = Turned(Scroll().Offset()).Y;
    const float start = offset - _reachBefore;
    const auto endsInSight = [&](int line) { return StartOf(line, grid) + LengthOf(line, grid) > start; };
    const int begin = FirstLineThat(endsInSight, grid.Lines, TruncateToInt(start / grid.Step.Y)) * grid.Lanes;
    const int end = std::min(LineFrom(offset + grid.View.Y + _reachAfter) * grid.Lanes, _count);
    const auto needsView = [&](int index) {
        return index >= begin && index < end && LengthOf(index / grid.Lanes, grid) > 0;
    };

    // Unbinding goes first, so that the views it frees can serve the entries that come into sight.
    for (const auto& [index, view] : _shown) {
        if (needsView(index)) continue;
        Unbind(index);
        // `Unbind` has removed the entry this loop stands on, so the loop must not go on.
        return true;
    }
    for (int index = begin; index < end; ++index) {
        if (_shown.contains(index) || !needsView(index)) continue;
        SceneObject* view = SpareView();
        if (view) Bind(index, *view);
        // Without a spare view this must say false, or `ShowWhatIsInSight` would never end.
        return view != nullptr;
    }
    return false;
}

SceneObject* RecyclingList::SpareView() {
    std::erase_if(_views, [](const Ref<SceneObject>& view) { return !view; });
    for (const Ref<SceneObject>& view : _views) {
        if (std::ranges::none_of(_shown, [&](const auto& shown) { return shown.second == view; })) return view.Get();
    }
    return _makesViews ? &MakeView() : nullptr;
}

SceneObject& RecyclingList::MakeView() {
    return *_views.emplace_back(&CopyOf(_sample->Object(), Scroll().Content()->Object(), false));
}

void RecyclingList::Bind(int index, SceneObject& view) {
    // Entered before `Bound` fires, so that a listener finds the view by `ViewOf`, and `SpareView`
    // does not give it away again if the listener scrolls.
    _shown[index] = &view;
    Place(view, index, Measure());
    view.SetActive(true);
    Bound.Fire(view, index);
}

void RecyclingList::Unbind(int index) {
    // The entry must be in `_shown`. It is taken out before `Unbound` fires, so the view already
    // counts as spare then.
    const Ref<SceneObject> view = _shown.extract(index).mapped();
    if (!view) return;
    Unbound.Fire(*view, index);

    // A listener may have scrolled, and so have given the view its next entry already.
    const bool isSpare = std::ranges::none_of(_shown, [&](const auto& shown) { return shown.second == view; });
    if (view && isSpare) view->SetActive(false);
}

void RecyclingList::Place(SceneObject& view, int index, const Grid& grid) const {
    const float lineWidth = grid.Step.X * static_cast<float>(grid.Lanes - 1) + grid.Cell.X;
    const int line = index / grid.Lanes;
    // Centres the lanes: in a view of 340, three cells of 100 with gaps of 10 take 320, so the
    // first starts at 10 and the second at 120.
    const float across = (grid.View.X - lineWidth) / 2 + grid.Step.X * static_cast<float>(index % grid.Lanes);
    const Vec2 inwards = Turned({across, StartOf(line, grid)});

    const Rect content = Scroll().Content()->Area();
    const Vec2 size = Turned({grid.Cell.X, LengthOf(line, grid)});
    // The canvas counts y upwards, so lines are laid from the content's upper edge down.
    view.GetOrAdd<CanvasRect>().PlaceAt(
        Rect::FromSize({content.Min.X + inwards.X, content.Max.Y - inwards.Y - size.Y}, size));
}

void RecyclingList::SnapToLine() {
    const Grid grid = Measure();
    const float middle = Turned(Scroll().RestingOffset()).Y + grid.View.Y / 2;
    const int line = LineFrom(middle + Turned(_gap).Y / 2) - 1;
    ScrollTo(line * grid.Lanes, 0.5f, SnapSeconds);
}

}  // namespace Ombrel::Kit
