# The same with the game closed at each boundary: nothing that was won is lost or paid twice.
only challengeevents
date 2027-01-25T09:00
start level 12 with events
wait for window AnnounceEventChallengeWindow
give harvest_medal 35
kill
skip 23h
# The announcement has made a record, and still the event is begun: the medals of before do not count.
start
wait for window ActivateEventChallengeWindow
expect stock harvest_medal 0
tap ActivateEventChallengeWindow/Go
wait for window HarvestChallengeEventWindow
kill
start
expect no window

give harvest_medal 100
mark
tap Hud/Challenge
# A stage that the medals reach is the player's at once, while the bar is still on its way to its chest.
wait for window HarvestChallengeEventWindow
expect no window RewardChestWindow
kill
start
expect stock harvest_medal -90
expect stock coins +310
tap Hud/Challenge
wait for text HarvestChallengeEventWindow/Points "10/270"
expect no window RewardChestWindow
tap HarvestChallengeEventWindow/Go

# Who does not wait for the bar gets the chest as the window closes.
give harvest_medal 260
tap Hud/Challenge
wait for window HarvestChallengeEventWindow
tap HarvestChallengeEventWindow/Close briefly
wait for pressable RewardChestWindow/Collect
expect stock harvest_medal -360
tap RewardChestWindow/Collect
expect no window

# It ends while its window is open.
tap Hud/Challenge
wait for window HarvestChallengeEventWindow
skip 6d
wait for no window HarvestChallengeEventWindow
expect runs of challengeevents 0
expect no visible Hud/Challenge

# The next one ends while the game is closed.
player second
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
kill
skip 6d
start
wait 1s
expect runs of challengeevents 0
restart unchanged
