# In the edit mode the town hall can be put back like any building, and a colour goes with the moves that are taken back.
start level 20
place d_wildflowers
look at unit d_wildflowers
tap Hud/OpenStorage
tap unit d_wildflowers
tap UnitManageWindow/Skin#3
tap UnitManageWindow/Accept
expect shows d_wildflowers flowers_yellow
look at unit s_city_hall
tap unit s_city_hall
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/s_city_hall
wait 3s
expect window TemporaryStorageStockWindow
tap UnitManageWindow/Cancel
look at unit d_wildflowers
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
wait 4s
expect visible unit d_wildflowers
expect no shows d_wildflowers flowers_yellow

# What is applied stays, also on one that came from its card.
tap Hud/OpenStorage
tap unit d_wildflowers
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/d_wildflowers
tap UnitManageWindow/Skin#3
tap UnitManageWindow/Accept
kill
start
look at unit d_wildflowers
expect no shows d_wildflowers flowers_yellow
tap Hud/OpenStorage
tap unit d_wildflowers
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/d_wildflowers
tap UnitManageWindow/Skin#3
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Apply
restart unchanged
look at unit d_wildflowers
expect shows d_wildflowers flowers_yellow
