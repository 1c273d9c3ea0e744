# The disco that ends while the player is in the bank does not come back,
start level 12 with offers
give exactly bucks 0
tap Hud/DiscoIcon
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
wait for visible RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
tap NotEnoughMoneyWindow/Bank
wait for window Bank/MainBankWindow
skip 7d
wait 2s
tap Bank/MainBankWindow/Close
wait 2s
expect no window
quit

# nor does a special offer, which would sell at no time left,
player ann
start level 12 with offers
give exactly bucks 0
tap Hud/SpecialOffers
tap Card/BuyForBucks
tap NotEnoughMoneyWindow/Bank
wait for window Bank/MainBankWindow
skip 7d
wait 2s
tap Bank/MainBankWindow/Close
wait 2s
expect no window
quit

# nor a chain of gifts.
player bob
start level 11 with offers
leave
open UnlimitedOffer/UnlimitedOfferInfoWindow
wait 1s
open Bank/MainBankWindow hiding
skip 3d
wait 2s
tap Bank/MainBankWindow/Close
wait 2s
expect no window
quit

# One that ends while its payment is open is not for sale any longer when that is cancelled.
player eve
start level 12 with offers
leave
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
skip 4d
wait 2s
tap TestStore/Cancel
wait 1s
expect no window
