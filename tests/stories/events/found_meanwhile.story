# The great chest of a challenge shows a museum piece. Whoever finds that one elsewhere meanwhile gets another.
only challengeevents
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/GrandChest
picture shown
tap HarvestChallengeEventWindow/Go
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1
expect collection band pieces 4
give harvest_medal 3000
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
leave
expect collection band pieces 5

# So does whoever gets it at the end.
player late
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/GrandChest
tap HarvestChallengeEventWindow/Go
kill
start
give harvest_medal 3000
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1
expect collection band pieces 4
skip 6d
wait for window ChallengeEventCompletedWindow
tap ChallengeEventCompletedWindow/Take
wait for pressable RewardChestWindow/Collect
picture after_the_end
tap RewardChestWindow/Collect
wait for collection band pieces 5

# Whoever has completed the piece's collection for good meanwhile gets one of another.
player keeper
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/GrandChest
tap HarvestChallengeEventWindow/Go
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1 old_songbook 1
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1
expect collection band stars 5
give sea_compass 1 sea_anchor 1 sea_spyglass 1 sea_shell 1 sea_amphora 1
give toy_kite 1 toy_teddy 1 toy_dice 1 toy_yo_yo 1 toy_puzzle 1
place museum
look at unit museum#last
tap unit museum#last
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect collection attic pieces 0
give harvest_medal 3000
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
leave
wait for collection attic pieces 1 within 10s
