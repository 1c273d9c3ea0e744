# What a season still owed is the player's as it ends. It is shown once he has nothing else to do, and says what it is
# for.
only trailpass
date 2027-01-24T12:00
start level 12 with events
wait 2s
leave
season points 80
mark
tap Hud/OpenShop
skip 21h
wait 5s
expect no window RewardChestWindow
back
wait for pressable RewardChestWindow/Collect
expect text RewardChestWindow key event:over
wait 1s
picture prizes
tap RewardChestWindow/Collect
wait for stock lucky_coin +1

# The game ends while they wait.
player second
date 2027-01-24T12:00
start level 12 with events
wait 2s
leave
season points 80
mark
tap Hud/OpenShop
skip 21h
wait 1s
kill
start
expect stock lucky_coin +1
