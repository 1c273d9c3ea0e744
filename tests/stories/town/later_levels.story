# The next version opens buildings, trucks and roads at a later level. Whoever has them goes on with them, and comes to
# help at a friend's depot.
start level 25
give coins 9000
tap Hud/Delivery
tap Line1/Buy
leave
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1.5s
tap TradingPostLocation/Texas
tap TradingPost/BuyItemWindow/Buy
quit
amend configs/unitbalance/data/Id=s_delivery/level 40
amend configs/unitbalance/data/Id=s_port/level 40
amend configs/unitbalance/data/Id=s_mall/level 40
amend configs/unitbalance/data/Id=s_river_station/level 40
amend configs/unitbalance/data/Id=p_coop/level 40
amend units/trading_post/states/2/state/TradingPost/States/stateName=Texas/unlockLevel 40
start
expect trucks parked 2
expect ships moored 1
tap Hud/Delivery
expect window DeliveryWindow
expect pressable Line1/Box0Order
leave
tap Hud/Port
expect window PortWindow
leave
look at unit s_mall
tap unit s_mall
expect window ShoppingCenterWindow
leave
look at unit p_coop
tap unit p_coop
expect window PaddockWindow/FarmChickenWindow
leave
look at unit s_river_station
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 5s
leave
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1.5s
tap TradingPostLocation/Texas
expect window TradingPost/OrderViewWindow
leave
visit bot
look at unit s_delivery
tap unit s_delivery
expect window DeliveryWindow

# Whoever has none yet waits for the new level, at home and as a guest.
player second
start level 4
look at unit s_delivery
tap unit s_delivery
expect text NotAvailableUnitWindow/Level "40"
expect no visible Hud/Delivery
leave
visit bot
look at unit s_delivery
tap unit s_delivery
expect text NotAvailableUnitWindow/Level "40"

# What opens earlier than before does so at once.
quit
amend configs/unitbalance/data/Id=s_delivery/level 4
start
expect unit s_delivery state 1
expect visible Hud/Delivery
