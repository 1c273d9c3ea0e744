#include "features/event_windows/game/rating/own_row_dock.h"

#include "kit/canvas/layout/layout_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(OwnRowDock)

void OwnRowDock::Follow() {
    _scrolled = _table->Scroll().Scrolled.On([this] { CheckPlayerVisibility(); });
    CheckPlayerVisibility();
}

void OwnRowDock::Release() {
    _scrolled = {};
    _cellSnapping.Kill();
    if (_space) ReturnCellToScroll();
    ShowPanel(std::nullopt);
}

// A row that is cut off by half still counts as seen.
void OwnRowDock::CheckPlayerVisibility() {
    if (!_table->OwnRow() || _table->IsBeingAnimated()) return;
    const SceneObject& place = _space ? *_space : _table->OwnRow()->Object();
    const float depth = -place.LocalPosition().Y - _table->Scroll().Offset().Y;
    const bool isAbove = depth < 0;
    const bool isBelow = depth > _table->Scroll().ViewportSize().Y;

    if (_space && !isAbove && !isBelow) {
        if (!_isReturning) SnapToLayoutGroup();
    } else if (isAbove || isBelow) {
        if (!_space || _isReturning) SnapToPanel(isAbove ? 0 : 1);
    }
}

void OwnRowDock::SnapToPanel(int panel) {
    _isReturning = false;
    SceneObject& row = _table->OwnRow()->Object();
    CanvasRect& rect = *row.Get<CanvasRect>();
    if (!_space) {
        SceneObject& content = *row.Parent();
        SceneObject& space = content.AddChild("space");
        space.Add<CanvasRect>().SetSize(rect.Size());
        space.SetSiblingIndex(row.SiblingIndex());
        _space = space;
        row.GetOrAdd<LayoutItem>().SetIgnored(true);
    }
    row.SetParent(*snapPositions[panel], Keeping::WorldPlace);
    ShowPanel(panel);
    _cellSnapping.Kill();
    _cellSnapping = MoveTo(row, {}, _animationTime).Eased(Ease::OutQuad).Play();
    Widen(rect);
}

// The list may scroll on meanwhile, so the goal moves.
void OwnRowDock::SnapToLayoutGroup() {
    _isReturning = true;
    ShowPanel(std::nullopt);
    SceneObject& row = _table->OwnRow()->Object();
    const Vec2 start = row.WorldPosition();
    _cellSnapping.Kill();
    _cellSnapping = Tween::Over(*this, _animationTime / 2, [this, &row, start](float share) {
                        row.SetWorldPosition(Lerp(start, _space->WorldPosition(), share));
                    }).OnComplete([this] {
                          ReturnCellToScroll();
                      }).Play();
}

void OwnRowDock::ReturnCellToScroll() {
    _isReturning = false;
    if (const RatingEventPlayerElement* own = _table->OwnRow()) {
        SceneObject& row = own->Object();
        row.SetParent(*_space->Parent(), Keeping::WorldPlace);
        row.SetSiblingIndex(_space->SiblingIndex());
        row.GetOrAdd<LayoutItem>().SetIgnored(false);
    }
    _space->Destroy();
    _space = nullptr;
}

void OwnRowDock::Widen(CanvasRect& rect) {
    const Vec2 size = _space->Get<CanvasRect>()->Size();
    const auto resize = [&](Vec2 goal) {
        return TweenOf(rect, &CanvasRect::Size, &CanvasRect::SetSize, goal, _animationTime);
    };
    Tween::Sequence().Then(resize(size + Vec2(addWidth, 0))).Then(resize(size)).Play();
}

void OwnRowDock::ShowPanel(std::optional<int> panel) {
    for (int index = 0; const Ref<OpacityGroup>& group : _panels) {
        const bool isShown = panel == index++;
        group->SetTakesPointers(isShown);
        FadeTo(*group, isShown ? 1.f : 0.f, _animationTime).Play();
    }
}

}  // namespace Ombrel::Tuppet
