# A grown town is taken off the map altogether, and comes back whole, however the edit mode is cut short.
start level 20
place d_wildflowers
wait 15s
inventory
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/City
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/Production
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/Special
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
expect standing s_market 0
skip 1h
wait 5s
open TemporaryStorageStockWindow Category=Decor
expect visible TemporaryStorageStockWindow/d_apple_tree

# A search opens the shop while a thing from a card is lifted.
tap TemporaryStorageStockWindow/d_apple_tree
find first h_cottage
expect window ShopContentWindow
expect belongings unmoved
leave
traffic for 10s

# Another town is loaded meanwhile.
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/h_cottage
visit bot
visit home
expect overview
expect belongings unmoved

# A skin that was only tried is not put aside with its unit.
look at unit d_wildflowers
tap Hud/OpenStorage
tap unit d_wildflowers
tap UnitManageWindow/Skin#3
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/d_wildflowers
expect no shows d_wildflowers flowers_yellow
tap UnitManageWindow/Skin#2
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Apply
restart unchanged
expect belongings
look at unit d_wildflowers
expect shows d_wildflowers flowers_white
