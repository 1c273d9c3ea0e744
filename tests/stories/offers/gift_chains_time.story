# A new level brings its chain of gifts, and takes those away that are for lower ones. A chain rests and comes again.
start level 10 with offers
leave
expect gifts three_wishes
expect no gifts gift_ladder
reach level 11
wait for window UnlimitedOffer/UnlimitedOfferInfoWindow
expect gifts gift_ladder
expect no gifts three_wishes
tap gift_ladder_1/Take
wait 3s
leave
restart
expect gifts gift_ladder
skip 3d
wait 2s
expect no gifts gift_ladder
restart
expect no gifts gift_ladder
skip 11d
wait 2s
expect gifts gift_ladder
restart
leave
expect gifts gift_ladder
expect purchased gift_ladder 1
open UnlimitedOffer/UnlimitedOfferInfoWindow
wait 1s
expect pressable gift_ladder_2/Take
leave

# Gifts make nobody a payer: the first payment still comes with half as much again.
tap Hud/BuyBucks
wait 1s
expect text Bank/MainBankWindow/bucks_2/Bonus "100"
