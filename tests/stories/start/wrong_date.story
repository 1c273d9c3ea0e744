# One start with a wrong date on the computer spoils no more than that day. A season that ended by mistake has paid its
# rewards, and goes on with its points.
only trailpass
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
leave
season points 250
quit
date 2027-02-04T12:00
start
wait for window RewardChestWindow
leave
quit
date 2027-01-05T12:00
start
wait 2s
leave
expect season points 250
tap Hud/TrailPass
picture season
leave
restart unchanged
skip 21d
wait 2s
expect no window RewardChestWindow

# The daily bonus, the daily tasks and the limits of adverts.
player second
date 2029-01-04T12:00
start level 12 with triggers
tasks 1 4 5
skip 12h
wait for window DailyBonus/DailyBonusLiteWindow
tap DailyBonus/DailyBonusLiteWindow/Day1
leave
advert
skip 30m
advert
expect no advert
quit
date 2027-01-04T12:00
start
expect advert
tasks 1 4 5
count field_gathered wheat 20
skip 12h
wait for window DailyBonus/DailyBonusLiteWindow
tap DailyBonus/DailyBonusLiteWindow/Day2
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
tap DailyBonus/DailyBonusLiteWindow/Close
wait for window RewardMaterialTitleWindow

# The game's clock ends in January 2038, and the game goes on.
player third
date 2038-02-01T12:00
start level 12 with triggers and events
wait 3s
leave
give coins 5
wait 20s
mark
crash
start
expect stock coins +0

# A season that has ended by mistake twice has paid each prize once.
player fourth
date 2027-01-06T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
leave
season points 250
give exactly lucky_coin 0
quit
date 2027-02-04T12:00
start
wait for window RewardChestWindow
leave
quit
date 2027-01-07T12:00
start
wait 3s
leave
expect stock lucky_coin 1
season points 400
quit
date 2027-02-05T12:00
start
wait 3s
leave
quit
date 2027-01-08T12:00
start
wait 3s
leave
expect season points 400
expect stock lucky_coin 1
season points 2100
skip 20d
wait 2s
leave
expect stock lucky_coin 1
restart unchanged

# What the gold track of the present season gives does not end with an old one.
player fifth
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
