# What a new level or season brings opens by itself after a while. It does not, once the player has looked at it.
start level 6 with offers
leave
give xp 700
wait for window LevelUpWindow
wait 1s
tap LevelUpWindow/Take
wait 1.5s
tap Hud/LadderIcon
wait 1s
back
wait 9s
expect no window
quit

player ann
start level 9 with offers
leave
give xp 1420
wait for window LevelUpWindow
wait 1s
tap LevelUpWindow/Take
wait 1.5s
tap Hud/SpecialOffers
wait 1s
back
wait 9s
expect no window
quit

# Another offer does not count.
player bob
start level 9 with offers
leave
give xp 1420
wait for window LevelUpWindow
wait 1s
tap LevelUpWindow/Take
wait 1.5s
tap Hud/LadderIcon
wait 1s
back
wait for window Actions/ActionsWindow within 8s
quit

# A new chain of gifts comes, and not the one that has run for days.
player carl
start level 14 with offers
leave
give xp 1600
wait for window LevelUpWindow
wait 1s
tap LevelUpWindow/Take
wait for window UnlimitedOffer/UnlimitedOfferMiniInfoWindow within 8s
quit

player dora
only trailpass
date 2027-01-20T12:00
start level 12 with events
leave
quit
skip 6d
start
wait for pressable RewardChestWindow/Collect
leave
tap Hud/TrailPass
leave
wait 25s
expect no window
