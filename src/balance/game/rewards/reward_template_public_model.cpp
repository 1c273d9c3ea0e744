/*
 * Gathers reward templates from up to four sections into one table. `Unpack` starts with the
 * document's own templates, then adds action offers, steps of unlimited offers and roulette
 * prizes, skipping a section that is absent. `TemplateOf` gives the rewards of the last three the
 * same form as the own rows. The order of the sources matters, because steps replace what was
 * gathered before them.
 */
#include "balance/game/rewards/reward_template_public_model.h"

#include "balance/engine/offers/action_offer_public_scheme.h"
#include "balance/engine/offers/prize_roulette_public_scheme.h"
#include "balance/engine/offers/unlimited_offer_public_scheme.h"

namespace Ombrel::Tuppet {
namespace {

using Templates = std::vector<TreasurePublicItem>;

TreasurePublicItem TemplateOf(const std::string& id, const OfferRewardScheme& reward) {
    TreasurePublicItem made;
    made.Id = id;
    made.RawMainItems = reward.Reward;
    made.RawItemsScaleFactor = reward.RewardItemsScaleFactor;
    made.DefaultScaleFactor = reward.RewardDefaultScaleFactor;
    made.ScaleLevelFrequency = reward.RewardScaleLevelFrequency;
    made.GrowsFrom = reward.RewardGrowsFrom;
    // This template is filled by hand, not read as a record, so the hook has to be called here,
    // after the raw fields are set.
    made.AfterReading();
    return made;
}

void AddSteps(Templates& templates, const UnlimitedOffersPublicScheme& offers) {
    // Steps are gathered apart so that the erasing below touches only templates from earlier
    // sources. Two steps with the same id both stay.
    Templates steps;
    for (const auto& [id, offer] : offers)
        for (const UnlimitedOfferRewardsPublicScheme& step : offer.Steps) steps.push_back(TemplateOf(step.Id, step));

    // A step takes the place of any earlier template with its id, whether that came from the own
    // table or from an action offer.
    std::erase_if(templates, [&](const TreasurePublicItem& earlier) {
        return std::ranges::count(steps, earlier.Id, &TreasurePublicItem::Id) > 0;
    });
    templates.insert(templates.end(), steps.begin(), steps.end());
}

void AddPrizes(Templates& templates, const PrizeRoulettesPublicScheme& roulettes) {
    for (const auto& [id, roulette] : roulettes)
        for (const PrizeItemScheme* prize : roulette.GetAllPrizes())
            templates.push_back(TemplateOf(prize->RewardKey, *prize));
}

}  // namespace

std::shared_ptr<const RewardTemplatePublicScheme> RewardTemplatePublicModel::Unpack(
    const ISuperPublicScheme& document) const {
    Templates templates;
    if (const auto own = document.Find(RewardTemplatesSection)) templates = own->Rows();
    // The offer's key becomes the template's id, the same id that `PurchasePublicItem::ForOffer`
    // sets as the product's reward.
    if (const auto offers = document.Find(ActionOffersSection))
        for (const auto& [id, offer] : *offers) templates.push_back(TemplateOf(id, offer));
    if (const auto offers = document.Find(UnlimitedOffersSection)) AddSteps(templates, *offers);
    if (const auto roulettes = document.Find(PrizeRoulettesSection)) AddPrizes(templates, *roulettes);

    // Reached when the sections are absent and also when those present hold no rewards.
    if (templates.empty()) return nullptr;
    return std::make_shared<RewardTemplatePublicScheme>(std::move(templates));
}

}  // namespace Ombrel::Tuppet
