# The market keeps its customers and its cart, whatever becomes of it while the town is rearranged.
start level 25
market order 0 egg 1 pays coins 777
look at unit s_market
wait for cars of s_market 1
tap Hud/OpenStorage
look at unit s_market
tap unit s_market
tap UnitManageWindow/Store
expect standing s_market 0
tap TemporaryStorageStockWindow/s_market
give egg 1
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Apply
wait for cars of s_market 1 within 5s
tap Places/Market
expect text MarketWindow contains 777
tap MarketWindow/Close

tap Hud/OpenStorage
look at unit s_market
tap unit s_market
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
wait for cars of s_market 1 within 5s

# A cart that was unloading drives on when the market can be seen again: after the roads were painted, after the plan,
# and after a look at the trading post's map.
look at unit s_market
wait for shows s_market crate_full within 3m
tap Hud/EditTown
wait 5s
tap TerraformingWindow/Done
wait for cars of s_market 1 within 5s
wait for shows s_market crate_full within 5m
offer h_villa
tap UnitManageWindow/Hide
wait 5s
tap UnitManageWindow/Cancel
wait for cars of s_market 1 within 5s
look at unit s_market
wait for shows s_market crate_full within 5m
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 5s
back
wait for cars of s_market 1 within 9s
