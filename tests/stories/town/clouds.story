# The life of a bubble: it opens, takes taps, counts its goods, closes, and comes back out of its closing.
start
look at -34 2 size 6.7
expect no cloud c_bakery
cloud c_bakery UnitSpriteCloud bread cookie bread
cloud c_bakery UnitSpriteCloud
wait 0.6s
tap cloud c_bakery
expect cloud c_bakery bread cookie taps 1

cloud c_bakery loses bread
cloud c_bakery loses pie
expect cloud c_bakery bread cookie
cloud c_bakery loses bread
expect cloud c_bakery cookie not bread
cloud c_bakery loses cookie
wait 0.2s
cloud c_bakery UnitSpriteCloud pie
wait 1s
tap cloud c_bakery
expect cloud c_bakery pie not cookie taps 2
cloud c_bakery loses pie
wait 0.5s
expect no cloud c_bakery

# One that went back to its pool comes to the next unit empty.
cloud c_bakery UnitImageCloud egg milk
cloud c_bakery UnitDoneCloud
cloud h_cottage UnitImageCloud wool
wait 0.6s
tap cloud h_cottage
expect cloud h_cottage wool not egg not milk taps 1
expect cloud c_bakery taps 2

# A lifted unit wears none.
hold unit h_cottage for 2.2s
expect unit h_cottage lifted
expect no cloud h_cottage
tap UnitManageWindow/Accept
wait for cloud h_cottage wool within 2s

# A title goes at the next tap or drag; the others stay.
look at -34 2 size 6.7
cloud h_cottage TitleUnitCloud
wait 0.6s
tap cell -35 1
expect no cloud h_cottage
cloud h_cottage UnitTextCloud tip:smart:1
wait 0.6s
drag cell -35 1 by 40 0
expect no cloud h_cottage
expect cloud c_bakery check

# A tip unfolds at a tap, which its owner does not hear, and goes five seconds later whatever is tapped meanwhile.
look at -34 2 size 6.7
cloud c_bakery UnitSmartTipCloud factory tip:smart:4
wait 6s
tap cloud c_bakery
wait 0.6s
expect cloud c_bakery not factory taps 2
picture tip
wait 2s
tap cloud c_bakery
wait 1s
expect cloud c_bakery
wait for no cloud c_bakery within 1.5s

# The time of a tip that was read does not end the next one.
cloud c_bakery UnitSmartTipCloud factory tip:smart:4
wait 0.6s
tap cloud c_bakery
cloud c_bakery UnitSmartTipCloud coin tip:smart:7
wait 6s
expect cloud c_bakery coin
