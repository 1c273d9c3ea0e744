# A chain of gifts: free, for an advert, for banknotes and for money. Each step is given and counted once.
start level 11 with offers
leave
give exactly bucks 20
mark
open UnlimitedOffer/UnlimitedOfferInfoWindow OfferID=gift_ladder
wait 1s
# Who has looked at the last step and comes back finds the first.
drag at 640 360 by -500 20
wait 1s
drag at 640 360 by 500 20
wait 1s
tap gift_ladder_1/Take briefly
kill
start
leave
expect stock coins >+149
expect purchased gift_ladder 1

mark
open UnlimitedOffer/UnlimitedOfferInfoWindow OfferID=gift_ladder
wait 1s
adverts fail
tap gift_ladder_2/Take
wait 1s
expect purchased gift_ladder 1
adverts work
tap gift_ladder_2/Take
tap Advert/Close
wait 1s
expect purchased gift_ladder 1
tap gift_ladder_2/Take
wait for visible Advert/Collect
tap Advert/Collect
expect purchased gift_ladder 2
wait 1s
picture collecting
wait 4s
expect stock lucky_coin >+0
picture next_step

give exactly bucks 3
tap gift_ladder_3/Take
expect purchased gift_ladder 2
expect window
picture short_of_money
give exactly bucks 20
back briefly
wait 0.3s
tap gift_ladder_3/Take
expect stock bucks 20
wait 1s
# Both goods are the player's at once, and their icons leave one after the other.
tap gift_ladder_3/Take briefly
expect stock nails >+0
expect stock paint >+0
expect count FlyingRewards/ParentToReward 1
wait 0.3s
expect count FlyingRewards/ParentToReward 2
# The others move up to where they stay.
wait 1.7s
expect centred gift_ladder_5 Steps
wait 2.5s
expect centred gift_ladder_5 Steps
picture moved_up
expect stock bucks 5
expect purchased gift_ladder 3
expect analytics Unlim_Offer_Reward >0

tap gift_ladder_4/Take
wait 4s
tap gift_ladder_5/Take
tap TestStore/Cancel
expect purchased gift_ladder 4
tap gift_ladder_5/Take
tap TestStore/Decline
expect window MessageWindow
back
expect purchased gift_ladder 4
mark
store stalls
tap gift_ladder_5/Take
tap TestStore/Pay
expect visible PurchaseBlocker/Cover
kill
start
leave
expect stock bucks >+49
expect purchased gift_ladder 5
restart
expect purchased gift_ladder 5

open UnlimitedOffer/UnlimitedOfferInfoWindow OfferID=gift_ladder
wait 1s
tap gift_ladder_6/Take
wait 5s
expect no window UnlimitedOffer/UnlimitedOfferInfoWindow
expect purchased gift_ladder 6
