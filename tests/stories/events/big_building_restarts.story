# The clock tower with the game closed at each boundary, and its end while its window is open.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
expect no window
# One tap is enough.
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
mark
tap BigBuilding/TowerMainBuildingEventWindow/Order1/Give briefly
kill
start
expect stock corn -5
expect stock builder_badge 22

give exactly builder_badge 160
tap Hud/BigBuilding briefly
# The stage is given before the bar moves.
wait for window BigBuilding/TowerMainBuildingEventWindow
expect no window RewardMaterialWindow
kill
start
expect stock lucky_coin +1
expect stock builder_badge 5
# The site shows what was built before.
wait for shows s_event_site tower_site_2
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
wait 2s
expect stock lucky_coin +1
# Other orders took the places of those that were filled, and the skipped one still waits.
tap BigBuilding/TowerMainBuildingEventWindow/Order2/Skip
kill
start
tap Hud/BigBuilding
wait for visible BigBuilding/TowerMainBuildingEventWindow/Order2/SpeedUp

skip 6d
wait for no window BigBuilding/TowerMainBuildingEventWindow
expect runs of bigbuildingevents 0
expect stock builder_badge 0

player second
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
give builder_badge 30
kill
skip 6d
start
wait 1s
expect runs of bigbuildingevents 0
expect stock builder_badge 0
restart unchanged

# The site shows that the event has begun, and leaves the window alone that is open then.
player third
date 2027-02-02T06:00
start level 14 with events
greetings 5
tap Hud/BuyBucks
wait for window Bank/MainBankWindow
skip 130m
wait for shows s_event_site tower_site_1
wait 1s
expect no visible Hud/OpenShop
