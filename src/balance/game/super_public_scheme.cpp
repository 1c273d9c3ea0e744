/*
 * Reads the combined balance JSON into a map from section to decoded content, which the models
 * then query through FindSection. Parse walks the text, ReadFrom splits top-level members from
 * those inside "configs", and ReadSection picks the decoder by key. A section is identified by the
 * address of its constant, both in the table below and in the map, so it has to be listed there to
 * be read at all. ReplaceGifts can later swap one section's content without touching the others.
 */
#include "balance/game/super_public_scheme.h"

#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/events/trail_passes_public_model.h"
#include "balance/engine/features/boosters_public_model.h"
#include "balance/engine/features/content_config_model.h"
#include "balance/engine/features/friend_treasure_public_model.h"
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/features/tops_public_model.h"
#include "balance/engine/messages/complex_analysis_public_model.h"
#include "balance/engine/messages/dialogs_model.h"
#include "balance/engine/messages/notification_types_public_model.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "balance/engine/messages/onboarding_public_model.h"
#include "balance/engine/offers/action_offer_public_scheme.h"
#include "balance/engine/offers/action_public_scheme.h"
#include "balance/engine/offers/cyclic_actions_group_public_scheme.h"
#include "balance/engine/offers/payment_segment_public_scheme.h"
#include "balance/engine/offers/prize_roulette_public_scheme.h"
#include "balance/engine/offers/unlimited_offer_public_scheme.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/progress/tutorials_public_model.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "balance/game/events/news_events_public_model.h"
#include "balance/game/events/quest_event_public_model.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/events/renovation_step_group_public_model.h"
#include "balance/game/events/renovation_step_public_model.h"
#include "balance/game/events/trail_points_public_model.h"
#include "balance/game/features/ads_bell_public_model.h"
#include "balance/game/features/ads_configs_model.h"
#include "balance/game/features/avatars_public_model.h"
#include "balance/game/features/daily_bonus_public_model.h"
#include "balance/game/features/join_to_group_public_model.h"
#include "balance/game/features/museum_service_public_model.h"
#include "balance/game/features/mystery_chest_public_model.h"
#include "balance/game/features/rate_public_model.h"
#include "balance/game/formulas/speed_up_cost_public_model.h"
#include "balance/game/items/collections_public_model.h"
#include "balance/game/items/item_balance_config.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/messages/characters_public_model.h"
#include "balance/game/messages/inaction_tips_public_scheme.h"
#include "balance/game/messages/loading_tips_public_model.h"
#include "balance/game/messages/smart_tips_public_model.h"
#include "balance/game/messages/toasts_public_model.h"
#include "balance/game/offers/bank_purchases_public_model.h"
#include "balance/game/offers/bonus_purchases_public_model.h"
#include "balance/game/offers/iap_catalog_model.h"
#include "balance/game/offers/item_pack_public_model.h"
#include "balance/game/offers/money_box_model.h"
#include "balance/game/offers/purchases_public_model.h"
#include "balance/game/orders/citizen_orders_public_model.h"
#include "balance/game/orders/orders_public_model.h"
#include "balance/game/orders/presetted_order_public_model.h"
#include "balance/game/progress/daily_tasks_public_model.h"
#include "balance/game/progress/daily_tasks_rewards_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/rewards/reward_template_public_model.h"
#include "balance/game/town/citizen_buildings_public_scheme.h"
#include "balance/game/town/crops_public_model.h"
#include "balance/game/town/farm_public_model.h"
#include "balance/game/town/feed_public_model.h"
#include "balance/game/town/lamp_balance_public_model.h"
#include "balance/game/town/locations_public_model.h"
#include "balance/game/town/points_of_interesting_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "balance/game/units/unit_balance_config.h"
#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "balance/game/units/units_public_model.h"

namespace Ombrel::Tuppet {
namespace {

// clang-format off
constexpr const AnySection* KnownSections[] = {
    &AchievementsSection,
    &ActionOffersSection,
    &ActionsSection,
    &AdsBellSection,
    &AdsConfigsSection,
    &AvatarsSection,
    &BankPurchasesSection,
    &BigBuildingEventsSection,
    &BonusPurchasesSection,
    &BoostersSection,
    &ChallengeEventsSection,
    &CharactersSection,
    &CitizenBuildingsSection,
    &CitizenOrderSection,
    &CollectionsConfigSection,
    &CollectionsSection,
    &ComplexAnalysisSection,
    &ConstantsSection,
    &ContentConfigSection,
    &CropsSection,
    &CyclicActionsGroupsSection,
    &DailyBonusSection,
    &DailyTasksRewardsSection,
    &DailyTasksSection,
    &DialogsSection,
    &EventsSection,
    &FarmSection,
    &FeedSection,
    &FriendTreasureSection,
    &GiftsSection,
    &IAPCatalogSection,
    &InactionTipsSection,
    &ItemPacksSection,
    &ItemsBalanceSection,
    &ItemsSection,
    &JoinToGroupSection,
    &LampBalanceSection,
    &LevelsBalanceSection,
    &LoadingTipsConfigSection,
    &LoadingTipsSection,
    &LocationsSection,
    &MoneyBoxSection,
    &MuseumServiceSection,
    &MysteryChestSection,
    &NewsEventsSection,
    &NotificationTypesSection,
    &NotificationsSection,
    &OnboardingSection,
    &OrderPowerConfigSection,
    &OrderTemplatesSection,
    &PaymentSegmentsSection,
    &PointsOfInterestingSection,
    &PresettedOrderSection,
    &PrizeRoulettesSection,
    &PurchasesSection,
    &QuestEventsSection,
    &QuestsSection,
    &RateSection,
    &RatingEventsSection,
    &RenovationEventsSection,
    &RenovationStepGroupsSection,
    &RenovationStepsSection,
    &RewardTemplatesSection,
    &SmartTipsSection,
    &SpeedUpCostSection,
    &ToastsSection,
    &TopsSection,
    &TrailPassesSection,
    &TrailPointsSection,
    &TriggersSection,
    &TutorialsSection,
    &UnitCountByCitizenSection,
    &UnitsBalanceSection,
    &UnitsSection,
    &UnlimitedOffersSection,
    &UpgradeStockSection,
};
// clang-format on

const AnySection* SectionUnder(std::string_view key, bool isConfig) {
    // A key counts only at its own level: a Top section is not found inside "configs", nor another
    // kind outside it. Letter case is ignored, and if two listed sections shared a key at the same
    // level, the earlier one in the table would win.
    for (const AnySection* known : KnownSections)
        if ((known->Place != SectionPlace::Top) == isConfig && EqualsIgnoringCase(known->Key, key)) return known;
    // Null is an ordinary answer here; ReadSection decides whether an unknown key matters.
    return nullptr;
}

}  // namespace

// The document is filled locally and handed out only after the whole walk succeeds, so a caller
// gets either a complete document or the error, not a partly read one.
Result<SuperPublicScheme> SuperPublicScheme::Parse(std::string_view json) {
    SuperPublicScheme document;
    const Result<> read = WalkSoundJson(json, {"game.json"}, [&](Reader& from) { document.ReadFrom(from); });
    if (!read) return Failure(read.error());
    return document;
}

Result<> SuperPublicScheme::ReplaceGifts(std::string_view json) {
    const auto gifts = ParseContent(json, GiftsSection.Coding, {"gifts.json"});
    // The new text is decoded completely before the map is touched, which is what keeps the old
    // gifts in place when it fails.
    if (!gifts) return Failure(gifts.error());
    // This overwrites the gifts of the main document, or adds them if it had none. A later lookup
    // finds them under the same address as before.
    _sections[&GiftsSection] = *gifts;
    return {};
}

// A listed section that the document lacks gives null, so callers have to expect that. A section
// missing from the table throws instead, because it could not have been read from any document and
// would otherwise look merely absent. The table is searched only after the map has no entry.
AnyContent SuperPublicScheme::FindSection(const AnySection& section) const {
    if (const auto found = _sections.find(&section); found != _sections.end()) return found->second;
    if (std::ranges::count(KnownSections, &section) == 0)
        throw std::logic_error(Format("SuperPublicScheme does not list the section \"{0}\"", section.Key));
    return nullptr;
}

void SuperPublicScheme::ReadFrom(Reader& from) {
    if (from.IsNull()) return from.Refuse("an object");
    if (!from.ExpectMap()) return;
    from.ForEach([&](Reader& member) {
        // The name "configs" in any letter case is reserved for the nested object and is not
        // looked up as a section. Every other top-level member is, so a config section placed at
        // the top by mistake counts as unknown.
        if (!EqualsIgnoringCase(member.Key(), "configs")) return ReadSection(member, false);
        // The flag records that the object was there, even if it holds no sections. It is also the
        // guard for the walk below: a value that is not an object is not iterated.
        _hasConfigs = member.ExpectMap();
        if (_hasConfigs) member.ForEach([&](Reader& config) { ReadSection(config, true); });
    });
}

void SuperPublicScheme::ReadSection(Reader& from, bool isConfig) {
    const AnySection* known = SectionUnder(from.Key(), isConfig);
    if (!known) {
        // Whether an unknown key is worth a complaint depends on the reading session. Otherwise it
        // is skipped, and the remaining sections are still read.
        if (from.Session().RefusesUnknownKeys) from.Complain("unknown section");
        return;
    }

    // The entry is made before anything is decoded. A config section without "data" therefore has
    // an entry with empty content, and FindSection returns that content without consulting the
    // table. When a key occurs twice, both readings go to the same entry and the later content
    // replaces the earlier.
    AnyContent& section = _sections[known];
    // Only sections placed as Config are wrapped in an object of their own. Any other place is
    // decoded directly from the member's value, so changing a section's place also changes the
    // JSON shape expected of it.
    if (known->Place != SectionPlace::Config) {
        section = known->Coding.Read(from);
    } else if (from.ExpectMap()) {
        from.ForEach([&](Reader& member) {
            // For {"configs": {"feedbalance": {"data": ...}}} the outer key selects FeedSection
            // and only the value of "data" reaches its decoder. Other members of the wrapper are
            // passed over without a complaint from here.
            if (EqualsIgnoringCase(member.Key(), "data")) section = known->Coding.Read(member);
        });
    }
}

}  // namespace Ombrel::Tuppet
