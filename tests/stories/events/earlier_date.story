# A start with a date that is weeks back begins an event that is long over. When the date is right again, the present one
# has its points, and nothing of the other's.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
give exactly builder_badge 160
mark
quit
date 2026-12-09T09:00
start
wait 3s
leave
expect stock builder_badge 0
give exactly builder_badge 30
quit
date 2027-02-03T09:00
start
wait 3s
leave
expect stock builder_badge 160

# Whoever comes back only after its end gets what those points have reached.
quit
date 2026-12-09T10:00
start
wait 3s
leave
expect stock builder_badge 30
quit
date 2027-02-09T09:00
start
wait for window RewardMaterialTitleWindow
leave
expect stock lucky_coin +1
restart unchanged
