# What the season pass holds is explained at a tap.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
leave
tap Hud/TrailPass
tap AdvantagesTab
tap AdvantagesPage/Advantage1
picture advantage
tap RewardsTab
wait 1s
tap KeyPlate
picture key_reward
