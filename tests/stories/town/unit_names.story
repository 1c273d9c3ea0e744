# A house at the upper edge comes down until its name can be read.
seed 2
start level 3
look at unit h_cottage
drag at 640 200 by 0 330
tap unit h_cottage
picture name
expect pressable cloud h_cottage

# Two new houses are opened one right after the other: each introduces itself, the second in place of the first.
place h_plum_cottage state 0
place h_plum_cottage state 0
skip 1h
tap unit h_plum_cottage#2
tap unit h_plum_cottage#3
wait 4s
picture new_houses
expect cloud h_plum_cottage#3
expect no cloud h_plum_cottage#2

# Whatever stands at the edges leaves the name free: the town's name, the faces of the quests, the offers.
player ann
start level 12
quest 20
quest 21
look at unit h_cottage
drag at 640 360 by -480 190
tap unit h_cottage
wait 1s
picture beside_town_name
expect apart UnitHouseCloud/Body Hud/TownName
expect apart UnitHouseCloud/Body Hud/Quests
look at unit h_cottage
drag at 640 360 by 500 170
tap unit h_cottage
wait 1s
picture beside_events
expect apart UnitHouseCloud/Body Hud/TradingPost
look at unit c_bakery
drag at 640 360 by -510 -60
cloud c_bakery UnitSmartTipCloud house tip:smart:6
wait 1s
tap cloud c_bakery
wait 1s
picture tip
expect apart UnitSmartTipCloud/Body Hud/Quests
expect apart UnitSmartTipCloud/Body Hud/LevelBar

# So it does while the HUD comes back from a window that the same tap has closed.
player ben
start
tap unit field#4
drag IGroverWindows/PlantWindow/wheat to cell -40 3 to cell -39 4 to cell -38 4 to cell -37 4
wait 10s
tap unit field#4
expect window SpeedUpWindow
tap unit d_apple_tree
wait 1s
expect apart UnitDecorCloud/Body Hud/TownName

# Where a name has room beside the HUD, the town rests.
player cat
start level 20
look at unit h_cottage#3
drag at 640 360 by 575 0
wait 1s
tap unit h_cottage#3
wait 1s
picture at_edge
expect camera x -37.7

# Where it has none, the town moves. What has come under the finger is not meant by the next tap there,
look at unit h_cottage
drag at 640 360 by 384 200
wait 1s
tap unit h_cottage twice after 1.2s
expect no window

# unless the player has moved the town himself meanwhile,
look at unit h_cottage
drag at 640 360 by 384 200
wait 1s
tap unit h_cottage briefly
wait 0.4s
drag at 1024 560 by 80 0 by -80 0 briefly
tap at 1024 560
expect window MarketWindow
leave

# nor by a hold: that lifts the house.
look at unit h_cottage
drag at 640 360 by 384 200
wait 1s
tap unit h_cottage twice after 0.6s for 1.8s
expect unit h_cottage lifted
tap UnitManageWindow/Cancel

# Names also leave free what hangs below an icon.
player dan
only bigbuildingevents
date 2027-01-05T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
leave
look at unit h_cottage
drag at 640 360 by 430 90
tap unit h_cottage
wait 1s
picture below_bar
expect apart UnitHouseCloud/Body Hud/BigBuilding/Chest
