# Reminders tell of what is still to come, whatever the player has done or seen to before he leaves.
# Breakfast: a cottage gets ready before the hour at which reminders begin.
date 2027-01-05T07:30
start level 19
place h_cottage state 0
expect reminder build
restart
expect reminder build
look at unit h_cottage#last
skip 1h
wait 2s
tap unit h_cottage#last
wait 3s
expect no reminder build

# A workshop calls when the recipe in work is ready, and then for the next one.
give flour 10 egg 10 milk 10 wheat 10
look at unit c_bakery
tap unit c_bakery
drag Recipes/pancake to DropArea
drag Recipes/bread to DropArea
leave
pause 2m
wait 1s
expect no cloud c_bakery pancake
expect reminder crafting
skip 18m
wait 2s
expect cloud c_bakery pancake
expect no cloud c_bakery bread
expect reminder crafting
restart
expect reminder crafting
skip 1m
wait 2s
expect cloud c_bakery bread
expect no reminder crafting

# A farm calls when its last animal is ready.
look at unit p_cowshed
tap unit p_cowshed
drag Feeds/cow_feed to DropArea
wait 3s
skip 20m
wait for visible Slot0/Check
drag Feeds/cow_feed to DropArea
wait 3s
tap Slot0
wait 1s
expect visible Slot1/Timer
expect reminder feed
leave

# A truck that was paid home is no news, but the other one still is.
give exactly bucks 100 delivery_ticket 20 planks 20 bricks 20 glass 20
skip 1h
wait 2s
expect no reminder delivery
look at unit s_delivery
tap unit s_delivery
crates 0 5 5
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
wait 2s
tap Line1/Buy
wait 2s
crates 1 5 5 5
tap Line1/Box3Order
tap DeliveryOrderHint/UseTicket
wait 2s
picture sent
tap Line0/SpeedUp
wait 3s
expect reminder delivery
tap Line1/SpeedUp
wait 3s
picture back
expect no reminder delivery

# A field that grows is told of after a crash, too.
player moving
start level 19
place field
look at unit field#last
tap unit field#last
drag IGroverWindows/PlantWindow/corn to unit field#last
leave
wait 15s
crash
start
wait 2s
expect reminder field

# Whoever goes on with another town hears no more of this one's work.
place h_villa state 0
pause 1m
expect reminder build
player home
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
wait 10s
player moving
start
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window RewardChestWindow
back
wait for window ReplaceProgressWindow
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect level 9
expect no reminder build
expect no reminder field

# By day, each reminder comes when its work is done.
player evening
date 2027-01-05T20:30
start level 19
demolish c_tailor
place c_tailor state 0
place field
tap unit field#last
drag IGroverWindows/PlantWindow/corn to unit field#last
wait 2s
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
leave
quit
expect reminder crafting at 20:31
expect reminder field at 20:32
expect reminder build at 21:00

# What gets ready overnight is told of from ten on, half an hour apart.
player sleeper
date 2027-01-05T21:59
start level 19
place h_villa state 0
place field
tap unit field#last
drag IGroverWindows/PlantWindow/corn to unit field#last
wait 2s
quit
expect reminder build at 10:00
expect reminder field at 10:30

# The present of the second day calls nobody who has taken it.
player early
date 2027-01-04T15:00
start level 3
quit
expect reminder retention at 15:00
skip 18h
start with triggers
wait for pressable DailyBonus/DailyBonusLiteWindow
leave
quit
expect no reminder retention
expect reminder comeback
