# The warehouse grows for nails, paint and hammers: one more of each every time.
start
give exactly wheat 12 corn 4 bread 2 egg 3 chicken_feed 3
give bucks 100
tap Hud/OpenWarehouse
tap StockWindow/Upgrade
expect text UpgradeStockWindow/nails/Count 1/1
expect text UpgradeStockWindow/paint/Count 0/1
picture lacking
tap UpgradeStockWindow/paint/Buy
tap UpgradeStockWindow/hammer/Buy
expect text UpgradeStockWindow/GoOn 85
picture ready
tap UpgradeStockWindow/GoOn briefly
kill
start
expect stock nails 0
expect stock paint 0
tap Hud/OpenWarehouse
expect text StockWindow/Capacity 28/85

tap StockWindow/Upgrade
expect text UpgradeStockWindow/nails/Count 0/2
tap UpgradeStockWindow/BuyAll
expect no window
expect stock hammer 0
tap Hud/OpenWarehouse
expect text StockWindow/Capacity 28/110

# A grown town has a larger building, and more goods than the shelves show at once.
player ann
start level 20
tap Hud/OpenWarehouse
expect no visible StockWindow/dynamite
drag StockWindow/Goods by 0 340
drag StockWindow/Goods by 0 340
wait 1s
expect visible StockWindow/dynamite
picture well_stocked
