# A building site that is put away reminds nobody, and is still a site when it comes back.
start level 18
give exactly coins 10000 log 4 stone 4 rope 2 axe 1 planks 0
give bucks 50
find first d_camp
wait 1s
tap ShopContentWindow/d_camp/Buy
tap UnitManageWindow/Accept
wait 1s
expect reminder build
look at unit d_camp
hold unit d_camp for 2s
tap UnitManageWindow/Store
wait 2s
expect no reminder build
open ShopContentWindow IsStock=true
tap ShopContentWindow/d_camp
wait 1s
picture lifted
expect shows d_camp construction_2x2
tap UnitManageWindow/Accept
wait 1s
expect reminder build
hold unit d_camp for 2s
tap UnitManageWindow/Sell
wait 1s
expect no reminder build
