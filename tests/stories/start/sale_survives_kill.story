# What was sold stays sold, though the phone ends the game a day later.
start
give exactly wheat 12 coins 300
picture town
tap Hud/OpenWarehouse
expect window StockWindow
picture warehouse
tap StockWindow/wheat
expect text SellWindow/Amount 6
hold SellWindow/Plus for 2s
expect text SellWindow/Price 24
picture selling
tap SellWindow/Sell
expect no window SellWindow
expect no visible StockWindow/wheat
skip 1d
kill
start
expect stock wheat 0
expect stock coins +24
expect text Hud/Coins 324
picture next-day
