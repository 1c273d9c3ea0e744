// The windows that come unasked. Templates are the only users, so there is no header.
#include <list>

#include "balance/engine/features/gifts_public_model.h"
#include "features/account/game/prompts/gifts_manager.h"
#include "features/account/game/prompts/level_prompts.h"
#include "features/economy/game/items/materials_lists.h"
#include "flow/engine/daily_bonus/base_gift_windows.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/controllers/prompt_windows.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

/// Somebody hands the operators' gift over.
class GiftFromAdminWindowController : public BaseGiftFromAdminWindowController {
    // The loader needs the pool and the container, so it is made here and not with the window.
    // Both hooks below use it without a check and rely on this having run.
    void Initialize() override { _person.emplace(*_charactersPool, *_characterContainer); }

    void BeforeOpenHook() override {
        _items->SetupRewardItems(CustomParams().Items);
        // A gift without a character shows its items alone.
        if (!CustomParams().Character.empty())
            OpeningTasks().Start(_person->LoadPersonage(CustomParams().Character, "Happy", false));
    }

    // The character is given back only after the window has closed, so it stays in view until
    // then.
    void AfterCloseHook() override { Tasks().Start(_person->ReleaseCharacter()); }

    Ref<SceneObject> _characterContainer;
    Ref<RewardsListSetupBehaviour> _items;
    Inject<CharactersTemplatePool> _charactersPool;
    std::optional<PersonageLoaderController> _person;

    RECORD_FRIEND(GiftFromAdminWindowController);
};
RECORD_DERIVED(GiftFromAdminWindowController, BaseGiftFromAdminWindowController, _characterContainer, _items)
COMPONENT(GiftFromAdminWindowController)

/// A notice of the operators.
class DevelopersAppealPopupController : public TypedWindowController<DevelopersAppealParams> {
    void BeforeOpenHook() override {
        const GiftPublicScheme* notice = CustomParams().Scheme;
        // Without a notice the texts stay as they are, but closing still runs the callback.
        if (!notice) return;
        _header->Localize(notice->HeaderText);
        _title->Localize(notice->Text);
        _description->Localize(notice->Text2);
    }

    void BeforeCloseHook() override {
        // The callback is taken out of the parameters before it is called, so a second closing
        // finds it empty. As it hangs on the closing and not on a button, it runs whichever way
        // the player leaves.
        if (const auto collect = std::exchange(CustomParams().OnCollect, {})) collect();
    }

    Ref<BindLocale> _header;
    Ref<BindLocale> _title;
    Ref<BindLocale> _description;

    RECORD_FRIEND(DevelopersAppealPopupController);
};
RECORD_DERIVED(DevelopersAppealPopupController, BaseWindowController, _header, _title, _description)
COMPONENT(DevelopersAppealPopupController)

/// Offers the update with its reward. A forced one has no way out.
class UpdateGameWindowController : public BaseUpdateGameWindowController {
    void BeforeOpenHook() override {
        // The button for later is offered only while the update is optional.
        OfferAnswer(*_updateLaterBttn, !CustomParams().Force, {});
        _message->SetTextKey(CustomParams().Force ? "update_game:needed" : "update_game:offered");
        // The reward is empty when the window is opened after a failed start, or when none could
        // be generated. The present then stands in for the list of items.
        _present->SetActive(CustomParams().Reward.empty());
        _reward->SetupRewardItems(CustomParams().Reward);
    }

    Ref<Button> _updateLaterBttn;
    Ref<Label> _message;
    Ref<RewardsListSetupBehaviour> _reward;
    /// For a reward that cannot be told yet.
    Ref<SceneObject> _present;

    RECORD_FRIEND(UpdateGameWindowController);
};
RECORD_DERIVED(UpdateGameWindowController, BaseUpdateGameWindowController, _updateLaterBttn, _message, _reward,
               _present)
COMPONENT(UpdateGameWindowController)

/// Every way out of it but joining puts the invitation off.
class JoinToGroupWindowController : public TypedWindowController<JoinToGroupWindowParams> {
public:
    void Join() {
        // Joining comes before closing: it sets the mark to `Answered`, so the SkipWindow call
        // that the closing brings finds the mark and leaves it alone.
        _manager->RequestToGameGroup();
        FireClose();
    }

private:
    void BeforeOpenHook() override { _reward->SetupRewardItems(CustomParams().Reward); }
    void BeforeCloseHook() override { _manager->SkipWindow(); }

    Ref<RewardsListSetupBehaviour> _reward;
    Inject<JoinToGroupManager> _manager;

    RECORD_FRIEND(JoinToGroupWindowController);
};
RECORD_DERIVED(JoinToGroupWindowController, BaseWindowController, _reward)
COMPONENT(JoinToGroupWindowController, Join)

/// The townsfolk ask whether the player likes the game.
class EvaluateGameWindowController : public BaseEvaluateGameWindowController {
public:
    // One of the people in the window: whom to load, under which object, and whether to mirror
    // them.
    struct WindowContent {
        std::string _personageName;
        Ref<SceneObject> _personageParentPosition;
        bool _rotationFlipped = false;
    };

private:
    void BeforeOpenHook() override {
        // The loaders are made at the first opening and used again at later ones. A list never
        // moves its elements, so a loader keeps its address while a task of it is running.
        if (_people.empty())
            for (const WindowContent& content : _contents)
                _people.emplace_back(*_charactersPool, *content._personageParentPosition);
        // The loaders were added in the order of `_contents`, so walking through both side by side
        // gives each person their own place. This holds as long as `_contents` keeps its length
        // after the first opening.
        auto person = _people.begin();
        for (const WindowContent& content : _contents) {
            // A scale of -1 along x mirrors the parent, and with it the person loaded under it.
            content._personageParentPosition->SetLocalScale({content._rotationFlipped ? -1.f : 1.f, 1});
            OpeningTasks().Start(person++->LoadPersonage(content._personageName, "", false));
        }
    }

    void AfterCloseHook() override {
        // Only the characters are given back; the loaders stay in the list for the next opening.
        for (PersonageLoaderController& person : _people) _releasing.Start(person.ReleaseCharacter());
    }

    // A like settles the question for good and goes on to the store's review.
    void OnClickLikeBttn() override { _manager->RequestStoreReview(); }
    // A dislike only stores the current level. Given at level 5, with 5 and 10 on the list, it
    // lets the question return at level 10.
    void OnClickDislikeBttn() override { _manager->RescheduleRate(); }

    std::vector<WindowContent> _contents;
    std::list<PersonageLoaderController> _people;
    TaskScope _releasing;
    Inject<CharactersTemplatePool> _charactersPool;
    Inject<StoreReviewManager> _manager;

    RECORD_FRIEND(EvaluateGameWindowController);
};
RECORD(EvaluateGameWindowController::WindowContent, _personageName, _personageParentPosition, _rotationFlipped)
RECORD_DERIVED(EvaluateGameWindowController, BaseEvaluateGameWindowController, _contents)
COMPONENT(EvaluateGameWindowController)

}  // namespace Ombrel::Tuppet
