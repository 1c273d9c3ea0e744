# A search leads to where an item is made, or to the shop when nothing makes it yet.
start level 5
find item bread
wait for window CraftWithStorageWindow within 3s
wait 0.5s
picture bread

# From one workshop's window to another's.
find item cheese
wait 2s
expect window CraftWithStorageWindow
expect visible CraftWithStorageWindow/cheese
leave

find item carrot
wait for window IGroverWindows/PlantWindow within 3s
leave

find item wool
wait for visible ShopContentWindow/p_sheepfold within 5s

# To a home that can be had next, and not to one of which all stand.
find item citizens
wait for text ShopContentWindow key Living within 5s
wait for visible ShopContentWindow/h_gold_cottage/Outline
leave

# What can't be built says so, and a prize is found in the storage.
find first e_fair_cup
expect no window
picture nowhere
reward e_fair_cup 1
wait 3s
find another e_fair_cup
expect text ShopContentWindow key Storage
leave

visit bot
find item bread
wait for town home
wait for window CraftWithStorageWindow within 10s

# What comes by ship or by cart is found where it arrives, and a building site where it stands.
player ann
start level 20
find item banana
wait for window PortWindow within 5s
leave
find item rope
wait for window TradingPost/TradingPostWindow within 8s
leave
demolish c_bakery
place c_bakery state 0
find item bread
wait for window BuildingSpeedUpWindow within 3s
