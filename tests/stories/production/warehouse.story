# The warehouse opens at a tap, calls when it can grow, and changes its shape when it has.
start
give bucks 1000
look at unit s_warehouse
expect no cloud s_warehouse
tap unit s_warehouse
expect window StockWindow
back

# What is left after the first upgrade would pay for another at the old price, but not at the new.
give nails 1 paint 2 hammer 2
wait 1s
expect cloud s_warehouse
picture calling
tap cloud s_warehouse
tap StockWindow/Upgrade
tap UpgradeStockWindow/GoOn
wait 2s
expect no cloud s_warehouse
give nails 1 paint 1 hammer 1
wait for cloud s_warehouse within 1s

tap unit s_warehouse
tap StockWindow/Upgrade
tap UpgradeStockWindow/GoOn
wait 2s
tap unit s_warehouse
tap StockWindow/Upgrade
tap UpgradeStockWindow/BuyAll
wait 2s
tap unit s_warehouse
tap StockWindow/Upgrade
tap UpgradeStockWindow/BuyAll
wait 5s
expect shows s_warehouse s_warehouse

# The fifth brings a new building, and the camera comes to see it.
look at unit s_port
tap Hud/OpenWarehouse
tap StockWindow/Upgrade
tap UpgradeStockWindow/BuyAll
wait for shows s_warehouse s_warehouse_2 within 5s
wait 1s
expect visible unit s_warehouse
picture grown
kill
start
expect shows s_warehouse s_warehouse_2
