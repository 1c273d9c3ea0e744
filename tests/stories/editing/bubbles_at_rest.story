# While the town is rearranged, a bubble is a part of its building: a tap on it opens nothing and takes no move back.
start level 12
market order 0 egg 1 pays coins 77
give egg 9
look at unit s_market size 9
wait 1s

# In the edit mode it lifts the building.
tap Hud/OpenStorage
look at unit c_bakery
tap unit c_bakery
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
look at unit s_market size 9
tap cloud s_market
expect unit s_market lifted
expect no window MarketWindow
picture lifted
tap UnitManageWindow/Accept
expect unit c_bakery turned
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
wait for no window

# While another is moved, the tap goes over to it; while one is bought, it only says where to.
look at unit c_bakery
hold unit c_bakery for 2s
look at unit s_market size 9
tap cloud s_market
expect unit s_market lifted
expect no window MarketWindow
tap UnitManageWindow/Cancel
wait for no window
offer h_villa
wait for camera resting
look at unit s_market size 9
tap cloud s_market
expect unit h_villa lifted
expect no window MarketWindow
tap UnitManageWindow/Cancel
wait for no window
tap cloud s_market
expect window MarketWindow

# Nor does it take anybody away from the roads.
leave
tap Hud/EditTown
tap TerraformingWindow/HideMain
look at unit s_market size 9
tap cloud s_market
expect no window MarketWindow
