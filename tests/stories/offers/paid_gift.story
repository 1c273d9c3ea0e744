# Of the "Three wishes" the third is free for whoever has paid for the second. It does not lapse with the chain.
start level 8 with offers
leave
give bucks 20
open UnlimitedOffer/UnlimitedOfferMicroInfoWindow OfferID=three_wishes
wait 1s
tap three_wishes_1/Take
wait 4s
tap three_wishes_2/Take
wait 4s
leave
mark
skip 2d
wait for window RewardMaterialTitleWindow
wait 1s
picture given
leave
expect stock lucky_coin +1
restart
expect no window
expect stock lucky_coin +1

# The game is closed at the end.
player sleeper
start level 8 with offers
leave
give bucks 20
open UnlimitedOffer/UnlimitedOfferMicroInfoWindow OfferID=three_wishes
wait 1s
tap three_wishes_1/Take
wait 4s
tap three_wishes_2/Take
wait 4s
leave
mark
kill
skip 3d
start
wait for window RewardMaterialTitleWindow
leave
expect stock lucky_coin +1

# A new level ends the chain. What nobody has paid for goes with it.
player riser
start level 10 with offers
leave
give bucks 20
open UnlimitedOffer/UnlimitedOfferMicroInfoWindow OfferID=three_wishes
wait 1s
tap three_wishes_1/Take
wait 4s
tap three_wishes_2/Take
wait 4s
leave
mark
reach level 11
expect no gifts three_wishes
expect stock lucky_coin +1

player saver
start level 10 with offers
leave
open UnlimitedOffer/UnlimitedOfferMicroInfoWindow OfferID=three_wishes
wait 1s
tap three_wishes_1/Take
wait 4s
leave
mark
reach level 11
expect stock lucky_coin +0
expect stock nails +0
