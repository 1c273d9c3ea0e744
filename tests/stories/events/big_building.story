# The clock tower, from its first order to its last stage, while the player stays in town.
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
picture begun
tap BigBuilding/ActivateBuildingEventWindow/Go
expect no window
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
picture window
tap BigBuilding/TowerMainBuildingEventWindow/Shop
wait for window BigBuilding/TowerBuildingShopWindow
picture shop
tap BigBuilding/TowerBuildingShopWindow/Close
tap BigBuilding/TowerMainBuildingEventWindow/Chest_3
picture tip
tap BigBuilding/TowerMainBuildingEventWindow/Order1/Skip
tap BigBuilding/TowerMainBuildingEventWindow/Later
picture skipped
