// Two tools of the panels that show how full something is.
#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

/// Slides a panel between the places of two markers beside it. A new slide begins wherever the panel stands.
class ShowOrHideHelper {
public:
    enum class State { Open, Opening, Closed, Closing };

    ShowOrHideHelper(SceneObject& container, SceneObject& openPoint, SceneObject& closedPoint)
        : _container(container), _openPoint(openPoint), _closedPoint(closedPoint) {}
    ShowOrHideHelper(const ShowOrHideHelper&) = delete;
    ~ShowOrHideHelper() { _sequence.Kill(); }

    void Show();
    void Hide();
    bool IsOpenOrOpening() const { return StateWork == State::Open || StateWork == State::Opening; }

    State StateWork = State::Closed;

private:
    void Slide(const Tween& slide, State meanwhile, State afterwards);

    Ref<SceneObject> _container;
    Ref<SceneObject> _openPoint;
    Ref<SceneObject> _closedPoint;
    Tween _sequence;
};

/// Fills a bar and its text. A format gets the amount as {0} and the most as {1}.
class UpdateBarHelper {
public:
    static constexpr auto DefaultFormat = "{0}/{1}";

    /// `maxIcon`, if there is one, shows while the bar is exactly full.
    UpdateBarHelper(Ref<ProgressBar> slider, Ref<Label> text, Ref<SceneObject> maxIcon,
                    std::string format = DefaultFormat)
        : _slider(slider), _text(text), _maxIcon(maxIcon), _formatText(std::move(format)) {}

    void UpdateBarAndText(int total, int max) { UpdateBarAndText(total, max, _formatText); }
    void UpdateBarAndText(int total, int max, std::string_view format);
    void UpdateBar(int total, int max);
    void ResetBar() { UpdateBar(0, 1); }
    void UpdateBarText(std::string_view text) { _text->SetText(text); }

private:
    Ref<ProgressBar> _slider;
    Ref<Label> _text;
    Ref<SceneObject> _maxIcon;
    std::string _formatText;
};

}  // namespace Ombrel::Engine
