# The warehouse and the route map offer the gold track, and the pass's own bonuses work once it is bought.
only trailpass
date 2027-01-04T12:00
start level 14 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
tap Hud/OpenWarehouse
wait for pressable StockWindow/BuyPass
picture warehouse
tap StockWindow/Close
look at unit trading_post
tap unit trading_post
wait for pressable BuyPass
picture routes
tap BuyPass
tap Window/Buy
tap TestStore/Pay
wait for pressable Enjoy
tap Enjoy
expect no visible BuyPass
leave
give qv_boost_barn_2 1
tap Hud/OpenWarehouse
expect no visible StockWindow/BuyPass
expect text StockWindow/BonusText contains "+20"
picture bonus

# The upgrade counts the bonus as the warehouse itself does.
expect text StockWindow/Capacity contains /516
give nails 20 paint 20 hammer 20
tap StockWindow/Upgrade
expect text UpgradeStockWindow/GoOn contains 558
picture upgrade
tap UpgradeStockWindow/GoOn
tap Hud/OpenWarehouse
expect text StockWindow/Capacity contains /558
