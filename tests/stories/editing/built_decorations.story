# A decoration is built of what the trucks and carts bring, and gives nothing back that was not paid for it.
start level 18
give exactly coins 10000 log 4 stone 3 rope 2 axe 1 planks 0
give bucks 50
mark
find first d_camp
wait 1s
picture shop
tap ShopContentWindow/d_camp/Buy
tap UnitManageWindow/Accept
expect stock coins -450
skip 1h
wait 2s
look at unit d_camp
tap unit d_camp
wait 1s
picture materials
expect text CompleteBuildingWindow contains "/4"
leave
give stone 1
look at unit d_camp
tap unit d_camp
tap CompleteBuildingWindow/complete
wait 3s
picture camp
expect stock log -4
expect stock axe -1
expect unit d_camp state 1

# In the storage it stays finished.
hold unit d_camp for 2s
tap UnitManageWindow/Store
wait for stored d_camp 1
open ShopContentWindow IsStock=true
tap ShopContentWindow/d_camp
tap UnitManageWindow/Accept
expect unit d_camp state 1
restart
look at unit d_camp
expect unit d_camp state 1
hold unit d_camp for 2s
tap UnitManageWindow/Sell
picture question
expect standing d_camp 1
tap MessageWindow/Green
wait 2s
expect standing d_camp 0
expect stock coins -337
expect stock xp +0
