# A date that is a month ahead ends a challenge by mistake. It goes on with its medals and opens no chest twice.
only challengeevents
date 2027-01-26T09:00
start level 12 with events
wait for window ActivateEventChallengeWindow
kill
start
give harvest_medal 130
tap Hud/Challenge
wait for pressable RewardChestWindow/Collect
leave
expect stock harvest_medal 40
quit
date 2027-02-26T09:00
start
wait 3s
leave
quit
date 2027-01-27T09:00
start
wait 3s
expect stock harvest_medal 40
mark
tap Hud/Challenge
wait for window HarvestChallengeEventWindow
wait 2s
expect no window RewardChestWindow
picture challenge
leave
give harvest_medal 300
quit
date 2027-02-26T09:00
start
wait for window ChallengeEventCompletedWindow
kill
date 2027-01-28T09:00
start
wait 3s
leave
expect stock coins >+0
mark
tap Hud/Challenge
wait for window HarvestChallengeEventWindow
wait 2s
expect no window RewardChestWindow
leave
restart unchanged
