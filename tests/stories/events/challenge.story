# A challenge, from its announcement to its last chest and its end, while the player stays in town.
date 2027-01-25T09:00
start level 12 with events
wait for window AnnounceEventChallengeWindow
picture announced
tap AnnounceEventChallengeWindow/Go
skip 23h
wait for window ActivateEventChallengeWindow
picture begun
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
picture window
tap HarvestChallengeEventWindow/Go
give harvest_medal 50
picture hud
tap Hud/Challenge
wait 3s
picture progress
tap HarvestChallengeEventWindow/Go
give harvest_medal 100
tap Hud/Challenge
wait for window RewardChestWindow
picture chest
