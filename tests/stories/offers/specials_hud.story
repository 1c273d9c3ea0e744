# The HUD's icons of offers, boosters and the money box.
start level 12 with offers
expect visible Hud/SpecialOffers
expect visible OfferSlot
give farmer_item 1
booster farmer_item
wait 1s
picture hud
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
expect window Actions/ActionsWindow

# As one icon gives way to the next, there is no gap between them.
back
wait 4s
tap at 1222 484
expect window Actions/ActionsWindow

# From offer to offer.
picture strip
tap Actions/ActionsWindow/OfferStrip/DiscoIcon
expect no window Actions/ActionsWindow
expect window ActionsPrizeRoulette/ActionsWindow
expect no visible ActionsPrizeRoulette/ActionsWindow/OfferStrip/DiscoIcon
tap ActionsPrizeRoulette/ActionsWindow/Next
expect no visible ActionsPrizeRoulette/ActionsWindow/OfferStrip/CabinetIcon
tap ActionsPrizeRoulette/ActionsWindow/OfferStrip/DiscoIcon
wait for pressable ActionsPrizeRoulette/ActionsWindow/Next
expect no visible ActionsPrizeRoulette/ActionsWindow/OfferStrip/DiscoIcon
tap ActionsPrizeRoulette/ActionsWindow/OfferStrip/house
expect window Actions/ActionsWindow
back
tap Hud/SpecialOffers
expect window Actions/ActionsWindow
back

open FastStartBundle
picture fast_start
tap FastStartBundle/Buy
tap TestStore/Pay
leave
expect purchased builder_set 1

# A booster runs out, and leaves the HUD.
expect visible Hud/Boosters/Picture
skip 13h
wait 2s
expect no visible Hud/Boosters/Picture
quit

# The money box counts what is sold from Thursday to Sunday.
date 2027-01-08T10:00
start
expect visible Hud/MoneyBoxIcon
expect no visible MoneyBoxIcon/Points
count delivery_order_sell 1
wait 2s
expect text MoneyBoxIcon/Points "5"
picture money_box
skip 4d
wait 2s
expect no visible Hud/MoneyBoxIcon
quit

# The strip loses an offer that ends.
player ann
date 2027-01-10T07:59
start level 12 with offers
leave
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
expect visible Actions/ActionsWindow/OfferStrip/DiscoIcon
skip 2m
wait 1s
expect no visible Actions/ActionsWindow/OfferStrip/DiscoIcon
expect pressable Card/BuyForMoney
