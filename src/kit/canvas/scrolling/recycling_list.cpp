#include "kit/canvas/scrolling/recycling_list.h"

#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Kit {
namespace {

constexpr float SnapSeconds = 0.3f;

}  // namespace

COMPONENT(RecyclingList)

void RecyclingList::SetCount(int count) {
    while (!_shown.empty()) Unbind(_shown.begin()->first);
    _count = std::max(count, 0);
    Apply();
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

void RecyclingList::ScrollTo(int index, float place, float seconds) {
    if (!IsWired() || _count == 0) return;
    const Grid grid = Measure();
    const int line = std::clamp(index, 0, _count - 1) / grid.Lanes;
    const float start = grid.Step.Y * static_cast<float>(line);
    Scroll().GlideTo(Turned({0, start - (grid.View.Y - grid.Cell.Y - 2 * _padding) * place}), seconds);
    ShowWhatIsInSight();
}

void RecyclingList::OnEnable() {
    LayoutRule::OnEnable();
    if (!IsWired()) return;
    KeepWhileRunning(Scroll().Scrolled.On([this] { ShowWhatIsInSight(); }));
    if (_snaps) KeepWhileRunning(Scroll().DragFinished.On([this] { SnapToLine(); }));
}

void RecyclingList::Apply() {
    if (!IsWired()) return;
    _sample->Object().SetActive(false);

    const Grid grid = Measure();
    const int lines = (_count + grid.Lanes - 1) / grid.Lanes;
    const float length = lines == 0 ? 0 : grid.Step.Y * static_cast<float>(lines - 1) + grid.Cell.Y + 2 * _padding;
    Scroll().Content()->SetSize(Turned({grid.View.X, length}));
    Scroll().Refresh();
    ShowWhatIsInSight();
    for (const auto& [index, view] : _shown) {
        if (view) Place(*view, index, grid);
    }
}

bool RecyclingList::IsWired() const {
    const ScrollView* scroll = Object().Get<ScrollView>();
    return _sample && scroll && scroll->Content();
}

ScrollView& RecyclingList::Scroll() const { return *Object().Get<ScrollView>(); }

Vec2 RecyclingList::Turned(Vec2 pair) const { return Scroll().IsHorizontal() ? Vec2{pair.Y, pair.X} : pair; }

RecyclingList::Grid RecyclingList::Measure() const {
    Grid grid{Turned(_sample->Size()), Turned(_sample->Size() + _gap), Turned(Scroll().ViewportSize()), _lanes};
    grid.Step = {std::max(grid.Step.X, 1.0f), std::max(grid.Step.Y, 1.0f)};
    if (_lanes < 1) grid.Lanes = std::max(static_cast<int>((grid.View.X + Turned(_gap).X + 0.01f) / grid.Step.X), 1);
    return grid;
}

// Listeners may scroll or set another count, so what is in sight is asked anew after each of them.
void RecyclingList::ShowWhatIsInSight() {
    while (IsWired()) {
        const Grid grid = Measure();
        const float start = Turned(Scroll().Offset()).Y - _padding;
        const int begin =
            std::max(static_cast<int>(std::floor((start - grid.Cell.Y) / grid.Step.Y)) + 1, 0) * grid.Lanes;
        const int end = std::min(static_cast<int>(std::ceil((start + grid.View.Y) / grid.Step.Y)) * grid.Lanes, _count);

        int missing = begin;
        while (_shown.contains(missing)) ++missing;
        if (!_shown.empty() && _shown.begin()->first < begin) {
            Unbind(_shown.begin()->first);
        } else if (!_shown.empty() && _shown.rbegin()->first >= end) {
            Unbind(_shown.rbegin()->first);
        } else if (missing < end) {
            Bind(missing);
        } else {
            return;
        }
    }
}

void RecyclingList::Bind(int index) {
    std::erase_if(_spare, [](const Ref<SceneObject>& view) { return !view; });
    if (_spare.empty()) _spare.emplace_back(&CopyOf(_sample->Object(), Scroll().Content()->Object()));
    SceneObject& view = *_spare.back();
    _spare.pop_back();

    _shown[index] = &view;
    Place(view, index, Measure());
    view.SetActive(true);
    Bound.Fire(view, index);
}

void RecyclingList::Unbind(int index) {
    const Ref<SceneObject> view = _shown.extract(index).mapped();
    if (!view) return;
    Unbound.Fire(*view, index);
    if (view) view->SetActive(false);
    _spare.push_back(view);
}

void RecyclingList::Place(SceneObject& view, int index, const Grid& grid) const {
    const float lineWidth = grid.Step.X * static_cast<float>(grid.Lanes - 1) + grid.Cell.X;
    const int line = index / grid.Lanes;
    const Vec2 steps{static_cast<float>(index % grid.Lanes), static_cast<float>(line)};
    const Vec2 inwards = Turned(Vec2{(grid.View.X - lineWidth) / 2, _padding} + grid.Step * steps);

    const Rect content = Scroll().Content()->Area();
    const Vec2 size = Turned(grid.Cell);
    view.GetOrAdd<CanvasRect>().PlaceAt(
        Rect::FromSize({content.Min.X + inwards.X, content.Max.Y - inwards.Y - size.Y}, size));
}

void RecyclingList::SnapToLine() {
    const Grid grid = Measure();
    const float middle = Turned(Scroll().RestingOffset()).Y + grid.View.Y / 2;
    const auto line = static_cast<int>(std::lround((middle - _padding - grid.Cell.Y / 2) / grid.Step.Y));
    ScrollTo(line * grid.Lanes, 0.5f, SnapSeconds);
}

}  // namespace Ombrel::Kit
