/*
 * Checks a purchase button against a store that becomes ready on command. The button is built from
 * a layout, given its products, and watched through its label and whether it can be pressed.
 * Readiness comes through an observable in the store, which outlives the button.
 */
#include "platform/engine/store/purchase_button_component.h"

#include "platform/engine/store/i_purchase_manager.h"
#include "support/canvas_test.h"

namespace Ombrel::Tuppet {
namespace {

// Offers a readiness switch and prices, while the rest does nothing or returns empty values.
struct PricesOnlyStore : IPurchaseManager {
    void Purchase(const std::string&) override {}
    bool IsPurchaseInProgress() const override { return false; }
    Observable<bool>& Initialized() override { return IsReady; }
    std::optional<ProductMeta> GetProductMeta(std::string_view) const override { return {}; }
    std::string GetLocalizedPrice(std::string_view id) const override {
        // The two prices differ so that the label tells which product the button took.
        return id == "chest" ? "USD 4.99" : "USD 0.99";
    }
    std::string GetLocalizedPriceByToken(std::string_view) const override { return {}; }

    Observable<bool> IsReady;
};

using PurchaseButton = CanvasTest;

TEST_F(PurchaseButton, WaitsForTheStoreAndThenShowsThePriceOfItsLastProduct) {
    container.Bind<PricesOnlyStore>().As<IPurchaseManager>();
    // The store is fetched by its own type to reach the switch, and it has to be the same object
    // that the button gets through the interface.
    Observable<bool>& isReady = container.Get<PricesOnlyStore>().IsReady;
    Show(R"({"name": "Buy", "use": "Common/PurchaseButton"})");
    const auto look = [this] { return std::pair(The<Label>("Text").Text(), The<Button>("Buy").IsInteractable()); };

    // The second product replaces the first before the store is ready, so the price shown later
    // must be that of the chest, USD 4.99.
    for (const char* product : {"pouch", "chest"}) The<PurchaseButtonComponent>("Buy").Init(product);
    EXPECT_EQ(look(), std::pair(std::string("loading"), false));
    isReady.Set(true);
    EXPECT_EQ(look(), std::pair(std::string("USD 4.99"), true));

    // The store changes once more after the button is destroyed. Nothing is compared here: the
    // test passes if the change no longer reaches the dead component.
    Named("Buy").Destroy();
    isReady.Set(false);
}

}  // namespace

}  // namespace Ombrel::Tuppet
