# The next version asks for less than this player has done. The season pays its task at the start, and once. It
# stays done where the version after that asks for more.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
leave
count feed_complete egg 5
quit
amend trailpass/2/tasks/type=day1/mission/value 3
start
kill
start
expect season points 20
expect text Hud/TrailPass/Rewards/Count "2"
tap Hud/TrailPass
wait for visible Daily1/Check
picture season
leave
count feed_complete egg 1
expect season points 20
quit
amend trailpass/2/tasks/type=day1/mission/value 9
start
tap Hud/TrailPass
wait for visible Daily1/Check
leave

# Those that have gone give way to others, and the rest stay as they are.
quit
amend trailpass/2/tasks/type=month/id 99
amend trailpass/2/tasks/id=10/id 91
amend trailpass/2/tasks/id=11/id 92
start
tap Hud/TrailPass
wait for visible month/Task99
expect visible week/Task9
expect visible week/Task91
expect visible Daily1/Check
leave
count market_order_sell 4

# The challenge calls for the chest that can be had now.
player second
only challengeevents questevents
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
tap HarvestChallengeEventWindow/Go
give harvest_medal 80
expect no visible Hud/Challenge/Alert
quit
amend challengeevents/1/rewards/0/points 4
start
wait for visible Hud/Challenge/Alert
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for text HarvestChallengeEventWindow/Points contains "8/"
tap HarvestChallengeEventWindow/Go
expect no visible Hud/Challenge/Alert

# So it does with points that the player has seen there already.
give harvest_medal 20
tap Hud/Challenge
wait for text HarvestChallengeEventWindow/Points contains "28/"
tap HarvestChallengeEventWindow/Go
quit
amend challengeevents/1/rewards/1/points 1
start
wait for visible Hud/Challenge/Alert
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for text HarvestChallengeEventWindow/Points contains "10/"
tap HarvestChallengeEventWindow/Go
expect no visible Hud/Challenge/Alert

# The tasks of the quest fair are paid in its window. What was collected stays so, also where it asks for more.
player third
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
leave
count feed_complete egg 12
count market_order_sell 5
tap Hud/QuestEvent
tap Task4/Collect
wait for stock lantern_spark 10
leave
expect no visible Hud/QuestEvent/Alert
outdate_fair
restart
quit
amend questEvents/1/tasks/id=4/stages/1/points 12
amend questEvents/1/tasks/id=2/stages/0/points 4
start
wait for visible Hud/QuestEvent/Alert
tap Hud/QuestEvent
wait for pressable Task2/Collect
picture lanterns
tap Task4/Collect
wait for stock lantern_spark 30
tap Task2/Collect
wait for stock lantern_spark 40
leave
quit
amend questEvents/1/tasks/id=4/stages/1/points 20
amend questEvents/1/tasks/id=2/stages/0/points 9
start
count feed_complete egg 10
count market_order_sell 5
expect no visible Hud/QuestEvent/Alert
