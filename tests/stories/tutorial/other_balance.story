# Whoever changes the balance may ask for more than the first lessons lead to. Each lesson lets go of what can't be done, and
# the town is free.

# Level 2 brings feed, the mill makes more than before, and the coop has two hens. So some feed is left over.
amend configs/levelsbalance/data/level=2/reward "100:coins,2:bucks,1:chicken_feed"
amend configs/itembalance/data/Id=chicken_feed/out 4:chicken_feed
amend units/p_coop/states/1/state/FeedAnimals/StartSlotCount 2
start with tutorial
follow until taught Hens
expect stock egg 2
expect stock chicken_feed 3

# The bakery wants more wheat than there is. Only a drop into it counts as an attempt, and the offer to buy the rest is seen
# without the hand.
player baker
amend configs/itembalance/data/Id=bread/receipt 9:wheat
allow "HighlightHudElementCommand"
allow "c_feed_mill, which the player can't buy"
start with tutorial
mark
follow until tutorial Welcome step 22
wait for pointer drag
drag pointer by 0 30
drag pointer by 0 30
drag pointer by 0 30
drag pointer by 0 30
expect tutorial Welcome
follow
wait 1s
expect no pointer
picture offer
tap BuyItemDialog/Close
follow
tap BuyItemDialog/Close
follow
tap BuyItemDialog/Close
expect tutorial Welcome
follow
wait for tutorial Cottage within 5s
follow until tutorial TownName step 3
leave
expect overview
expect stock bucks +0

# The next sale still brings the level, and the shop what the lesson has left out.
tap Hud/Places/Market
tap MarketWindow/Sell
