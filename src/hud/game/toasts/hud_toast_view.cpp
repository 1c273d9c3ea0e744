// The toast on the HUD, and its panels. Templates are their only users, so they need no header.
#include "assets/engine/sprite_atlas_manager.h"
#include "hud/game/toasts/toast_observers.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/items/stages_bar.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Tuppet {

// The toast view knows its panels only by this pair of methods: it asks each panel in turn whether
// it can handle a toast, and gives the toast to the first that says yes.
class BaseToastViewPanel : public Component {
public:
    virtual bool CanHandle(const BaseToastviewParams& toast) const = 0;
    virtual void Setup(const BaseToastviewParams& toast) = 0;

protected:
    Ref<Image> _image;
    Ref<BindLocale> _title;

    RECORD_FRIEND(BaseToastViewPanel);
};
RECORD(BaseToastViewPanel, _image, _title)

template <class Kind>
class ToastViewPanel : public BaseToastViewPanel {
    // The cast gives null for another kind, which turns into false. A class derived from `Kind` is
    // accepted too.
    bool CanHandle(const BaseToastviewParams& toast) const final { return dynamic_cast<const Kind*>(&toast); }
    // The static cast checks nothing and relies on `CanHandle` having accepted this same toast.
    void Setup(const BaseToastviewParams& toast) final { Fill(static_cast<const Kind&>(toast)); }
    virtual void Fill(const Kind& toast) = 0;
};

class SimpleToastViewPanel : public ToastViewPanel<SimpleToast> {
    void Fill(const SimpleToast& toast) override {
        _image->SetSprite(_atlases->GetSprite(toast.SpriteKey, toast.AtlasKey));
        _title->Localize(toast.TitleKey, toast.TitleParameters);
    }

    Inject<SpriteAtlasManager> _atlases;
};
RECORD_DERIVED(SimpleToastViewPanel, BaseToastViewPanel)
COMPONENT(SimpleToastViewPanel)

class BuildingToastViewPanel : public ToastViewPanel<BuildingToast> {
    void Fill(const BuildingToast& toast) override {
        _image->SetSprite(toast.Icon);
        // The list of required items is the text's only parameter.
        _title->Localize(toast.Text, {toast.Required});
        // Exactly one of the two marks is on, and both are set each time because the panel is used
        // again for later toasts.
        _freeMark->SetActive(toast.IsFree);
        _materialsMark->SetActive(!toast.IsFree);
    }

    Ref<SceneObject> _freeMark;
    Ref<SceneObject> _materialsMark;

    RECORD_FRIEND(BuildingToastViewPanel);
};
RECORD_DERIVED(BuildingToastViewPanel, BaseToastViewPanel, _freeMark, _materialsMark)
COMPONENT(BuildingToastViewPanel)

class AchievementToastViewPanel : public ToastViewPanel<AchievementToast> {
    void Fill(const AchievementToast& toast) override {
        // A toast may come without an icon and then gets the one set in the template.
        _image->SetSprite(toast.Icon ? toast.Icon : _defaultIcon);
        _title->Localize(toast.TitleKey);
        _stagesBar.SetProgress(toast.Progress);
    }

    StagesBar _stagesBar;
    SpriteRef _defaultIcon;

    RECORD_FRIEND(AchievementToastViewPanel);
};
RECORD_DERIVED(AchievementToastViewPanel, BaseToastViewPanel, _stagesBar, _defaultIcon)
COMPONENT(AchievementToastViewPanel)

struct ToastAnimationParams {
    // With these values a toast that nobody taps takes 4.25 seconds: 0.25 to slide in, 3.5 to stay
    // and 0.5 to slide out.
    float ShowTime = 0.25f;
    float StayTime = 3.5f;
    float HideTime = 0.5f;
    Ease ShowEaseType = Ease::OutBack;
    Ease HideEaseType = Ease::InBack;
};
RECORD(ToastAnimationParams, ShowTime, StayTime, HideTime, ShowEaseType, HideEaseType)

/// Slides its element from the height of one anchor to that of the other, and back: after a while, or at a tap.
class HUDToastView : public IToastView {
public:
    // Null before the first toast and again after each one has slid out.
    const Toast& CurrentToast() const override { return _currentToast; }

    void Show(Toast toast) override {
        const auto panel = std::ranges::find_if(_panels, [&](const auto& one) { return one->CanHandle(*toast); });
        // Thrown before anything is changed, so a toast without a panel leaves the view as it was.
        if (panel == _panels.end()) throw std::logic_error(Format("No panel shows the toast {0}", toast->Id));
        _panel = *panel;
        _panel->Setup(*toast);
        _panel->Object().SetActive(true);
        _arrow->SetActive(toast->Command != nullptr);
        _element->SetActive(true);
        // Moved only now, since the lines above still read the toast.
        _currentToast = std::move(toast);
        // The last toast may have ended by a tap, and this one must take a tap again.
        _isPressed = false;

        const Tween slideIn = MoveYTo(*_element, _shownAnchor->LocalPosition().Y, _animation.ShowTime);
        // Sliding in, waiting and sliding out form one sequence, so a tap can replace the whole of
        // it.
        EndWithSlidingOut(
            Tween::Sequence().Then(slideIn.Eased(_animation.ShowEaseType)).Then(Tween::Wait(_animation.StayTime)));
    }

private:
    void OnCreate() override {
        if (_manager.TryGet()) _manager->Register(*this);
        Keep(_button->Clicked.On([this] { OnButtonClick(); }));
    }

    void OnButtonClick() {
        // The exchange tests and sets the flag in one go, so a second tap while the toast slides
        // out neither runs the command twice nor starts the slide again. A tap on a closed view
        // leaves the flag alone.
        if (!IsOpened() || std::exchange(_isPressed, true)) return;
        _manager->OnToastClick();
        // An empty sequence has no wait, so the toast starts to leave at once, even if it was
        // still coming in.
        EndWithSlidingOut(Tween::Sequence());
    }

    // Appends the way out and the cleanup to whatever is to happen first, and makes the result the
    // one running sequence.
    void EndWithSlidingOut(const Tween& sequence) {
        const Tween slideOut = MoveYTo(*_element, _hiddenAnchor->LocalPosition().Y, _animation.HideTime);
        // Two sequences would move the element against each other, and `Finish` would run twice.
        _sequence.Kill();
        _sequence = sequence.Then(slideOut.Eased(_animation.HideEaseType)).OnComplete([this] { Finish(); }).Play();
    }

    void Finish() {
        // The next toast may need another panel, and `Show` switches on only its own without
        // touching the rest.
        _panel->Object().SetActive(false);
        _element->SetActive(false);
        _currentToast = nullptr;
    }

    std::vector<Ref<BaseToastViewPanel>> _panels;  // switched off, as the element is
    ToastAnimationParams _animation;
    Ref<SceneObject> _element;
    Ref<SceneObject> _shownAnchor;
    Ref<SceneObject> _hiddenAnchor;
    Ref<Button> _button;
    Ref<SceneObject> _arrow;  // says that a tap leads somewhere

    Toast _currentToast;
    // The panel picked in `Show`, kept so that `Finish` can switch off the same one.
    Ref<BaseToastViewPanel> _panel;
    bool _isPressed = false;
    Tween _sequence;
    Inject<ToastManager> _manager;

    RECORD_FRIEND(HUDToastView);
};
RECORD(HUDToastView, _panels, _animation, _element, _shownAnchor, _hiddenAnchor, _button, _arrow)
COMPONENT(HUDToastView)

}  // namespace Ombrel::Tuppet
