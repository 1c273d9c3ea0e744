# What is paid is given and counted once, though the window that sold it has gone.
start level 12 with offers
mark
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
expect window Actions/ActionsWindow
close Actions/ActionsWindow
tap TestStore/Pay
leave
expect stock nails +3
expect purchased housewarming_1 1
quit

# A new level closes the window while the payment is under way.
player ann
start level 9 with offers
mark
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
reach level 10
picture after_level
tap TestStore/Pay
wait for purchased housewarming_1 1
leave
expect stock nails +3
expect special level_ten on
quit

# The game ends after the payment, and before the store has told of it.
player bob
start level 12 with offers
mark
store stalls
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
tap TestStore/Pay briefly
kill
start
wait for purchased housewarming_1 1
leave
expect stock nails +3
expect special housewarming off
crash
start
expect purchased housewarming_1 1
expect stock nails +3
