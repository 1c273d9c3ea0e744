# The golden extras come with the first stages, and their page tells what acts and from when the rest does. They are
# small at first; larger ones take over later.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
tap Hud/TrailPass
tap AdvantagesTab
expect text Advantage1/Stage key trail_pass:waiting
expect text Advantage2/Stage contains "1"
expect text Advantage3/Stage contains "2"
picture for_sale

tap Advantage1/Buy
tap Window/Buy
tap TestStore/Pay
wait for pressable Enjoy
tap Enjoy
wait 1s
expect no visible Advantage1/Check
picture bought
tap RewardsTab
tap Level0/Gold/Collect
wait 2s
leave
tap Hud/TrailPass
tap AdvantagesTab
expect visible Advantage1/Check
expect sprite Advantage1/Icon qv_boost_barn_1
expect text Advantage1/Stage key trail_pass:more_from_stage
expect no visible Advantage2/Check
picture first_acts

# Two tasks of the first day are enough for all three.
tap Close
season points 40
tap Hud/TrailPass
tap RewardsTab
tap Level1/Gold/Collect
wait 2s
leave
tap Hud/TrailPass
tap RewardsTab
tap Level2/Gold/Collect
wait 2s
leave
tap Hud/TrailPass
tap AdvantagesTab
expect visible Advantage2/Check
expect visible Advantage3/Check
picture all_act
tap Close
season points 550
tap Hud/TrailPass
tap RewardsTab
flick RewardsScroll by -120 0
wait 2s
tap Level5/Gold/Collect
wait 2s
leave
expect stock qv_boost_barn_2 1
tap Hud/TrailPass
tap AdvantagesTab
expect sprite Advantage1/Icon qv_boost_barn_2
expect no visible Advantage1/Stage
picture large_one

# A season that had ended by mistake goes on with them, and so does a town in which other stages gave them.
leave
quit
date 2027-02-04T12:00
start
wait for window RewardChestWindow
leave
expect stock qv_boost_barn_2 0
quit
date 2027-01-05T12:00
start
wait 2s
leave
expect stock qv_boost_barn_2 1
expect stock qv_boost_market_1 1
give qv_boost_mall_1 -1
restart
expect stock qv_boost_mall_1 1
