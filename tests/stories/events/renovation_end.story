# The event ends over an open window: the room closes, and an unfinished renovation brings a consolation. The paintbrushes
# are kept.
only renovationevents
date 2027-03-29T07:30
start level 12 with events
leave
give exactly renovation_points 20
tap Hud/Renovation
wait for window DialogWindow
tap DialogWindow/Skip
wait for pressable Step1/Button

# The last days pay double, but only what is there can be spent.
give exactly renovation_points 3
tap Step1/Button
wait 1s
picture dear_step
drag Step1/door to Step1/Circle
wait for window Renovation/NotEnoughPointsWindow
wait 1s
picture too_few_points
back
back
wait for pressable Step1/Button
tap Step1/Button
wait 1s
drag Step1/door to Step1/Circle
wait for window Renovation/NotEnoughPointsWindow
wait 1s
tap Buttons/Market
wait for window MarketWindow
back
expect renovated 0
expect stock renovation_points 3
wait 2s
tap Hud/Renovation
wait for pressable Step1/Button

skip 1h
wait for no window Renovation/RoomRenovationWindow
wait for pressable RewardChestWindow/Collect
picture consolation
tap RewardChestWindow/Collect
wait 5s
expect no window
expect stock renovation_points 3
expect no visible Hud/Renovation
expect stored e_tea_house 0

# The end comes in the middle of the greeting, which belongs to the room.
player late
date 2027-03-29T07:30
start level 12 with events
leave
give exactly renovation_points 20
tap Hud/Renovation
wait for window DialogWindow
wait 1s
skip 1h
wait for no window Renovation/RoomRenovationWindow
wait for pressable RewardChestWindow/Collect
expect no window DialogWindow
leave
restart
expect no window

# Nothing to renovate: the help for paintbrushes leads to the list.
open Renovation/RenovationsListWindow
wait 2s
picture list
expect sprite Place/Picture BigSprites/picture_renovation_1.png
leave
open Renovation/RenovationsListWindow
wait 2s
expect sprite Place/Picture BigSprites/picture_renovation_1.png

# Who has not finished in time begins anew. The looks that he has bought are his all the same, also two runs later.
player decorator
date 2027-03-09T09:00
start level 12 with events
leave
renovate till 3
give exactly bucks 50
tap Hud/Renovation
wait for pressable Skin1/Button
tap Skin1/Button
wait 1s
tap Choice/Item3
tap Choice/Buy
wait for pressable Skin1/Button
expect stock bucks 47
leave
skip 21d
wait 3s
leave
expect renovated 0

# The next run passes without a step, and the game is closed as it ends.
skip 63d
wait 3s
leave
quit
skip 84d
start
wait 3s
leave
give exactly renovation_points 75
tap Hud/Renovation
wait for window DialogWindow
tap DialogWindow/Skip
wait for pressable Step1/Button
tap Step1/Button
wait 1s
drag Step1/door to Step1/Circle
wait 1s
tap Choice/Item2
tap Choice/Select
wait for pressable Step2/Button
tap Skin1/Button
wait 1s
picture bought_before
tap Choice/Item3
expect no visible Choice/Buy
tap Choice/Select
wait for pressable Skin1/Button

# That holds for this step alone.
wait 1s
tap Step2/Button
wait 1s
drag Step2/window to Step2/Circle
wait 1s
tap Choice/Select
wait for pressable RewardChestWindow/Collect
leave
tap Hud/Renovation
wait for pressable Skin2/Button
tap Skin2/Button
wait 1s
tap Choice/Item3
expect visible Choice/Buy
expect stock bucks 47
