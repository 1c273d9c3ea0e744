# An offer grows with its player, but never while it can be seen: the player gets what the card shows.
date 2027-01-09T15:00
start level 12 with offers
give exactly bucks 100
tap Hud/SpecialOffers
expect text Actions/ActionsWindow "x1 300"
leave
give exactly xp 2000
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take
leave
tap Hud/SpecialOffers
expect text Actions/ActionsWindow "x1 400"
picture grown
mark
tap WeekendMarket/BuyForBucks
leave
expect stock coins +1400

tap Hud/SpecialOffers
reach level 20
expect text Actions/ActionsWindow "x1 400"
mark
tap WeekendMarket/BuyForBucks
leave
expect stock coins +1400
tap Hud/SpecialOffers
expect text Actions/ActionsWindow "x2 050"

# Nor while its window is on its way.
player ann
start level 12 with offers
give exactly bucks 100
tap Hud/SpecialOffers briefly
reach level 20
wait for window Actions/ActionsWindow
expect text Actions/ActionsWindow "x1 300"
mark
tap WeekendMarket/BuyForBucks
leave
expect stock coins +1300
