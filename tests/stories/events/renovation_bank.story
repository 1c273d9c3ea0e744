# Who lacks banknotes for a look goes from the tea house to the bank, sees there what he has, and comes back.
only renovationevents
date 2027-03-09T09:00
start level 11 with events
leave
renovate till 2
give exactly coins 0 bucks 2
tap Hud/Renovation
wait for pressable Skin1/Button
tap Skin1/Button
wait 1s
tap Choice/Item3
tap Choice/Buy
wait for pressable NotEnoughMoneyWindow/Bank
tap NotEnoughMoneyWindow/Bank
wait 2s
picture bank
expect visible Hud/Bucks
tap Bank/MainBankWindow/Close
wait 2s
expect no visible Hud/Bucks
expect pressable Choice/Buy

# The back key puts the helping hand away, and then leaves the room.
give renovation_points 100
back
wait for window Tutorial/TutorialFingerTool within 15s
back
back
wait for no window within 5s
