# An offer gives its goods once, for money and for banknotes, whatever happens meanwhile.
start level 12 with offers
give bucks 500
tap Hud/SpecialOffers
tap Card/BuyForBucks
picture chest
leave
expect stock bucks -40
expect stock planks +4
expect purchased timber_days_1 1
expect special timber_days off
kill
start
expect stock planks +4
expect special timber_days off

# For money: cancelled, declined, paid.
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
tap TestStore/Cancel
expect purchased housewarming_1 0
tap Card/BuyForMoney
tap TestStore/Decline
picture declined
expect window MessageWindow
back
tap Card/BuyForMoney
tap TestStore/Pay
leave
expect stock nails +3
expect stock bucks +20
expect purchased housewarming_1 1
expect special housewarming off
restart
expect stock nails +3
expect special housewarming off
quit

# On Friday night the weekend fair comes in front of the page that the player looks at, which stays.
player ann
date 2027-01-08T23:50
start level 12 with offers
tap Hud/SpecialOffers
skip 15m
wait 2s
expect special weekend_market on
expect count Actions/ActionsWindow/Ribbon 2
expect pressable Card/BuyForBucks
