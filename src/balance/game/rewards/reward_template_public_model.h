#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"
#include "balance/game/rewards/treasure_public_item.h"

namespace Ombrel::Tuppet {

using RewardTemplatePublicScheme = IndexedList<TreasurePublicItem>;
extern const Section<RewardTemplatePublicScheme> RewardTemplatesSection;

/// The balance's own reward templates, followed by one for each offer, each step of an unlimited offer and each prize
/// of a roulette. The first of an id wins, except that a step replaces the templates before it.
class RewardTemplatePublicModel : public BasePublicModel<RewardTemplatePublicScheme> {
public:
    RewardTemplatePublicModel() : BasePublicModel(RewardTemplatesSection) {}

    /// Null for an unknown id.
    const TreasurePublicItem* Find(std::string_view id) const { return Content().Find(id); }

private:
    std::shared_ptr<const RewardTemplatePublicScheme> Unpack(const ISuperPublicScheme& document) const override;
};

}  // namespace Ombrel::Tuppet
