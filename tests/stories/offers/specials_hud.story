# The HUD's icons of offers, boosters and the money box.
start level 12 with offers
expect visible Hud/SpecialOffers
expect visible OfferSlot
give farmer_item 1
booster farmer_item
wait 1s
picture hud
tap Hud/OfferSlot
expect window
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
