# Who taps twice in a hurry means what lay under the finger before, and not the price that has come there.
start level 17
give bucks 200
place h_cottage state 0
look at unit h_cottage#last
wait 1s
mark
tap cloud h_cottage#last twice
expect window BuildingSpeedUpWindow
expect stock bucks +0
leave

# The bakery lies where its window sells another box.
look at unit c_bakery
drag at 200 300 by 122 -152
tap at 762 208 twice
expect window CraftWithStorageWindow
expect stock bucks +0
leave

# The counters come back where these windows have had their cross.
tap Hud/Star
tap LevelInfoWindow/Close twice after 0.5s
expect no window
tap Hud/OpenFriends
tap FriendsWindow/Close twice after 0.5s
expect no window

# A card of the shop lies where a building is then placed.
tap Hud/OpenShop
tap ShopWindow/Decor
wait 1s
drag at 640 300 by 338 0
wait 1s
tap at 978 80 twice after 0.6s
expect unit lifted
expect stock coins +0
tap UnitManageWindow/Cancel

# The second pack is another purchase, and so is the next field.
open BuyItemPackWindow ItemId=lucky_coin
tap BuyItemPackWindow/Pack#2/Buy twice
expect stock bucks -22
leave

# Who goes on tapping wants it.
open BuyItemPackWindow ItemId=lucky_coin
mark
tap BuyItemPackWindow/Pack#2/Buy twice after 0.8s
expect stock bucks -44
leave

# One tap too many on what closes the last window reaches nothing that comes back there: no shop, no market,
player finisher
start level 5
tap Hud/OpenStorage
wait 1s
tap TemporaryStorageStockWindow/Cancel twice after 0.45s
expect no window
tap Hud/OpenStorage
wait 1s
tap TemporaryStorageStockWindow/Cancel 4 times every 0.28s
expect no window
dialog 5
wait 1s
tap at 1000 60 3 times every 0.4s
expect no window

# and no bakery that the window has hidden. The next tap is meant.
look at unit c_bakery
drag at 640 500 by -20 -285
wait 1s
reward material bread 1
wait for pressable RewardMaterialWindow/Collect within 10s
tap RewardMaterialWindow/Collect twice after 0.45s
expect no window
tap unit c_bakery
expect window CraftWithStorageWindow
leave

# Whoever has seen it gets it at once, and what lies beside a window was never out of sight.
tap Hud/OpenStorage
wait 1s
tap TemporaryStorageStockWindow/Cancel twice after 1s
expect window ShopWindow
leave
look at unit c_bakery
drag at 640 500 by -590 0
wait 1s
tap Hud/OpenFriends
wait 1s
tap at 44 370 twice after 0.45s
expect window CraftWithStorageWindow
