#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/slider.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "tools/game/editor/managable_props.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Constructor {

/// The kinds of what can be placed, each with a folder of templates.
enum class PropsGroup { Props, Presets, Animals };
inline constexpr std::array<std::string_view, 3> PropsFolders{"Forest/Props/", "Forest/Presets/", "Forest/Animals/"};

/// An entry of the palette. It shows a copy of its template, as large as fits.
class BaseScrollItemController : public IManagableProps {
public:
    void Init(std::string templatePath);

    std::string TemplatePath() const override { return _templatePath; }
    void Select() override { SetTint(SelectedTint); }
    void Deselect() override { SetTint({1, 1, 1, 1}); }

    void Choose();

private:
    void OnStart() override;
    void SetTint(Color tint);

    Ref<SceneObject> _place;
    Ref<SceneObject> _copy;
    float _room = 70;
    std::string _templatePath;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BaseScrollItemController);
};
RECORD(BaseScrollItemController, _place, _room)

/// The three groups of entries, one of which shows.
class PropsScrollListController : public Component {
public:
    void Init();
    void ShowGroup(PropsGroup group);
    /// As the last of the presets, which come into view.
    IManagableProps& AddPreset(const std::string& templatePath);

private:
    BaseScrollItemController& AddEntry(const std::string& templatePath, PropsGroup group);

    Ref<ScrollView> _scroll;
    Ref<SceneObject> _viewContent;
    /// The key of a template.
    std::string _entryTemplate;
    std::vector<Ref<Image>> _groupButtons;
    std::array<std::vector<Ref<BaseScrollItemController>>, 3> _scrollItemsLists;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(PropsScrollListController);
};
RECORD(PropsScrollListController, _scroll, _viewContent, _entryTemplate, _groupButtons)

/// Sets the scale of an item in tenths.
class ScaleSliderComponent : public Component {
public:
    /// The player has chosen another scale.
    Event<float> OnScaleChange;

    void SetScale(float scale);
    float Scale() const;
    void SetUsable(bool isUsable);

protected:
    void OnCreate() override;

private:
    void ShowScale();

    Ref<Image> _background;
    Ref<Slider> _slider;
    Ref<Label> _label;
    float _minScale = 0.6f;
    float _maxScale = 1.6f;

    RECORD_FRIEND(ScaleSliderComponent);
};
RECORD(ScaleSliderComponent, _background, _slider, _label, _minScale, _maxScale)

}  // namespace Ombrel::Constructor
