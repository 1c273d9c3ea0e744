# The clock tower, from its first order to its last stage, while the player stays in town.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
picture begun
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/TowerMainBuildingEventWindow
picture window
tap BigBuilding/TowerMainBuildingEventWindow/Shop
wait for window BigBuilding/TowerBuildingShopWindow
picture shop
tap BigBuilding/TowerBuildingShopWindow/Close
tap BigBuilding/TowerMainBuildingEventWindow/Chest_3
picture tip

# A skipped order waits, and can be had at once for money.
tap BigBuilding/TowerMainBuildingEventWindow/Order1/Skip
tap BigBuilding/TowerMainBuildingEventWindow/Later
picture skipped
mark
tap BigBuilding/TowerMainBuildingEventWindow/Order1/SpeedUp
expect stock bucks -3
expect pressable BigBuilding/TowerMainBuildingEventWindow/Order1/Give

# Its goods are there, and the points fly to the bar.
tap BigBuilding/TowerMainBuildingEventWindow/Order2/Give
wait for text BigBuilding/TowerMainBuildingEventWindow/Points "22/155"
picture delivered

# The first stage is reached. It pays, and costs the points; then the tower grows before the player's eyes.
mark
give exactly builder_badge 160
wait for pressable RewardMaterialWindow/Collect
expect stock builder_badge 5
expect stock lucky_coin +1
tap RewardMaterialWindow/Collect
wait for no window
wait 4s
picture grown
expect unit s_event_site
expect shows s_event_site tower_site_2

# All that is left at once.
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
give exactly builder_badge 2600
wait for pressable RewardMaterialWindow/Collect
expect stock builder_badge 2215
tap RewardMaterialWindow/Collect
wait for sprite RewardMaterialWindow items/paint
tap RewardMaterialWindow/Collect
wait for stock builder_badge 1445
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for stock builder_badge <1000
wait for pressable RewardMaterialWindow/Collect
expect stored e_clock_tower 1
tap RewardMaterialWindow/Collect
wait for window BigBuilding/BigBuildingEventCompletedWindow
picture completed
tap BigBuilding/BigBuildingEventCompletedWindow/Take
leave
expect no visible Hud/BigBuilding
picture tower

skip 6d
wait 1s
expect runs of bigbuildingevents 0
wait 2s
expect no visible Hud/Toast
expect stock builder_badge 0
restart unchanged
