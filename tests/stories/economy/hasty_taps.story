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
