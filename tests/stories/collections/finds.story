# Pieces that turn up by the way: here with new land. A game that ends first owes nothing.
start level 12
happen game_zone_opened
happen game_zone_opened
wait for window RewardChestWindow
picture find
leave
wait for collection band pieces >=1 within 10s

player ann
start level 12
happen game_zone_opened
happen game_zone_opened
wait for window RewardChestWindow
kill
start
expect collection band pieces >=1

# A chest that is only shown keeps no piece from being found.
player eve
only challengeevents
date 2027-01-24T09:00
start level 12 with events
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1
skip 48h
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/Go
happen game_zone_opened
happen game_zone_opened
wait for window RewardChestWindow
leave
wait for collection band stars 1 within 10s
