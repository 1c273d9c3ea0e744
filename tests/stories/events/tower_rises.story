# The tower's first rise is the event's finest moment, and no announcement covers it.
only bigbuildingevents trailpass
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
tap BigBuilding/TowerMainBuildingEventWindow/Close
wait 15s
tap Hud/BigBuilding
wait 6s
give exactly builder_badge 160
wait for pressable RewardMaterialWindow/Collect
tap RewardMaterialWindow/Collect
wait for shows s_event_site tower_site_2 within 10s
wait 1.5s
picture risen
expect no window
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow within 10s
