# A challenge, from its announcement to its last chest and its end, while the player stays in town.
only challengeevents
date 2027-01-25T09:00
start level 12 with events
wait for window AnnounceEventChallengeWindow
picture announced
tap AnnounceEventChallengeWindow/Go
give harvest_medal 35
listen
skip 23h
wait for window ActivateEventChallengeWindow
# The medals of an earlier challenge do not count.
expect stock harvest_medal 0
expect reported 1 item_spent ID=harvest_medal Mechanick=challengeeventsBurn
picture begun
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
expect text HarvestChallengeEventWindow/Points "0/90"
wait for no visible Hud/Coins within 1s
# A chest tells at a tap what is in it.
tap HarvestChallengeEventWindow/GrandChest
expect text HarvestChallengeEventWindow/Tip/Rewards "1 300"
expect visible HarvestChallengeEventWindow/Tip/bucks
picture window
tap HarvestChallengeEventWindow/Go

give harvest_medal 50
tap Hud/Challenge
wait for text HarvestChallengeEventWindow/Points "50/90"
# What it told has gone with it.
expect no visible HarvestChallengeEventWindow/Tip
picture progress
tap HarvestChallengeEventWindow/Go

# Two stages at once: their chests come one after the other, and the rest of the medals stays.
mark
give harvest_medal 330
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
expect stock harvest_medal 290
picture chest
tap RewardChestWindow/Collect
wait for stock harvest_medal 20
wait for pressable RewardChestWindow/Collect
# All that the stage promised, not only the first of it.
expect count RewardChestWindow/Rewards >0
tap RewardChestWindow/Collect
wait for text HarvestChallengeEventWindow/Points "20/630"
picture third
expect stock coins >+140
tap HarvestChallengeEventWindow/Go

give harvest_medal 1870
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for stock harvest_medal 0
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window ChallengeEventCompletedWindow
picture completed
tap ChallengeEventCompletedWindow/Take
expect no window
expect no visible Hud/Challenge

# The end takes nothing more and opens nothing.
skip 6d
wait 1s
expect runs of challengeevents 0
wait 2s
expect no visible Hud/Toast
restart unchanged
