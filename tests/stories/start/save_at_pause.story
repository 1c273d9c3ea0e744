# A phone may end a game that it has paused. Where the save at that moment fails, there is time for a second try.
start
give exactly wheat 12 coins 300
wait 10s
server failing 2
tap Hud/OpenWarehouse
tap StockWindow/wheat
tap SellWindow/Sell
wait 10s
tap StockWindow/wheat
tap SellWindow/Sell
kill
server back
start
expect stock wheat 3
