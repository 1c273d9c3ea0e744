# Stages that the badges had paid for when the event ended are given then, also when the player never came to look.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
give exactly builder_badge 160
mark
skip 6d
wait for window RewardMaterialTitleWindow
wait 1s
picture over
expect runs of bigbuildingevents 0
expect stock builder_badge 0
kill
start
wait 1s
expect no window
expect stock lucky_coin +1
restart unchanged

# The same while the game is closed, with badges for all stages.
player second
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
give builder_badge 9000
kill
skip 6d
start
wait for window RewardMaterialTitleWindow
wait 1s
picture all
tap RewardMaterialTitleWindow/Take
wait for no window RewardMaterialTitleWindow
expect stored e_clock_tower 1
restart unchanged
