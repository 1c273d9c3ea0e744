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
give exactly builder_badge 700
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
expect stock builder_badge 700
quit
date 2027-02-09T09:00
start
wait for window RewardMaterialTitleWindow
leave
expect stock lucky_coin +1
restart unchanged

# The same with a date ahead: the event that it began has its points when its time comes.
player second
only ratingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give exactly fair_ribbon 60
quit
date 2027-02-12T09:00
start
wait 3s
leave
give exactly fair_ribbon 70
quit
date 2027-01-13T09:00
start
wait 3s
leave
expect stock fair_ribbon 60
quit
date 2027-02-12T10:00
start
wait 3s
leave
expect stock fair_ribbon 70

# What the gold track of the present season gives does not end with an old one.
player third
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
tap Hud/TrailPass
tap AdvantagesTab
tap Advantage1/Buy
tap Window/Buy
tap TestStore/Pay
wait for pressable Enjoy
tap Enjoy
tap RewardsTab
tap Level0/Gold/Collect
wait 2s
leave
quit
date 2026-12-20T12:00
start
wait 3s
leave
quit
date 2027-01-05T12:00
start
wait 3s
leave
expect stock qv_boost_barn_1 1
