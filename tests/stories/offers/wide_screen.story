# On a long phone there is room for more: the gift that can be taken is as large as the others, and of the special offers
# only the one in the middle can be bought.
screen 1600 720
date 2027-01-09T10:00
start level 20 with offers
open UnlimitedOffer/UnlimitedOfferInfoWindow
wait 2s
picture gifts
tap at 640 660
tap at 640 660
mark
tap gift_ladder_1/Take
wait for stock coins >+0
wait 3s
leave

tap Hud/SpecialOffers
wait 1s
picture offers
tap Dots/Dot1
tap Dots/Dot1
tap Dots/Dot1
