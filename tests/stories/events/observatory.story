# The other big building, from its start to its last stage.
only bigbuildingevents
date 2027-01-05T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
picture begun
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/ObservatoryMainBuildingEventWindow
picture window
tap BigBuilding/ObservatoryMainBuildingEventWindow/Shop
wait for window BigBuilding/ObservatoryBuildingShopWindow
picture shop
tap BigBuilding/ObservatoryBuildingShopWindow/Close
tap BigBuilding/ObservatoryMainBuildingEventWindow/Later
tap BigBuilding/ObservatoryMainBuildingEventWindow/Later
tap BigBuilding/ObservatoryMainBuildingEventWindow/Later
picture dome
tap BigBuilding/ObservatoryMainBuildingEventWindow/Later
picture finished

give exactly builder_badge 160
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for no window
wait 4s
expect shows s_event_site observatory_site_2
picture grown
tap Hud/BigBuilding
wait for window BigBuilding/ObservatoryMainBuildingEventWindow
give exactly builder_badge 2600
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for stock builder_badge 1445
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for stock builder_badge <1000
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for window BigBuilding/BigBuildingEventCompletedWindow
wait 1s
picture completed
tap BigBuilding/BigBuildingEventCompletedWindow/Take
leave
expect stored e_observatory 1
