#pragma once

#include "kit/base/wiring/inject.h"
#include "ui/components/engine/texts/bandle_text_component.h"

namespace Ombrel::Kit {
class Button;
class Image;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IGameManager;

/// All that a content view shows and does.
struct ContentParams {
    struct Text {
        /// Names the view's slot.
        std::string Key;
        /// A text key or a literal text, as `LocalizationType` says.
        std::string Value;
        ContentTextType ContentType = ContentTextType::Main;
        LocalizationTextType LocalizationType = LocalizationTextType::Default;
    };

    std::vector<Text> Texts;
    SpriteRef Sprite;
    /// For the view's button; may be empty.
    std::function<void()> OnCommmunication;
};

/// A view that is filled from one record: texts that find their slots by key, a picture, and a click. So one template
/// serves many uses. Slots that no text names are hidden, and so is the picture's container without a picture.
///
///     _offer->InitView({.Texts = {{"title", "offer:title"}}, .Sprite = chest, .OnCommmunication = open});
class BaseContentView : public Component {
public:
    virtual void InitView(ContentParams params);

    /// Null when the view has no slot of this key.
    BandleTextComponent* GetBandleTextComponent(std::string_view key);
    virtual std::span<BandleTextComponent> GetBandleTextComponents() { return BundleTextComponents; }

    void OnCommunication();

protected:
    struct TextPair {
        ContentParams::Text Text;
        BandleTextComponent* Slot;  ///< null for a text that shows nowhere
    };

    /// The last step of `InitView`; this one shows the texts. An override may call `InitView` again instead.
    virtual void AfterInitView();

    /// Pairs a text with the slot of its key.
    virtual void InitBandleTextPair(const ContentParams::Text& text);
    /// Pairs a slot with the first text of its key, which must exist.
    virtual void InitBandleTextPair(BandleTextComponent& slot);

    const ContentParams& Content() const { return _contentParams; }
    const std::vector<TextPair>& TextBundlePairs() const { return _textBundlePairs; }

private:
    void Pair(ContentParams::Text text, BandleTextComponent* slot);

    Ref<Kit::Image> Image;
    Ref<SceneObject> ImageContainer;
    Ref<Kit::Button> Button;
    std::vector<BandleTextComponent> BundleTextComponents;
    bool _forceFreeWhileTutorial = false;  // a literal "price" then reads "0"

    ContentParams _contentParams;
    std::vector<TextPair> _textBundlePairs;
    Inject<IGameManager> _gameManager;

    RECORD_FRIEND(BaseContentView);
};
RECORD(BaseContentView, Image, ImageContainer, Button, BundleTextComponents, _forceFreeWhileTutorial)

}  // namespace Ombrel::Engine
