# What an event gives or sells reaches the town: bought decorations, a prize in its box, a reward that needs no box.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with triggers and events
trigger 36
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window DialogWindow
picture builder
leave
look at unit s_event_site
tap unit s_event_site
wait for window BigBuilding/TowerMainBuildingEventWindow
tap BigBuilding/TowerMainBuildingEventWindow/Shop
wait for window BigBuilding/TowerBuildingShopWindow
give exactly bucks 10
tap BigBuilding/TowerBuildingShopWindow/ut:ttl:e_lantern_tree
wait for window NotEnoughMoneyWindow
leave

give exactly bucks 100
mark
tap Hud/BigBuilding
tap BigBuilding/TowerMainBuildingEventWindow/Shop
wait for window BigBuilding/TowerBuildingShopWindow
tap BigBuilding/TowerBuildingShopWindow/ut:ttl:e_lantern_tree
expect unit lifted
picture placing
tap UnitManageWindow/Accept
expect stock bucks -45
expect no unit lifted

purchase_unit e_bandstand bucks 56
expect stock bucks -45
expect stored e_bandstand 0
purchase_unit e_bandstand bucks 55
expect stock bucks -100
expect stored e_bandstand 1
leave

place e_clock_tower state 0
look at unit e_clock_tower
picture boxed
tap unit e_clock_tower
wait 3s
expect unit e_clock_tower state 1
picture unpacked

mark
invent d_gift like c_mill with BuildReward for Build
place d_gift state 0
wait 2s
expect unit d_gift state 1
expect stock xp >+0
