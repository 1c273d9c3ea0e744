# A finished place stays finished: the next run brings another, and once all are finished, the event says so and pays for
# the paintbrushes. Until then these come at any time, and what is left is for the next place.
only renovationevents
date 2027-03-01T09:00
start level 11 with events
give egg 9

# A place that waits for its run says so, without a bar of progress.
open Renovation/RenovationsListWindow
wait 2s
expect text Renovation/RenovationsListWindow/Condition key renovationslist:notstarted
expect visible Renovation/RenovationsListWindow/Waits
expect no visible Renovation/RenovationsListWindow/Bar
picture waiting
tap Leave

# The customers bring some before the first run, too.
market order 0 egg 1 pays coins 20 renovation_points 2
tap Places/Market
expect count Rewards/Material 2
picture brush
tap Order/Sell briefly
wait 0.5s
picture flying
wait for stock renovation_points 2
leave
skip 6d
wait for window AnnounceRenovationWindow1
leave
expect count Hud/Announcement 1

# The tea house is finished on its last day.
skip 21d
wait 3s
leave

# Its question mark can be hit beside the next place too.
open Renovation/RenovationsListWindow
wait 1s
tap Item1/Frame
wait 1s
tap Item1/Frame
tap Item1/Frame
picture beside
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

# The last paintbrushes are kept.
skip 1d
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait 3s
expect no window
expect stock renovation_points 40
restart

# Twelve weeks after the first run the second place comes, and the first is as it was left.
skip 62d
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
tap Look
wait for window RenovationInfoWindow1
wait 1s
picture remembered
leave

# The captains' club has a room, steps and looks of its own.
give exactly renovation_points 400
tap Hud/Renovation
wait for window DialogWindow
picture greeting
tap DialogWindow/Skip
wait 3s
picture room
tap Step7/Button
wait 1s
drag Step7/fire to Step7/Circle
wait 1s
picture choice
tap Choice/Item1
tap Choice/Select
expect stock renovation_points 370
wait for pressable Step8/Button
tap Step8/Button
wait 1s
drag Step8/window to Step8/Circle
wait 1s
tap Choice/Item2
tap Choice/Select
wait 2.4s
picture moonlight
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window DialogWindow
tap DialogWindow/Skip
wait for window DialogWindow
tap DialogWindow/Skip
wait for pressable Step10/Button
tap Step10/Button
wait 1s
drag Step10/planet to Step10/Circle
wait 1s
tap Choice/Item3
tap Choice/Select
wait for visible Lighting/Start
wait 1s
picture evening
tap Lighting/Evening
wait for visible Lighting/Continue
wait 1s
tap Lighting/Evening
wait for pressable Step9/Button
tap Step9/Button
wait 1s
drag Step9/chair to Step9/Circle
wait 1s
tap Choice/Item1
tap Choice/Select
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable Step11/Button
picture four_steps
tap Step11/Button
wait 1s
drag Step11/globe to Step11/Circle
wait 1s
tap Choice/Item1
tap Choice/Select
wait for pressable Step12/Button
tap Step12/Button
wait 1s
drag Step12/telescope to Step12/Circle
wait 1s
picture last_choice
tap Choice/Item1
tap Choice/Select
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window DialogWindow
tap DialogWindow/Skip
wait for visible Album/Done
wait 1s
picture album
tap Album/Done
wait 2s
expect sprite Figurine/Figure captain_0
picture finished
expect stored e_captains_club 1

# Other looks, also later ones, are the building's own.
give exactly coins 1000
tap Skin7/Button
wait 1s
tap Choice/Item2
tap Choice/Buy
wait for pressable Skin7/Button
expect stock coins 760
back
wait for no window Renovation/CaptainsClubRenovationWindow
open ShopContentWindow IsStock=true
wait 1s
tap ShopContentWindow/e_captains_club
wait 1s
tap UnitManageWindow/Accept
wait 1s
leave
tap unit e_captains_club
wait for window RenovationInfoWindow2
wait 1s
picture club_remembered
leave
skip 21d
wait 3s
leave

# All places are finished: the event says so, the customers still bring paintbrushes, and they become coins.
skip 62d
wait for window AnnounceRenovationWindow2
wait 1s
picture all_renovated
leave
skip 1d
wait 3s
leave
market order 0 egg 1 pays coins 20 renovation_points 2
tap Places/Market
tap Order/Sell
wait for stock renovation_points 3
leave
tap Hud/Renovation
wait for window Renovation/RenovationsListWindow
wait 2s
picture all_done
leave
mark
skip 21d
wait for window RewardMaterialTitleWindow
leave
expect stock renovation_points 0
expect stock coins >+0
expect stored e_captains_club 0
expect stored e_tea_house 1
