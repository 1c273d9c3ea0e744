# At the end all earned rewards that were not taken are given, the last one too, and the next season begins.
only trailpass
date 2027-01-24T12:00
start level 12 with events
tap Hud/TrailPass
season points 80
count feed_complete egg 6
expect season points 100
tasks 1 4 5
mark
skip 21h
wait for window RewardChestWindow
picture rewards
tap RewardChestWindow
wait 4s
picture opened
tap Collect
wait for stock coins +140
expect stock lucky_coin +1
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
expect season points 0
restart
expect no window
# The badge counts the new season alone.
expect text Hud/TrailPass "1"
expect stock lucky_coin +1
