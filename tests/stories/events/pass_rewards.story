# The cat walks with the player's level, and each reward is taken once.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
tap Hud/TrailPass
tap RewardsTab
expect text RewardsPage/Level1 "1"
expect no visible KeyReward/GoldPlate
mark
tap Level0/Free/Collect
wait for stock coins +140
expect no visible Level0/Free/Collect
expect no visible Level1/Free/Collect
picture first
tap BattlePass/Valley/BattlePassWindow/Help
wait for text Help/TrailPassHelpWindow key help:trailpass:2
wait 0.5s
picture help
tap Help/TrailPassHelpWindow/Close
tap Level0/Gold
picture needs_gold
expect sprite Level3/Gold chest_bronze
tap Level3/Gold
expect text DiscoPartyInfoHint "x210"
picture chest
tap Close

season points 700
tap Hud/TrailPass
wait 2s
picture level_up
tap RewardsTab
wait 1s
picture walking

# The next great reward needs the golden trail, and is as yellow as that.
expect text KeyReward/KeyLevel "7"
expect visible KeyReward/GoldPlate
tap Level1/Free/Collect
wait for stock lucky_coin +1
kill
start
expect stock lucky_coin +1
tap Hud/TrailPass
tap RewardsTab
expect visible Level1/Free/Check
expect visible Level2/Free/Collect

# An arrow leads to the first that waits beyond the edge, be it only half a column.
season points 800
flick RewardsScroll by 600 0
wait 2s
tap Level2/Free/Collect
wait 4s
tap Level3/Free/Collect
wait 4s
tap Level4/Free/Collect
wait 4s
picture arrow
tap RewardsPage/ToRight
wait for no visible RewardsPage/ToRight
tap Level5/Free/Collect

# The last level is one large reward.
tap Close
season points 3000
tap Hud/TrailPass
tap RewardsTab
flick RewardsScroll by -600 0
flick RewardsScroll by -600 0
wait 2s
picture last
tap LastReward/Collect
wait 3s
picture treasure

# What the treasure holds follows by itself, or at a tap each.
tap RewardMaterialWindow 6 times every 0.5s
expect no window RewardMaterialWindow
leave
tap Hud/TrailPass
tap RewardsTab
tap AdvantagesTab
picture advantages
