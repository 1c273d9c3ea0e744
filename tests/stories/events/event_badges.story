# An event's icon is marked until the player has looked in, and again when something waits there. Restarts change nothing.

# The fair: who has the ribbons is called until he has qualified.
only ratingevents challengeevents questevents bigbuildingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
kill
start
expect visible Hud/Rating/Alert
picture begun
tap Hud/Rating
wait for window FairRatingEventQualificationWindow
tap FairRatingEventQualificationWindow/Go
expect no visible Hud/Rating/Alert
reward fair_ribbon 100
wait for visible Hud/Rating/Alert within 5s
restart
expect visible Hud/Rating/Alert
tap Hud/Rating briefly
wait for window FairRatingEventQualificationWindow
kill
start
expect visible Hud/Rating/Alert
tap Hud/Rating
wait for window RewardChestWindow
leave
expect no visible Hud/Rating/Alert
restart
expect no visible Hud/Rating/Alert

# The harvest challenge: a stage can be claimed.
player challenger
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/Close
expect no visible Hud/Challenge/Alert
reward harvest_medal 300
wait for visible Hud/Challenge/Alert within 5s
restart
expect visible Hud/Challenge/Alert
picture stage
tap Hud/Challenge
wait for window RewardChestWindow
leave
expect no visible Hud/Challenge/Alert

# The lanterns: a task has a stage to collect.
player lamplighter
date 2027-02-16T09:00
start level 12 with events
wait for window QuestEvent/ActivateQuestEventWindow
kill
start
expect visible Hud/QuestEvent/Alert
tap Hud/QuestEvent
wait for window QuestEvent/LanternsQuestEventWindow
tap QuestEvent/LanternsQuestEventWindow/Close
expect no visible Hud/QuestEvent/Alert
count field_gathered 100
expect visible Hud/QuestEvent/Alert
restart
expect visible Hud/QuestEvent/Alert
tap Hud/QuestEvent
wait for pressable QuestEvent/LanternsQuestEventWindow/Task1/Collect
tap QuestEvent/LanternsQuestEventWindow/Task1/Collect
wait 2s
tap QuestEvent/LanternsQuestEventWindow/Close
expect no visible Hud/QuestEvent/Alert

# The clock tower: orders that can be filled, those that the player waits for, and the end, which no badge outlives.
player builder
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
kill
start
expect visible Hud/BigBuilding/Alert
tap Hud/BigBuilding
wait for window BigBuilding/TowerMainBuildingEventWindow
tap BigBuilding/TowerMainBuildingEventWindow/Close
expect no visible Hud/BigBuilding/Alert
expect visible Hud/BigBuilding/OrderIsReady
tap Hud/BigBuilding
tap Order1/Skip
tap Order2/Skip
tap Order3/Skip
tap BigBuilding/TowerMainBuildingEventWindow/Close
expect no visible Hud/BigBuilding/OrderIsReady
skip 1h
wait for visible Hud/BigBuilding/OrderIsReady within 3s
skip 7d
restart
expect no visible Hud/BigBuilding
