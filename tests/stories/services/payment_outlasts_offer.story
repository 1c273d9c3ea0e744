# An offer is given as it was sold, though the content of the next start no longer has it.
start level 12 with offers
mark
store stalls
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
tap TestStore/Pay briefly
kill
withdraw actions housewarming actionOffers housewarming_1
start
leave
expect stock nails +3
wait for payments 0
restart
expect stock nails +3
