// The windows whose buttons only appear for a caller who listens, which options cannot do:
//
//     ask message TITLE TEXT [friends]       ask purchase TITLE TEXT ITEM PRICE       ask slot PRICE
//     expect answers "green red"             all that the callers have heard so far
#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "stories/runner/story.h"
#include "ui/windows/engine/message_window_params.h"
#include "ui/windows/engine/purchase_window_params.h"

namespace Ombrel::Tuppet {
namespace {

// Opens windows whose buttons report back to the story, and checks what they reported. A verb
// builds the window's parameters from its words, hands them to the game over the signal bus and
// lets the game settle. Every button callback comes from Noting, which appends its answer to the
// story's memory under a running number. The condition reads those numbers back in order and turns
// them into words by indexing this array, so its order has to match that of the enum Answer.
constexpr std::string_view AnswerNames[] = {"green", "red", "close"};
enum Answer { Green, Red, Close };

std::function<void()> Noting(Story& story, Answer answer) {
    // The count is used before it goes up, so the first answer lands under "answer 0" and leaves
    // "answers" at 1. The story is held by reference and has to outlive the window.
    return [&story, answer] { story.Memory[Format("answer {0}", story.Memory["answers"]++)] = answer; };
}

template <class Params>
std::shared_ptr<Params> ReadQuestion(Story& story, Words& words) {
    const auto params = std::make_shared<Params>();
    params->TitleKey = words.Next("the key of a title");
    params->MessageKey = words.Next("the key of a text");
    params->OnGreenButtonClick = Noting(story, Green);
    params->OnCloseButtonClick = Noting(story, Close);
    params->IsCloseButtonVisible = true;
    return params;
}

OpenWindowSignal ReadRequest(Story& story, Words& words) {
    // The slot window has neither title nor text, so it is handled before ReadQuestion would ask
    // for them, and only its green button is noted.
    if (words.Take("slot"))
        return {BuySlotWindowParams::WindowName,
                std::make_shared<BuySlotWindowParams>(words.Integer(), Noting(story, Green))};
    if (words.Take("message")) {
        const auto message = ReadQuestion<MessageWindowParams>(story, words);
        message->GreenButtonTextKey = "ok";
        message->RedButtonTextKey = "windows:cancel";
        message->OnRedButtonClick = Noting(story, Red);
        message->IsFriendsMechanic = words.Take("friends");
        return {MessageWindowParams::WindowName, message};
    }
    words.Require("purchase");
    const auto purchase = ReadQuestion<ConfirmPurchaseWindowParams>(story, words);
    const auto& atlases = story.Get<SpriteAtlasManager>();
    purchase->MainSprite = atlases.GetSprite(words.Next("an item"), "items");
    purchase->GreenButtonCounter = words.Integer();
    // A price of 0 leaves the button without its coin.
    if (purchase->GreenButtonCounter > 0) purchase->ButtonSprite = atlases.GetSprite("coins", "items");
    return {ConfirmPurchaseWindowParams::WindowName, purchase};
}

void Ask(Story& story, Words& words) {
    story.Get<SignalBus>().Fire(ReadRequest(story, words));
    story.Game().Settle();
}
STORY_VERB("ask", Ask)

Finding AreAnswers(Story& story, Words& words) {
    std::vector<std::string> heard;
    for (int index = 0; index < story.Memory["answers"]; ++index)
        heard.emplace_back(AnswerNames[story.Memory[Format("answer {0}", index)]]);
    const std::string all = Join(heard, " ");
    return {all == words.Next("the answers"), Format("the answers are \"{0}\"", all)};
}
STORY_CONDITION("answers", AreAnswers)

}  // namespace
}  // namespace Ombrel::Tuppet
