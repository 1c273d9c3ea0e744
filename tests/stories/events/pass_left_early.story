# The pass is closed while its bar still fills, and then just as the cat gets up: both get there the next time.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
tap Hud/TrailPass
tap RewardsTab
wait 1s
tap BattlePass/Valley/BattlePassWindow/Close
season points 40
tap Hud/TrailPass briefly
wait 0.5s
tap BattlePass/Valley/BattlePassWindow/Close briefly
wait 3s
tap Hud/TrailPass
wait 4s
expect text LevelText "3"
expect text BarText "0 / 150"

tap RewardsTab briefly
wait 0.3s
tap BattlePass/Valley/BattlePassWindow/Close briefly
wait 2s
tap Hud/TrailPass
tap RewardsTab
wait 8s
picture arrived
expect apart RewardsPage/Pose RewardsPage/Level0
expect no apart RewardsPage/Pose RewardsPage/Level2

# The same with another page in its place.
tap TasksTab
season points 190
tap RewardsTab briefly
wait 0.3s
tap AdvantagesTab
wait 1s
tap RewardsTab
wait 8s
expect no apart RewardsPage/Pose RewardsPage/Level3

# It walks while he leaves and earns more, and then goes on. The next season has it back at the start.
player second
date 2027-01-25T07:50
start level 12 with events
leave
tap Hud/TrailPass
tap RewardsTab
wait 1s
tap BattlePass/Valley/BattlePassWindow/Close
season points 100
tap Hud/TrailPass
tap RewardsTab briefly
wait 2.5s
tap BattlePass/Valley/BattlePassWindow/Close briefly
wait 1s
season points 190
tap Hud/TrailPass
tap RewardsTab
wait 9s
expect no apart RewardsPage/Pose RewardsPage/Level3
season points 400
tap TasksTab
tap RewardsTab briefly
wait 2.5s
skip 15m
wait 3s
leave
tap Hud/TrailPass
tap RewardsTab
expect no apart RewardsPage/Pose RewardsPage/Level0
wait 9s
picture next_season
expect no apart RewardsPage/Pose RewardsPage/Level0
