# Ten things are taken off the map in the edit mode. However it is left, every unit and design exists exactly once.
start level 1
reward d_pine 2 s_nameplate_painted 1
wait 4s
inventory

# Whoever has changed nothing is asked nothing, also if he has lifted a house and put it back.
tap Hud/OpenStorage
look at unit h_cottage
tap unit h_cottage
tap UnitManageWindow/Cancel
tap TemporaryStorageStockWindow/Cancel
wait for no window within 3s

# Cancel takes all back: what was put aside, moved, and placed from the storage.
tap Hud/OpenStorage
picture opened
look at unit c_bakery
tap unit c_bakery
expect unit c_bakery lifted
picture lifted
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
expect no window CraftWithStorageWindow
tap TemporaryStorageStockWindow/Decor
expect no visible TemporaryStorageStockWindow/s_nameplate_painted
tap TemporaryStorageStockWindow/d_pine
tap UnitManageWindow/Accept
expect standing d_pine 5
tap unit d_pine#last
expect no visible UnitManageWindow/Sell
tap UnitManageWindow/Cancel
tap TemporaryStorageStockWindow/Erase
look at unit h_cottage
tap unit h_cottage
expect text TemporaryStorageStockWindow/Living/Number "1"
tap TemporaryStorageStockWindow/Apply
expect text DefaultFlyText key smpl_msg:cant_move_unit
picture house_aside
look at unit s_mall
tap unit s_mall
expect standing s_mall 1
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/TakeAll
picture take_all
tap MessageWindow/Green
expect standing d_rose_bush 0
picture all_aside
tap TemporaryStorageStockWindow/Cancel
picture undo
tap MessageWindow/Green
wait for no window
expect belongings unmoved
expect overview

# The back key asks the same, also after it has put down what was in the air. It leaves nothing behind for the next time.
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/d_bench
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/d_bench
back
back
tap MessageWindow/Red
expect standing d_bench 1
back
tap MessageWindow/Green
wait for no window
expect belongings unmoved
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Apply
expect belongings unmoved

# So does the end of the game, with things from the map and from the storage in new places.
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/d_pine
tap UnitManageWindow/Accept
look at unit h_cottage
tap unit h_cottage
tap TemporaryStorageStockWindow/h_cottage
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
kill
start
expect belongings unmoved

# Applying keeps all: the decorations are in the storage, but for one, and the house stands turned.
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/d_apple_tree
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/d_fence
tap UnitManageWindow/Cancel
look at unit h_cottage
tap unit h_cottage
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/h_cottage
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/h_cottage
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Apply briefly
kill
start
expect belongings
expect standing d_apple_tree 1
expect stored d_apple_tree 2
expect stored d_pine 6
expect stored d_rose_bush 7
expect stored s_nameplate_painted 1
expect unit h_cottage turned

# A card can be pointed at, and the help explains the mode.
open TemporaryStorageStockWindow FocusOnUnit=d_rose_bush
wait 1s
expect visible TemporaryStorageStockWindow/d_rose_bush/Outline
picture focused
tap TemporaryStorageStockWindow/Help
expect window Help/PaginatedHelpWindow
leave

# The stored decorations by their type.
open DecorStockWindow
picture decor_stock
tap DecorStockWindow/Help
expect window Help/HelpWindow
back
tap DecorStockWindow/Themed
expect visible DecorStockWindow/Empty
tap DecorStockWindow/City
expect text DecorStockWindow/d_bench/Count "2"
tap DecorStockWindow/d_bench
tap UnitManageWindow/Accept
wait for text DecorStockWindow/d_bench/Count "1"
leave
expect belongings
restart unchanged

# A row of fences ends with the edit mode: what is bought next comes into view, not beside the last fence.
player fencer
start level 12
place d_fence at -43 -3
look at unit d_fence#last
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Erase
tap unit d_fence#last
tap TemporaryStorageStockWindow/Erase
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/d_fence
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Apply
wait for no window
look at unit s_market
find another d_oak
tap ShopContentWindow/d_oak
wait 1s
expect visible unit s_market
tap UnitManageWindow/Cancel

# Outside it, a row goes on in the direction in which the player lays it.
give coins 100
look at -44 -4
find another d_fence
tap ShopContentWindow/d_fence
wait 1.5s
look at -44 -4
tap cell -47 -4
tap UnitManageWindow/Accept
tap cell -46 -4
tap UnitManageWindow/Accept
expect unit lifted at -45 -4
tap UnitManageWindow/Accept
expect unit lifted at -44 -4

# On the plan, each next piece that is down is a plot like all others.
tap UnitManageWindow/Hide
tap UnitManageWindow/Accept
tap UnitManageWindow/Accept
picture plan
expect unit d_fence#last lifted not hidden
expect unit d_fence#6 hidden
expect unit d_fence#7 hidden
tap UnitManageWindow/Cancel
expect unit d_fence#7 not hidden

# What was put aside at one end of the town and is taken out at the other comes down there.
look at unit d_bench
tap Hud/OpenStorage
tap unit d_bench
tap UnitManageWindow/Store
look at -44 -4
tap TemporaryStorageStockWindow/d_bench
wait 1s
expect visible cell -44 -4
