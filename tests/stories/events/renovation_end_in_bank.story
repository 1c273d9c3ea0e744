# When the tea house closes, what was opened from it goes too.
only renovationevents
date 2027-03-09T09:00
start level 11 with events
leave
renovate till 2
give exactly coins 0 bucks 2 renovation_points 0
tap Hud/Renovation
wait for pressable Step2/Button
tap Step2/Button
wait 1s
drag Step2/window to Step2/Circle
expect window Renovation/NotEnoughPointsWindow
skip 20d
wait 3s
expect no window Renovation/NotEnoughPointsWindow
leave
quit

# Behind the bank it closes without a word, and what it still owes comes once the bank is left.
player ann
date 2027-06-01T09:00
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
tap NotEnoughMoneyWindow/Bank
wait 2s
skip 20d
wait 3s
expect no window RewardChestWindow
tap Bank/MainBankWindow/Close
wait for pressable RewardChestWindow/Collect
picture owed
tap RewardChestWindow/Collect
wait 3s
picture home
expect no window
expect visible Hud/OpenFriends
