# A date that is a month ahead ends the clock tower by mistake, and it goes on with its storeys and badges.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
give exactly builder_badge 160
mark
quit
date 2027-03-03T09:00
start
wait for window RewardMaterialTitleWindow
leave
expect stock lucky_coin +1
quit
date 2027-02-03T09:00
start
wait for shows s_event_site tower_site_2
expect stock builder_badge 5
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
wait 2s
picture tower
expect stock lucky_coin +1
leave
restart unchanged
