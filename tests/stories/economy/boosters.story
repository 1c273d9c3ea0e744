# Boosters are paid for in the laboratory, three at a time, and run out while the game is closed.
start level 14
give bucks 100
look at unit s_laboratory
picture laboratory
tap unit s_laboratory
expect window Boosters/BoostersWindow
picture none_on
tap Boosters/BoostersWindow/farmer/Info
picture hint
tap Boosters/BoostersWindow/farmer/Info
tap Boosters/BoostersWindow/farmer/Enable
picture asking
tap Boosters/BoosterActivateWindow/Enable
expect booster farmer
expect stock iron -3

tap Boosters/BoostersWindow/BoosterCardForTutorial/Enable
tap Boosters/BoosterActivateWindow/Enable
expect stock iron 0

# Missing ingots are bought, and that is confirmation enough.
tap Boosters/BoostersWindow/portTimeBooster/Enable
picture ingots
tap BuyNotEnoughItemsWindow/BuyAll
expect booster portTimeBooster
expect text Boosters/BoostersWindow/Activated contains 3/3

tap Boosters/BoostersWindow/merchantTimeBooster/Enable
expect text Boosters/BoostersWindow/Warning key exceeding_boosters
picture three_on
wait 2s
tap Boosters/BoostersWindow/BoosterCardForTutorial/Disable
picture ending
tap Boosters/BoosterActivateWindow/Disable
expect no booster fertilizer
expect sprite Boosters/BoostersWindow/Slot#2 portTimeBooster_item
restart unchanged

kill
skip 13h
start
expect no booster farmer
expect booster portTimeBooster
open Boosters/BoostersWindow
expect text Boosters/BoostersWindow/Activated contains 1/3

# One runs out before the player's eyes.
skip 11h
wait 2s
expect text Boosters/BoostersWindow/Activated contains 0/3
drag Boosters/BoostersWindow/merchantTimeBooster/Picture by -950 0
drag Boosters/BoostersWindow/foundryBooster/Picture by -300 0
wait 1s
expect pressable Boosters/BoostersWindow/friend/Enable
picture last_cards
tap Boosters/BoostersWindow/Close

# One that is won is on at once, whatever happens to its flight.
reward farmer_item 1
kill
start
open Boosters/BoostersWindow
expect sprite Boosters/BoostersWindow/Slot#1 farmer_item

# The same one won again has no slot of its own, and both are switched off at once.
tap Boosters/BoostersWindow/Close
reward farmer_item 1
wait 3s
leave
open Boosters/BoostersWindow
expect text Boosters/BoostersWindow/Activated contains 1/3
expect text Boosters/BoostersWindow/Time#1 contains 12
picture won_twice
tap Boosters/BoostersWindow/farmer/Disable
tap Boosters/BoosterActivateWindow/Disable
expect no booster farmer
expect text Boosters/BoostersWindow/Activated contains 0/3

# More are won than can be bought, and each has its slot.
leave
reward farmer_item 1 craftTimeBooster_item 1 miningBooster_item 1 portTimeBooster_item 1 fertilizer_item 1
wait 4s
leave
open Boosters/BoostersWindow
expect text Boosters/BoostersWindow/Activated contains 5/5
expect count Boosters/BoostersWindow/Slot 5
drag Boosters/BoostersWindow/Slot#2 by -450 0
wait 1s
expect visible Boosters/BoostersWindow/Slot#5
picture five_won
skip 13h
wait 2s
expect count Boosters/BoostersWindow/Slot 3
quit

# It also holds for what waits as it is switched on: this truck would be away for a minute.
player ann
start level 14
give portTimeBooster_item 1 delivery_ticket 1
booster portTimeBooster_item
look at unit s_delivery
tap unit s_delivery
crates 0 1 5 5 5 5
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
wait for pressable Line0/SpeedUp within 20s
skip 37s
wait 2s
expect visible Line0/Box0Reward

# Missing ingots can also be made.
player smith
start level 16
give exactly iron 0
look at unit s_laboratory
tap unit s_laboratory
tap farmer/Enable
tap BuyNotEnoughItemsWindow/iron/Search
wait for window FoundryWindow within 3s
expect no window Boosters/BoostersWindow
