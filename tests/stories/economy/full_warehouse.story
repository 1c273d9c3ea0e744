# A full warehouse says so, and still takes what the player has won.
start
give exactly wheat 12 corn 4 bread 2 egg 3 chicken_feed 3
expect room for wheat 31
expect no room for wheat 32
give wheat 31
expect no room for wheat 1
expect room for coins 100
reward corn 5
wait 3s
tap Hud/OpenWarehouse
expect text StockWindow/Capacity 65/60
expect visible StockWindow/Full
picture full
tap StockWindow/stock:special
expect visible StockWindow/Empty
picture empty_tab
tap StockWindow/stock:all
restart unchanged
expect stock corn +5

# Coins take no room in it.
place d_bench
look at unit d_bench
hold unit d_bench for 2s
mark
tap UnitManageWindow/Sell
expect no window
expect stock coins >+0

# The warning leads to the upgrade.
open StockFullWindow
picture warning
tap StockFullWindow/Upgrade
expect no window StockFullWindow
expect window UpgradeStockWindow
tap UpgradeStockWindow/Close

# Selling makes room.
tap Hud/OpenWarehouse
tap StockWindow/wheat
picture selling
tap SellWindow/Sell
expect text StockWindow/Capacity 43/60
expect no visible StockWindow/Full
expect room for wheat 17

# The harvest that fills the warehouse is still on its way as the warning comes, and that counts it as it lands.
player ann
start
give exactly wheat 41 corn 4 bread 2 egg 3 chicken_feed 3
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3 to cell -38 3 to cell -37 3
  to cell -38 3 to cell -37 3 to cell -38 3 to cell -37 3
wait for window StockFullWindow within 2s
wait for text StockFullWindow/Capacity 60/60 within 3s
