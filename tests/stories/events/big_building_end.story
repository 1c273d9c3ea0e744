# When the clock tower's event ends, its windows go with all that was opened from them, wherever the player is.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/TowerMainBuildingEventWindow
give exactly bucks 0 egg 0 carrot 0
tap BigBuilding/TowerMainBuildingEventWindow/Order2/Give
expect window BuyItemDialog
skip 7d
wait 2s
expect no window
quit

# From the bank there is no way back to it.
player ann
date 2027-03-30T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/TowerMainBuildingEventWindow
give exactly bucks 0 egg 0 carrot 0
tap BigBuilding/TowerMainBuildingEventWindow/Order2/Give
tap BuyItemDialog/BuyAll
tap NotEnoughMoneyWindow/Bank
wait for window Bank/MainBankWindow
skip 7d
wait 2s
expect window Bank/MainBankWindow
tap Bank/MainBankWindow/Close
wait 2s
expect no window
expect visible Hud/OpenFriends
quit

# Who has not answered "Let's go!" by then has nowhere to go.
player bob
date 2027-05-25T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
skip 7d
wait 2s
expect no window
