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

# A date that is months ahead begins the next run by mistake. What is bought after that counts there, too.
player ahead
date 2027-03-09T09:00
start level 12 with events
leave
renovate till 2
give exactly bucks 50
quit
date 2027-06-01T09:00
start
wait 3s
leave
quit
date 2027-03-10T09:00
start
wait 3s
leave
tap Hud/Renovation
wait for pressable Item0/Enter
tap Item0/Enter
wait for pressable Skin1/Button
tap Skin1/Button
wait 1s
tap Choice/Item3
tap Choice/Buy
wait for pressable Skin1/Button
expect stock bucks 47
quit
skip 84d
start
wait 3s
leave
give exactly renovation_points 30
tap Hud/Renovation
wait for window DialogWindow
tap DialogWindow/Skip
wait for pressable Step1/Button
tap Step1/Button
wait 1s
drag Step1/door to Step1/Circle
wait 1s
tap Choice/Select
wait for pressable Skin1/Button
tap Skin1/Button
wait 1s
tap Choice/Item3
expect no visible Choice/Buy
