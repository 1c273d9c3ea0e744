# A site that the player buys goes through its gift box to the building, and pays its reward once.
start
tap Hud/OpenShop
tap ShopWindow/Living
tap ShopContentWindow/h_cottage/Buy
tap UnitManageWindow/Accept
expect unit h_cottage#last state 0
expect stock xp +0
leave
kill
skip 1h
start
look at unit h_cottage#last
wait 1s
listen
tap unit h_cottage#last briefly
tap unit h_cottage#last briefly
expect unit h_cottage#last state 1 level 1
expect reported 1 unit_built ID=h_cottage Type=Living
expect achieved 5 1
wait 4s
expect stock xp >+0
mark
restart unchanged
wait 2s
expect stock xp +0

# The last field that the shop allows offers its seeds at once.
place h_cottage
restart
tap Hud/OpenShop
tap ShopWindow/Farming
tap ShopContentWindow/field/Buy
tap UnitManageWindow/Accept
expect no window IGroverWindows/PlantWindow
tap UnitManageWindow/Accept
tap UnitManageWindow/Accept
wait for window IGroverWindows/PlantWindow within 3s
picture seeds
drag IGroverWindows/PlantWindow/wheat to unit field#last
expect shows field#last wheat_st1
