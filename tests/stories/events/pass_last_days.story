# A season that is nearly over is not announced. Whoever looks for it is told how long a purchase will be of use.
only trailpass
date 2026-12-27T12:00
start level 12 with events
wait 30s
expect no window
tap Hud/TrailPass
tap Offer/Buy
wait for window BattlePass/Valley/BattlePassAnnounceWindow
expect text Window/TimeLeft contains 20
picture offer
leave

# The next one begins the day after.
skip 1d
wait for window RewardChestWindow
leave
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow within 2m
picture next
