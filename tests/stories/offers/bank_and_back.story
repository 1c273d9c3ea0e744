# Whoever comes back from the bank finds what he left as it was.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/TowerMainBuildingEventWindow
give exactly bucks 0 egg 0 carrot 0
tap BigBuilding/TowerMainBuildingEventWindow/Order2/Give
tap BuyItemDialog/BuyAll
tap NotEnoughMoneyWindow/Bank
wait for window Bank/MainBankWindow
wait 1s
tap Bank/MainBankWindow/MoreOffers
wait 2s
picture more_offers
expect no visible BuyItemDialog
expect no visible BigBuilding/TowerMainBuildingEventWindow/Points
tap Bank/ExtendedBankWindow/Close
wait 2s
picture dialog
expect pressable BuyItemDialog/BuyAll
expect visible BigBuilding/TowerMainBuildingEventWindow/Points
leave

# The card of a quest is still there, too.
quest 8 9 10
tap Hud/Quest#2
tap QuestInfoWindow/Buy
tap NotEnoughMoneyWindow/Bank
wait for window Bank/MainBankWindow
wait 1s
tap Bank/MainBankWindow/Close
wait 2s
picture card
expect text QuestInfoWindow/Title key quest:title:9
expect pressable QuestInfoWindow/Buy
