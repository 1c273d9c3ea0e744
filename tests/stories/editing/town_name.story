# The town is named and its sign gets a design. No name does any harm.
start level 5
give coins 400
look at unit s_nameplate
tap unit s_nameplate
picture naming
tap CityNameWindow/Input
expect text CityNameWindow/Room "6/20"
picture selected
type "  New   Town! " enter
tap CityNameWindow/Close
expect named "New Town"
expect shows s_nameplate "New Town"

tap unit s_nameplate
tap CityNameWindow/Edit
type "<size=900>{0}🐄Ёж" enter
tap CityNameWindow/Close
expect named "size=9000Ёж"
tap unit s_nameplate
tap CityNameWindow/Input
type "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW"
expect text CityNameWindow/Room "20/20"
back
leave
expect named "WWWWWWWWWWWWWWWWWWWW"
listen
tap unit s_nameplate
tap CityNameWindow/Input
type "🐄🐄" enter
tap CityNameWindow/Close
expect named "WWWWWWWWWWWWWWWWWWWW"
expect reported 0 cityname_changed

# However often a letter finds no room, the count beside the field comes to rest at its own size.
tap unit s_nameplate
tap CityNameWindow/Input
type "WWWWWWWWWWWWWWWWWWWWWWWWW" briefly
write "W"
tap CityNameWindow/Input briefly
type "WWWWWWWWWWWWWWWWWWWWWWWWW" briefly
write "W"
tap CityNameWindow/Input
picture full
expect apart CityNameWindow/Room CityNameWindow/Edit
tap CityNameWindow/Close

# A design is paid once and owned at once; the sign wears it when the window closes.
tap unit s_nameplate
tap CityNameWindow/Input
type "Berrybrook" enter
tap CityNameWindow/s_nameplate_gold/Picture
expect visible CityNameWindow/NotYet
picture locked
tap CityNameWindow/s_nameplate_stone/Buy
wait for pressable BuyCityNameSkinSubwindow/Buy
picture question
mark
tap BuyCityNameSkinSubwindow/Buy
expect stock coins -400
expect reported 1 item_spent ID=coins Mechanick=CityNameWindow
expect stored s_nameplate_stone 1
picture bought
give exactly bucks 0
tap CityNameWindow/s_nameplate_painted/Picture
tap CityNameWindow/Take
expect text NotEnoughMoneyWindow key not_enough_bucks
back
tap CityNameWindow/Close
expect shows s_nameplate s_nameplate_stone
picture sign
restart unchanged
expect shows s_nameplate s_nameplate_stone
expect shows s_nameplate "Berrybrook"

# The name stays on the sign when it is dressed in the window of all designs, too.
hold unit s_nameplate for 2s
tap UnitManageWindow/Designs
tap ChangeDesignWindow/s_nameplate_default/Select
tap ChangeDesignWindow/Apply
expect no shows s_nameplate s_nameplate_stone
expect shows s_nameplate "Berrybrook"

# A friend's sign has the friend's name, and opens nothing.
visit bot
look at unit s_nameplate
expect shows s_nameplate "bot"
tap unit s_nameplate
expect no window

# In the lesson, a tap anywhere on the name begins the typing.
player ann
start level 5
quest 2
tutorial TownName
follow until tutorial step 2
wait for pointer
tap at 460 500
type "" enter
expect no text CityNameWindow/Input ""
tap CityNameWindow/Input
type "Sunnyvale" enter
expect named "Sunnyvale"
wait 3s
expect no window Help/TutorialHelpWindow
follow until no tutorial

# The price of a dear design has room on its button.
player bob
start level 12
look at unit s_nameplate
tap unit s_nameplate
tap CityNameWindow/s_nameplate_flowers/Picture
expect text CityNameWindow/Take "1 500"
picture dear

# One that was won is there to be put up, and the window shows it first.
player carol
start level 8
reward s_nameplate_gold 1
wait 3s
look at unit s_nameplate
tap unit s_nameplate
expect visible CityNameWindow/s_nameplate_gold
picture won

# A lesson is there for a name. Whoever likes the one that the town has keeps it by "Done" or by the cross, but not by a
# stray tap, nor by emptying the field.
player dave
start level 3
look at unit s_nameplate
tap unit s_nameplate
tutorial
tap at 20 360
tap at 560 300
expect window CityNameWindow
tap CityNameWindow/Input
type ""
tap CityNameWindow/Close
expect window CityNameWindow
key enter
wait for no window within 3s
expect named "Tuppet"
tap unit s_nameplate
tap CityNameWindow/Close
expect no window
