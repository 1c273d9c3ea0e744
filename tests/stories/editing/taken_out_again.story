# What was put aside together goes home together, also to the other end of the town, and whatever else is put aside
# meanwhile.
start
place field at -27 -2
place field at -27 -1
look at unit field#3
inventory
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap unit d_haystack
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Decor
look at -37 4
tap TemporaryStorageStockWindow/d_haystack
tap UnitManageWindow/Accept
picture home

# All is as before, so nothing has to be asked.
tap TemporaryStorageStockWindow/Cancel
wait for no window
expect belongings unmoved

# Once the player begins a row elsewhere, the others follow it.
look at -41 -2
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/field
tap cell -41 -1
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap cell -41 -2
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
expect unit lifted at -41 -3
picture elsewhere

# Where something else stands by now, only that field lies elsewhere.
player mower
start
look at unit field#3
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap unit d_haystack
tap cell -37 4
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
expect unit field#1 at -37 3
expect unit field#5 at -38 4
tap TemporaryStorageStockWindow/field
expect unit lifted at -38 5

# What is put aside after others came home is meant for where the player looks next. A row goes on all the same.
player carrier
start level 12
place d_haystack at -44 -4
look at -44 -4
tap Hud/OpenStorage
tap unit d_haystack#last
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/Decor
tap TemporaryStorageStockWindow/d_haystack
tap UnitManageWindow/Accept
look at unit d_bench
tap unit d_bench
tap UnitManageWindow/Store
look at -44 -4
tap TemporaryStorageStockWindow/d_bench
expect unit lifted at -42 -6
picture carried
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/field
look at -42 -8 size 9
tap cell -44 -1
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/field
tap UnitManageWindow/Accept
tap unit d_haystack#last
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/Farming
tap TemporaryStorageStockWindow/field
expect unit lifted at -44 -3

# Something else may have come to its old place. Then it comes where the player looks, though others have gone home.
player planter
start level 12
place d_haystack at -44 -4
look at unit d_bench
tap Hud/OpenStorage
tap unit d_bench
tap UnitManageWindow/Store
place d_oak at -34 5
look at -44 -4
tap unit d_haystack#last
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/d_haystack
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/d_bench
expect unit lifted at -42 -6

# A house can't go home where a flower bed lies on one corner of its ground. So its neighbour comes first.
player builder
start level 6
place h_cottage at -20 2
place h_cottage at -20 4
place d_flower_bed
look at -20 4 size 12
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Erase
tap unit h_cottage#5
tap unit h_cottage#4
tap TemporaryStorageStockWindow/Erase
look at unit d_flower_bed#last size 14
tap unit d_flower_bed#last
tap cell -19 5
tap UnitManageWindow/Accept
look at -20 5 size 12
tap TemporaryStorageStockWindow/Living
tap TemporaryStorageStockWindow/h_cottage
picture neighbour
expect unit lifted at -20 2
