# The other challenge, which counts what the animals give, from its announcement to its last chest.
only challengeevents
date 2026-12-28T09:00
start level 12 with events
wait for window AnnounceEventChallengeWindow
picture announced
tap AnnounceEventChallengeWindow/Go
skip 23h
wait for window ActivateEventChallengeWindow
picture begun
tap ActivateEventChallengeWindow/Go
wait for window FarmyardChallengeEventWindow
picture window
tap FarmyardChallengeEventWindow/Help
picture help
back
tap FarmyardChallengeEventWindow/GrandChest
picture tip
tap FarmyardChallengeEventWindow/Go

give chicken_feed 1
look at unit p_coop
tap unit p_coop
drag Feeds/chicken_feed to DropArea
skip 3m
wait 2s
mark
listen
tap Slot0
wait for stock egg +1
wait for stock harvest_medal 4
wait for reported 1 item_get ID=egg Mechanick=PaddockWindow/FarmChickenWindow
wait for reported 1 item_get ID=harvest_medal Mechanick=IGrower
leave
give harvest_medal 2250
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
picture feed
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window ChallengeEventCompletedWindow
picture completed
tap ChallengeEventCompletedWindow/Take
expect stored e_golden_hen 1
place e_golden_hen
look at unit e_golden_hen
picture hen

# What a machine is fed with is no animal's gift.
player miller
date 2026-12-29T09:00
start level 30 with events
wait for window ActivateEventChallengeWindow
leave
give log 2
look at unit p_sawmill
tap unit p_sawmill
expect no visible Points1
drag Feeds/log to DropArea
drag Feeds/log to DropArea
skip 2h
wait for visible Slot0/Check
mark
tap Slot0
wait for stock beam +1
wait 2s
expect stock harvest_medal 0
