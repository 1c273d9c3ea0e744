/*
 * Offers to restore a unit for a price, with a character and a message bubble beside the offer.
 * The texts, background and character come from the _content entry found by the unit's id. The
 * character is loaded before the window opens and released after it closes, and the pay button
 * closes the window once the build is accepted.
 */
#include "core/game/currency_name.h"
#include "features/economy/game/shortage/content_data.h"
#include "features/economy/game/shortage/message_bubble_controller.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/personage_loader_controller.h"
#include "units/engine/construction/pay_and_build_window_params.h"

namespace Ombrel::Tuppet {

/// Somebody shows what a ruin could be again, and names the price.
class PayAndBuildWindowController : public TypedWindowController<PayAndBuildWindowParams> {
public:
    void Initialize() override {
        // Both helpers need the bound scene objects and the injected pool, so they are made here
        // and not in the constructor, which is why the fields are optional.
        _person.emplace(*_charactersPool, *_customerCharacterParent);
        _bubble.emplace(*_messageBubble);
    }

private:
    const ContentData& Content() { return ContentData::Find(_content, CustomParams().UnitData.Id); }

    void OnParams() override { BigSpriteLoaders().front()->SetSpriteKey(Content().Background, false); }

    Task<> BeforeOpenHookAsync() override { return _person->LoadPersonage(Content().Personage, "", false); }

    void BeforeOpenHook() override {
        _titleTxt->Localize(Content().TitleLocalKey);
        _descriptionTxt->Localize(Content().DescriptionLocalKey);
        InitializeButton();
        // Hiding first makes Show start from the hidden state each time the window opens.
        _bubble->Hide();
        _bubble->Show();
    }

    // The hook cannot wait, so the release runs as a task.
    void AfterCloseHook() override { Tasks().Start(_person->ReleaseCharacter()); }

    void InitializeButton() {
        const ItemPairs& price = CustomParams().Price;
        // Only the first pair of the price is shown; an empty price appears as zero soft currency.
        _payButton->ShowPrice("restore", price.empty() ? ItemPair{CurrencyName::Soft, 0} : price.front(),
                              [this] { OnPayButton(); });
    }

    void OnPayButton() {
        // Build receives this same step as a callback, so the payment can be tried again. While
        // Build returns false the window stays open; without a builder it simply closes.
        if (!CustomParams().Builder || CustomParams().Build([this] { OnPayButton(); })) FireClose();
    }

    Ref<BindLocale> _titleTxt;
    Ref<BindLocale> _descriptionTxt;
    Ref<SceneObject> _messageBubble;
    Ref<SceneObject> _customerCharacterParent;
    Ref<BaseViewContentButton> _payButton;
    std::vector<ContentData> _content;

    std::optional<PersonageLoaderController> _person;
    std::optional<MessageBubbleController> _bubble;
    Inject<CharactersTemplatePool> _charactersPool;

    RECORD_FRIEND(PayAndBuildWindowController);
};
RECORD_DERIVED(PayAndBuildWindowController, BaseWindowController, _titleTxt, _descriptionTxt, _messageBubble,
               _customerCharacterParent, _payButton, _content)
COMPONENT(PayAndBuildWindowController)

}  // namespace Ombrel::Tuppet
