# While the town is rearranged, the tray opens with what is stored, and its row stays where the player has scrolled it.
start level 12
reward d_pine 5 d_bench 5 d_oak 5 d_apple_tree 5 d_rose_bush 5 d_wildflowers 1 d_haystack 2 d_garden_tree 3 d_fence 5 d_lamp 3
wait 6s
leave
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/Cancel
tap Hud/OpenStorage
expect visible TemporaryStorageStockWindow/d_apple_tree
expect no visible TemporaryStorageStockWindow/d_rose_bush
flick at 800 90 by -500 0
wait 1s
tap TemporaryStorageStockWindow/d_rose_bush
tap UnitManageWindow/Accept
expect text TemporaryStorageStockWindow/d_rose_bush/Count "4"
picture placed
tap unit d_rose_bush#last
tap UnitManageWindow/Store
expect text TemporaryStorageStockWindow/d_rose_bush/Count "5"

# With its last card used up, the row ends with the one before.
tap TemporaryStorageStockWindow/d_wildflowers
tap UnitManageWindow/Accept
expect no visible TemporaryStorageStockWindow/d_wildflowers
expect visible TemporaryStorageStockWindow/d_fence
expect visible TemporaryStorageStockWindow/d_rose_bush
picture used_up

# Another tab begins at its start.
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/Decor
wait 0.5s
expect visible TemporaryStorageStockWindow/d_apple_tree
expect no visible TemporaryStorageStockWindow/d_rose_bush
