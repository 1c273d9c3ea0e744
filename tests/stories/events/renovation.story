# The tea house, from its announcement to the last step, while the player stays in the game.
only renovationevents
date 2027-03-07T09:00
start level 11 with events
wait for window AnnounceRenovationWindow1
picture announced
tap AnnounceRenovationWindow1/Go
expect count Hud/Announcement 1
skip 23h
wait 3s
leave
wait for visible Hud/Renovation
picture begun
give exactly renovation_points 400
tap Hud/Renovation
wait for window DialogWindow
picture greeting
tap DialogWindow/Skip
wait 3s
picture room
expect sound music_evening
tap Step1/Button
wait 1s
picture tip
drag Step1/door to Step1/Circle
wait 1s
picture choice
tap Choice/Item2
wait 1s
tap Choice/Select
expect stock renovation_points 370
wait for pressable Step2/Button

# Something has been delivered through the new door, and it rattles.
wait for sound build within 5s
picture delivery

# A tap on a chest tells what is in it. The helping finger waits until that has been read.
tap Stage1
wait 9s
picture chest_hint
expect visible RenovationRewardHint
tap Stage1
expect no visible RenovationRewardHint
wait for window Tutorial/TutorialFingerTool within 9s

tap Step2/Button
wait 1s
drag Step2/window to Step2/Circle
wait 1s
tap Choice/Item3
tap Choice/Select
wait 2.4s
picture daylight
wait for window RewardChestWindow
picture first_chest
wait for pressable RewardChestWindow/Collect
picture first_prize
tap RewardChestWindow/Collect
wait for window DialogWindow
picture words
tap DialogWindow/Skip
wait for window DialogWindow
tap DialogWindow/Skip
wait for pressable Step4/Button
picture two_steps

# The lamp wants to be lit.
tap Step4/Button
wait 1s
drag Step4/lamp to Step4/Circle
wait 1s
tap Choice/Select
wait for visible Lighting/Start
wait 1s
picture evening
tap Lighting/Evening
wait for visible Lighting/Continue
wait 1s
picture lit
tap Lighting/Evening

wait for pressable Step3/Button
tap Step3/Button
wait 1s
drag Step3/chair to Step3/Circle
wait 1s
tap Choice/Item2
tap Choice/Select
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable Step5/Button
expect visible Guest/Figure
picture four_steps

# A finished step can change its looks: the simplest is free, the others have their price, which is paid once.
wait 6s
give exactly coins 1000
tap Skin1/Button
wait 1s
picture other_looks
tap Choice/Item1
wait 1s
tap Choice/Cancel
wait 1s
expect stock coins 1000
tap Skin2/Button
wait 1s
tap Choice/Item2
wait 1s
picture to_buy
tap Choice/Buy briefly
tap Choice/Buy briefly
wait for pressable Step5/Button
expect stock coins 600
tap Skin1/Button
wait 1s
tap Choice/Item1
wait 1s
tap Choice/Select
wait for pressable Step5/Button
expect stock coins 600
picture changed_look

tap Step5/Button
wait 1s
drag Step5/plant to Step5/Circle
wait 1s
tap Choice/Select
wait for sound cat within 2s
wait 0.5s
picture cat
wait for pressable Step6/Button
tap Step6/Button
wait 1s
picture last_tip
drag Step6/teapot to Step6/Circle
wait 1s
picture last_choice
tap Choice/Item3
tap Choice/Select
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window DialogWindow
tap DialogWindow/Skip
wait for visible Album/Done
wait 1s
picture album
expect stored e_tea_house 1
tap Album/Done
wait 2s
picture finished

# The figurine that has come with the last step turns under the finger, half a degree for each pixel, and eases out.
expect sprite Figurine/Figure tea_lady_0
drag Figurine by 180 0 briefly
expect no sprite Figurine/Figure tea_lady_9
wait 2s
expect sprite Figurine/Figure tea_lady_9
picture turned
drag Figurine by -240 0
wait 2s
expect sprite Figurine/Figure tea_lady_33

tap Corner/ModeButton
wait 1s
picture alone
back
wait 1s
back
wait for no window Renovation/RoomRenovationWindow
picture home

# The list still leads back into the room, and the building keeps what it was furnished with.
tap Hud/Renovation
wait for window Renovation/RenovationsListWindow
wait 1s
picture list
tap Look
wait for pressable Skin6/Button
leave

# The badge of the new building shows the way to the storage, not to the shop, and goes when the player has looked.
expect visible Hud/OpenStorage/Alert
expect no visible Hud/OpenShop/Alert
picture stored
tap Hud/OpenStorage
expect visible TemporaryStorageStockWindow/e_tea_house
leave
expect no visible Hud/OpenStorage/Alert
open ShopContentWindow IsStock=true
wait 1s
tap ShopContentWindow/e_tea_house
wait 1s
tap UnitManageWindow/Accept
wait 1s
leave
kill
start
wait 3s
leave
look at unit e_tea_house
tap unit e_tea_house
wait for window RenovationInfoWindow1
wait 1s
picture remembered

# There it can be turned at any time.
drag Figurine by 90 10
wait 2s
expect no sprite Figurine/Figure tea_lady_0
