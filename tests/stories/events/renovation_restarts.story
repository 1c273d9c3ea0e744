# Whoever saw the announcement and was away at the start finds the first step open; and wherever the game ends, what was
# paid is done, and what was earned is given once.
only renovationevents
date 2027-03-07T09:00
start level 11 with events
wait for window AnnounceRenovationWindow1
kill
skip 2d
start
wait 3s
leave
wait for visible Hud/Renovation
give exactly renovation_points 400
tap Hud/Renovation
wait for window DialogWindow

# Nobody is greeted twice, and least of all in the town.
kill
start
wait 3s
expect no window
restart unchanged
leave
tap Hud/Renovation
wait for pressable Step1/Button
expect no window DialogWindow
tap Step1/Button
wait 1s
drag Step1/door to Step1/Circle
wait 1s
tap Choice/Item3
tap Choice/Select
kill
start
leave
expect renovated 1
expect stock renovation_points 370

# The second step earns a chest, which is the player's also when the game ends before it shows.
tap Hud/Renovation
wait for pressable Step2/Button
picture second_day
tap Step2/Button
wait 1s
drag Step2/window to Step2/Circle
wait 1s
tap Choice/Select
crash
start
expect renovated 1
tap Hud/Renovation
wait for pressable Step2/Button
tap Step2/Button
wait 1s
drag Step2/window to Step2/Circle
wait 1s
mark
tap Choice/Select
kill
start
leave
expect renovated 2
expect stock coins >+0
tap Hud/Renovation
wait for pressable Step3/Button
picture third_day
kill
start
leave
tap Hud/Renovation
wait for pressable Step3/Button
expect no window RewardChestWindow
back
wait for no window Renovation/RoomRenovationWindow

# The last step, and the end of the event while the game is closed.
renovate till 6
tap Hud/Renovation
wait for pressable Step6/Button
give exactly renovation_points 110
tap Step6/Button
wait 1s
drag Step6/teapot to Step6/Circle
wait 1s
tap Choice/Select
kill
skip 21d
start
wait 5s
expect stored e_tea_house 1
expect renovated 0
kill
start
wait 3s
expect stored e_tea_house 1
expect no window RewardChestWindow

# A tea house that was half done when its steps were cheaper goes on from there, with the paintbrushes of those days.
player halfway
date 2026-12-27T18:00
start level 12 with events
wait 3s
leave
renovate till 4
give exactly renovation_points 100
restart
leave
expect renovated 3
tap Hud/Renovation
wait for pressable Step4/Button
tap Step4/Button
wait 1s
drag Step4/lamp to Step4/Circle
wait 1s
tap Choice/Select
expect stock renovation_points 30
kill
skip 8d
start
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
leave
expect stock renovation_points 30
expect renovated 0
expect stored e_tea_house 0

# The game ends over the last chest: the tea house is the player's already.
player last
date 2027-03-09T09:00
start level 12 with events
leave
renovate till 6
give exactly renovation_points 110
tap Hud/Renovation
wait for pressable Step6/Button
tap Step6/Button
wait 1s
drag Step6/teapot to Step6/Circle
wait 1s
tap Choice/Select
wait for pressable RewardChestWindow/Collect
kill
start
leave
expect stored e_tea_house 1
