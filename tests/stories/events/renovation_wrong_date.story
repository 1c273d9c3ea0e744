# A date that is a month ahead ends a renovation by mistake. It goes on with its steps, and consoles the player once.
only renovationevents
date 2027-03-09T09:00
start level 12 with events
leave
renovate till 4
quit
date 2027-04-20T09:00
start
wait for pressable RewardChestWindow/Collect
leave
expect renovated 0
quit
date 2027-03-10T09:00
start
wait 3s
expect renovated 3
mark
give exactly renovation_points 400
tap Hud/Renovation
wait for pressable Step4/Button
picture renovation
leave
give exactly renovation_points 0
skip 20d
wait 5s
expect no window
expect stock coins +0
restart unchanged
