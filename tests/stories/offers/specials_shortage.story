# Who runs short of something is offered it, and then not again for some days.
start level 12 with offers
give wheat 2000
open StockFullWindow
tap StockFullWindow/Close
expect window Actions/ActionsWindow
expect special more_shelves on
expect text Actions/ActionsWindow/Ribbon key offer:title:more_shelves
back
open StockFullWindow
tap StockFullWindow/Upgrade
tap UpgradeStockWindow/Close
expect no window
skip 7h
wait 2s
expect special more_shelves off
open StockFullWindow
tap StockFullWindow/Close
expect no window

# A new run starts with fresh limits.
skip 3d
wait 2s
open StockFullWindow
tap StockFullWindow/Close
expect special more_shelves on
give bucks 100
tap Card/BuyForBucks
leave
expect special more_shelves off
expect stock nails +4

# A house that the player can pay for, and one that is too dear.
skip 7h
wait 2s
give exactly coins 100000
find first d_wildflowers
tap ShopContentWindow/d_wildflowers/Buy
tap UnitManageWindow/Cancel
expect no window
give exactly coins 0
find first d_wildflowers
tap ShopContentWindow/d_wildflowers/Picture
tap UnitManageWindow/Cancel
expect special short_of_coins on
expect window Actions/ActionsWindow
picture coins
back
quit

# Who lacks banknotes finds them there, too.
player eve
start level 24 with offers
leave
give exactly coins 5000 bucks 85
find first d_balloon
tap ShopContentWindow/d_balloon/Picture
tap UnitManageWindow/Cancel
expect special short_of_coins on
picture banknotes
tap Second/BuyForMoney
tap TestStore/Pay
wait for stock bucks 125 within 5s
quit

# The same for a building that waits for materials or coins.
player ann
start level 12 with offers
open CompleteBuildingWindow RequiredMaterials='[{"Key": "coins", "Value": 1}]'
tap CompleteBuildingWindow/Close
expect no window
open CompleteBuildingWindow RequiredMaterials='[{"Key": "coins", "Value": 900000}]'
tap CompleteBuildingWindow/Close
expect special roof_time on
expect window Actions/ActionsWindow
picture roof
quit

# Who goes to the bank for the coins is only asked after that.
player bob
start level 12 with offers
open ExpansionZone/ExpansionZoneWindow CostData='[{"Key": "coins", "Value": 90000}]'
back
expect special new_land on
picture land
quit

# Who has paid for land is not short of what it cost.
player tom
start level 12 with offers
leave
place h_cottage
place h_cottage
place h_cottage
place h_cottage
give exactly coins 1500 axe 2 saw 2 shovel 1
look at -27 21
tap at 960 248
tap Expand
leave
expect stock coins 0
tap Hud/BuyCoins
back
wait 2s
expect no special new_land on
expect no window
quit

# Nor is he who could have paid for it, and then spends his coins on something else.
player ida
start level 12 with offers
leave
place h_cottage
place h_cottage
place h_cottage
place h_cottage
give exactly coins 1500 axe 2 saw 2 shovel 1
look at -27 21
tap at 960 248
expect window ExpansionZone/ExpansionZoneWindow
back
give exactly coins 10
tap Hud/BuyCoins
back
wait 2s
expect no special new_land on
expect no window
