# Chests that were in reach, but not opened, when the challenge ended are given then: all of them, and once.
only challengeevents
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
kill
start
give harvest_medal 400
mark
skip 6d
wait for window ChallengeEventCompletedWindow
wait 1s
picture over
expect stock harvest_medal -360
expect runs of challengeevents 0
# They are the player's before any of it is seen.
kill
start
wait 1s
expect stock coins +520
expect no window
restart unchanged

# The same with the game closed at the end, and the next challenge already running at the return.
player second
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
kill
start
give harvest_medal 400
mark
kill
skip 29d
start
wait for window ChallengeEventCompletedWindow
expect stock harvest_medal -400
give harvest_medal 100
tap ChallengeEventCompletedWindow/Take
wait for pressable RewardChestWindow/Collect
picture chest
tap RewardChestWindow/Collect
wait for stock coins +520
# Those of the new one stay.
expect stock harvest_medal -400
expect runs of challengeevents 1

# It ends while the chest of a stage shows, and the next stage was in reach too.
player third
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/Go
give harvest_medal 400
mark
tap Hud/Challenge
wait for window RewardChestWindow
skip 6d
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window ChallengeEventCompletedWindow
tap ChallengeEventCompletedWindow/Take
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for stock coins +520
expect runs of challengeevents 0

# A chest that was reached stays so when new homes bring citizens.
player fourth
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
leave
give harvest_medal 95
place h_cottage
place h_cottage
place h_cottage
place h_cottage
place h_cottage
place h_cottage
place h_cottage
place h_cottage
kill
start
mark
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
expect stock harvest_medal -90
leave
# The end also counts the medals that are still on their way to the counter.
mark
reward harvest_medal 270
skip 6d
wait for window ChallengeEventCompletedWindow
expect stock harvest_medal +0
expect stock coins >+200
