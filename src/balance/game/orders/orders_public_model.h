#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// Which kinds of goods an order asks for, and in what shares.
struct OrderTemplatePublicItem {
    std::string Type;
    /// Its weight when a template is picked at random.
    int Weigth = 0;
    int MinLevel = 0;
    int MaxLevel = 0;
    std::string RawTemplate;

    std::vector<std::pair<std::string, float>> Template;
    void AfterReading();
};
RECORD_KEYS(OrderTemplatePublicItem, (Type, "type"), (Weigth, "weigth"), (MinLevel, "minLevel"), (MaxLevel, "maxLevel"),
            (RawTemplate, "template"))

using OrderTemplatesPublicScheme = std::vector<OrderTemplatePublicItem>;
extern const Section<OrderTemplatesPublicScheme> OrderTemplatesSection;

/// How often one producer's goods are ordered, from a player level on.
struct OrderPowerConfigItem {
    int Level = 0;
    std::string UnitId;
    /// How many entries the producer gets in the order generator's sequence.
    int CardCount = 0;
    std::string RawWeigthItems;

    /// Shares that add up to 1.
    std::vector<float> WeigthItems;
    void AfterReading();
};
RECORD_KEYS(OrderPowerConfigItem, (Level, "minLevel"), (UnitId, "buildId"), (CardCount, "cardCount"),
            (RawWeigthItems, "weigthItems"))

using OrderPowerConfigScheme = std::vector<OrderPowerConfigItem>;
extern const Section<OrderPowerConfigScheme> OrderPowerConfigSection;

struct OrderPublickScheme {
    OrderTemplatesPublicScheme Templates;
    OrderPowerConfigScheme PowerConfig;
};
RECORD(OrderPublickScheme, Templates, PowerConfig)

/// What the order generators draw from. It changes only with a document that carries both of its tables.
class OrdersPublicModel : public BasePublicModel<OrderPublickScheme> {
public:
    OrdersPublicModel() : BasePublicModel({.DataName = "orders"}) {}

    std::vector<const OrderTemplatePublicItem*> GetTemplates(std::string_view orderType, int level) const;

    /// The producer's last row that the level has reached, or null.
    const OrderPowerConfigItem* GetConfigForPower(std::string_view unitId, int level) const;

    /// -1 for a template that is not one of this model's own.
    int GetTemplateIndex(const OrderTemplatePublicItem& orderTemplate) const;

private:
    std::shared_ptr<const OrderPublickScheme> Unpack(const ISuperPublicScheme& document) const override;
};

}  // namespace Ombrel::Tuppet
