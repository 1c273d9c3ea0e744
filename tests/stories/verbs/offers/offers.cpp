// The money box and the chains of gifts.
#include "offers/engine/unlimited/unlimited_offers_manager.h"
#include "offers/game/bank/money_box_manager.h"
#include "state/engine/offers/payments_private_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Lets a story set the points of the money box and check them, and check whether a chain of gifts
// runs. Points are set in the private model but read through the manager, so the check sees what
// the manager reports.
void SetSavings(Story& story, Words& words) { story.Get<PaymentsPrivateModel>().SetMoneyBoxPoint(words.Integer()); }
STORY_VERB("savings", SetSavings)

Finding HasSavings(Story& story, Words& words) {
    const int points = story.Get<MoneyBoxManager>().Points();
    return {words.Compared().Holds(points), Format("the money box holds {0}", points)};
}
STORY_CONDITION("savings", HasSavings)

Finding DoGiftsRun(Story& story, Words& words) {
    Finding finding{false, "these chains run:"};
    const std::string wanted = words.Next("a chain of gifts");
    // Goes on after a match, so that the finding names all running chains.
    for (const auto& offer : story.Get<UnlimitedOffersManager>().GetRunningOffers()) {
        finding.Holds |= offer->Id == wanted;
        finding.Seen += " " + offer->Id;
    }
    return finding;
}
STORY_CONDITION("gifts", DoGiftsRun)

}  // namespace
}  // namespace Ombrel::Tuppet
