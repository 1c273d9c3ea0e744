# A price is paid only by a finger that came down after the player could see it, wherever the one before was.
start level 17
give bucks 200 coins 5000
place c_dairy state 0
look at unit c_dairy#last
wait 1s
mark
tap cloud c_dairy#last slipping 8 0 twice
expect window BuildingSpeedUpWindow
picture site
leave
tap cloud c_dairy#last twice by 25 0
expect window BuildingSpeedUpWindow
leave
tap cloud c_dairy#last twice for 0.4s
expect window BuildingSpeedUpWindow
expect stock bucks +0
leave

# Who wants many of the same gets them: two packs a second, and three fields or fences.
open BuyItemPackWindow ItemId=lucky_coin
mark
tap BuyItemPackWindow/Pack#2/Buy 5 times every 0.5s
expect stock bucks -110
leave

player mason
start level 6
give exactly coins 5000
place h_cottage
place h_cottage
place h_cottage
place h_cottage
place h_cottage
place h_cottage
restart
mark
tap Hud/OpenShop
tap ShopWindow/Farming
tap ShopContentWindow/field/Buy
tap UnitManageWindow/Accept 3 times every 0.33s
leave
expect stock coins -30
find another d_fence
tap ShopContentWindow/d_fence/Buy
mark
tap UnitManageWindow/Accept 6 times every 0.33s
leave
expect stock coins -30

# An offer opens by itself where the player was about to tap.
player clara
start level 12 with offers
give exactly bucks 100
give wheat 2000
open StockFullWindow
tap StockFullWindow/Close briefly
wait 0.3s
wait 0.3s
wait 0.3s
tap at 930 120
expect window Actions/ActionsWindow
expect stock bucks 100
tap at 930 120
expect stock bucks 55
