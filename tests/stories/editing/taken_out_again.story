# What was put aside together goes home together, also to the other end of the town.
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
picture home

# All is as before, so nothing has to be asked.
tap TemporaryStorageStockWindow/Cancel
wait for no window
expect belongings unmoved

# Once the player begins a row elsewhere, the others follow it.
look at -41 -2
tap Hud/OpenStorage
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
