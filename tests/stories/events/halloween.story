# Each October ends with a big building that has sounds of its own.
only bigbuildingevents
date 2027-10-26T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
expect sound halloween
picture begun
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/HalloweenMainBuildingEventWindow
expect sound night
picture window
tap BigBuilding/HalloweenMainBuildingEventWindow/Shop
wait for window BigBuilding/HalloweenBuildingShopWindow
expect sprite BigBuilding/HalloweenBuildingShopWindow button_green
picture shop
give exactly bucks 70
tap BigBuilding/HalloweenBuildingShopWindow/e_giant_pumpkin_preview
tap UnitManageWindow/Accept
expect unit e_giant_pumpkin
expect stock bucks 10
leave

give exactly builder_badge 160
tap Hud/BigBuilding
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for no window
wait 4s
expect shows s_event_site halloween_site_2
picture grown

# Who stops here keeps what was earned. Who goes on gets the house.
give exactly builder_badge 3000
quit
skip 6d
start
wait for pressable RewardMaterialTitleWindow/Take
picture missed
tap RewardMaterialTitleWindow/Take
leave
expect stored e_halloween 1
