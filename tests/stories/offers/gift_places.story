# The board moves on by one place after each step; the short row stays, and ends with a celebration.
start level 15 with offers
leave
open UnlimitedOffer/UnlimitedOfferMiniInfoWindow OfferID=lantern_path
wait 1s
picture board
tap lantern_path_1/Take
wait 4s
picture moved_on
expect purchased lantern_path 1
expect pressable lantern_path_2/Take
close UnlimitedOffer/UnlimitedOfferMiniInfoWindow
restart
player ann
start level 8 with offers
leave
open UnlimitedOffer/UnlimitedOfferMicroInfoWindow OfferID=three_wishes
wait 1s
picture short_row

# A wish costs banknotes: their counter leads to the bank, and back.
tap Hud/BuyBucks
wait for window Bank/MainBankWindow within 5s
tap Bank/MainBankWindow/Close
wait 1s
tap three_wishes_1/Take
wait 4s
picture second_wish
give bucks 5
tap three_wishes_2/Take
wait 4s
tap three_wishes_3/Take
wait 4s
picture finished
close UnlimitedOffer/UnlimitedOfferMicroInfoWindow
expect purchased three_wishes 3
restart
open UnlimitedOffer/UnlimitedOfferMicroInfoWindow
wait 1s
expect no window UnlimitedOffer/UnlimitedOfferMicroInfoWindow

# That chain comes only once.
skip 3d
restart
expect no gifts three_wishes
