# The events that missions wait for are those of the real game: here the town counts, and not the story.
start level 16
quest 3 7 19 15
tasks 3 4 9
give exactly coins 9000 bucks 500 chicken_feed 1 wheat 20 egg 5 bread 5 corn 0

look at unit field
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3
tap unit field
drag IGroverWindows/PlantWindow/wheat to cell -39 3 to cell -38 3
expect mission 2003 2
leave

look at unit c_mill
tap unit c_mill
drag Recipes/flour to DropArea
leave
look at unit p_coop
tap unit p_coop
drag Feeds/chicken_feed to DropArea
leave
skip 1h
tap unit p_coop
drag Slot0 to Slot1
expect mission 33 1
leave
look at unit c_mill
tap unit c_mill
tap Shelves/Product
expect mission 72 1
leave

market order 0 wheat 1 pays coins 5
tap Hud/Places/Market
tap Order/Sell
expect mission 2004 1
leave

look at unit s_nameplate
tap unit s_nameplate
tap CityNameWindow/Input
type "Berrybrook" enter
tap CityNameWindow/Close
expect mission 191 1

wait for wishes >=1 within 12s
wait 1s
tap wish
wait 0.6s
tap CitizenOrderWindow/Sell
expect mission 192 1
leave

tap Places/Port
wait 3s
tap Line0/Box0/Crate
tap Line0/Send
expect mission 151 1
leave

player trader
start level 6
quest 6 9 7
tasks 9
give exactly wheat 12 egg 5 bread 5 nails 9 paint 9 hammer 9 territory_ticket 1
look at unit s_delivery
tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/Load
tap Line0/Box1Order
tap DeliveryOrderHint/Load
tap Line0/Box2Order
tap DeliveryOrderHint/Load
expect mission 2009 3
expect mission 61 1
leave
tap Hud/OpenWarehouse
tap StockWindow/Upgrade
tap UpgradeStockWindow/GoOn
expect mission 91 1
leave

tap Hud/Quest#3
tap QuestInfoWindow/Help#1
tap ExpansionZone/ExpansionZoneWindow/Ticket
leave

# What is being cleared is shown, and not the next piece.
tap Hud/Quest#3
tap QuestInfoWindow/Help#1
expect window BuildingSpeedUpWindow
leave
skip 1h
wait 2s
tap cloud zone
wait for mission 71 1 within 5s
