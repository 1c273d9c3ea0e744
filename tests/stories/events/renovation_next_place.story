# A finished place stays finished: the next run brings another, and once all are finished, the event says so and pays for
# the paintbrushes. These come from the announcement to the end, and what is left then becomes coins.
only renovationevents
date 2027-03-01T09:00
start level 11 with events

# Between the runs the customers bring none.
market order 0 egg 1 pays coins 20 renovation_points 2
give egg 9
tap Places/Market
expect count Rewards/Material 1
tap Order/Sell
wait 2s
leave
expect stock renovation_points 0

# They do as soon as the tea house is announced.
skip 6d
wait for window AnnounceRenovationWindow1
leave
market order 0 egg 1 pays coins 20 renovation_points 2
tap Places/Market
expect count Rewards/Material 2
tap Order/Sell
wait for stock renovation_points 2
leave

# The tea house is finished on its last day.
skip 21d
wait 3s
leave
renovate till 6
give exactly renovation_points 150
tap Hud/Renovation
wait for pressable Step6/Button
tap Step6/Button
wait 1s
drag Step6/teapot to Step6/Circle
wait 1s
tap Choice/Item2
tap Choice/Select
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window DialogWindow
tap DialogWindow/Skip
wait for visible Album/Done
tap Album/Done
wait 2s
expect stored e_tea_house 1
expect stock renovation_points 40
back
wait for no window Renovation/RoomRenovationWindow

# The last paintbrushes become coins.
mark
skip 1d
wait for window RewardMaterialTitleWindow
wait 1s
picture leftovers
leave
expect stock renovation_points 0
expect stock coins >+300

# Twelve weeks after the first run the second place comes, and the first is still as it was left.
skip 61d
wait for window AnnounceRenovationWindow2
wait 1s
picture announced
leave
skip 1d
wait 3s
leave
open Renovation/RenovationsListWindow
wait 2s
picture list
