#pragma once

#include "kit/canvas/layout/arrangement.h"
#include "kit/canvas/layout/content_fit.h"

namespace Ombrel::Kit {

/// Puts the active children of its object, in their order, into a row, a column or a grid. They keep their sizes,
/// unless the group stretches them or they grow. In a template: `"layout": "row", "gap": 16`.
class LayoutGroup : public LayoutRule, public IMeasurable {
public:
    void SetFlow(Flow flow) { ChangeLayout(_flow, flow); }
    float Gap() const { return _gap; }
    void SetGap(float gap) { ChangeLayout(_gap, gap); }

    Vec2 Measure(float width) const override;

private:
    struct Members {
        std::vector<CanvasRect*> Rects;
        std::vector<Claim> Claims;
    };

    void Apply() override;
    Members FindMembers() const;
    Arrangement Plan() const;

    // See `Arrangement`.
    Flow _flow = Flow::Row;
    float _gap = 0;
    std::optional<float> _rowGap;  // where a grid's rows lie otherwise apart than its columns
    Vec2 _padding;
    Alignment _align = Alignment::Centre;
    bool _stretches = false;
    int _columns = 0;

    RECORD_FRIEND(LayoutGroup);
};
RECORD(LayoutGroup, _flow, _gap, _rowGap, _padding, _align, _stretches, _columns)

/// Tells the parent's layout group to treat this child specially.
class LayoutItem : public Component {
public:
    /// An ignored child takes no room and is placed by its anchors.
    bool IsIgnored() const { return _isIgnored; }
    void SetIgnored(bool isIgnored);

    /// See `Claim`.
    float Grow() const { return _grow; }

private:
    void OnEnable() override { TellGroup(); }
    void OnDisable() override { TellGroup(); }
    void TellGroup() const;

    bool _isIgnored = false;
    float _grow = 0;

    RECORD_FRIEND(LayoutItem);
};
RECORD(LayoutItem, _isIgnored, _grow)

}  // namespace Ombrel::Kit
