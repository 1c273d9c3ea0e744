#pragma once

#include "kit/base/records/record.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/scrolling/page_wheel.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class Button;
class PointerArea;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class PointNavigator;

/// One page of a carousel.
class IHorisontalScrollWithDotsElement {
public:
    /// What is moved, shown and hidden.
    virtual SceneObject& PageObject() const = 0;

    /// Each time the page becomes the current one.
    virtual void Reinitilize() = 0;

protected:
    ~IHorisontalScrollWithDotsElement() = default;
};

/// Shows one page of a set at a time. Dots, arrows, the wheel and a swipe slide to another one, round and round. The
/// owner makes the pages, best below `PagesParent`:
///
///     _carousel->Initialize();
///     _carousel->SetupContent({pages}, 0);
///     _carousel->SelectElement(0, true);
class HorizontalScrollWithDots : public Component, public IWheelable {
public:
    static constexpr float MinPixelsOfPageScrollDeadZone = 100;

    struct Params {
        std::vector<IHorisontalScrollWithDotsElement*> List;
    };

    /// Wires the swipe and the arrows.
    void Initialize();

    /// Of several pages none shows until one is selected.
    void SetupContent(const Params& params, int index);

    /// Beyond either end it comes round. During a slide, only an instant change is obeyed.
    void SelectElement(int index, bool instantly = false);
    void OnNextButtonClick() { SelectElement(_currentIndex + 1); }
    void OnPrevButtonClick() { SelectElement(_currentIndex - 1); }

    int GetCurrentIndex() const { return _currentIndex; }
    PointNavigator* GetPointNavigator() const;
    SceneObject& PagesParent() const;

private:
    struct Page {
        IHorisontalScrollWithDotsElement* Element;
        Ref<SceneObject> View;  // tells whether the element still lives
    };

    void OnSwipe(const Gesture& gesture);
    void OnWheel(Vec2 notches) override;
    void Slide(SceneObject& leaving, SceneObject& entering, bool isForward);

    Ref<PointNavigator> _pointNavigator;
    Ref<SceneObject> _leftAnchor;
    Ref<SceneObject> _focusAnchor;
    Ref<SceneObject> _rightAnchor;
    Ref<PointerArea> _eventTrigger;
    Ref<Button> _previousButton;
    Ref<Button> _nextButton;
    float _timeSwipe = 1;
    bool _isHorizontal = true;  // otherwise the swipe goes up and down

    std::vector<Page> _pages;
    int _currentIndex = 0;
    Tween _slide;
    PageWheel _wheel;
    Subscriptions _wiring;

    RECORD_FRIEND(HorizontalScrollWithDots);
};
RECORD(HorizontalScrollWithDots, _pointNavigator, _leftAnchor, _focusAnchor, _rightAnchor, _eventTrigger,
       _previousButton, _nextButton, _timeSwipe, _isHorizontal)

}  // namespace Ombrel::Engine
