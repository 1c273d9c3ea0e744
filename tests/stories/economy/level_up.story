# Experience for two levels at once gives both, each with its window and its reward.
start level 4
open LevelInfoWindow CurrentLevel=4
wait 1s
expect text LevelInfoWindow/Progress "33/132"
expect text LevelInfoWindow/Message contains "5"
expect text LevelInfoWindow/NextNumber "5"
picture info
tap LevelInfoWindow/Thing
picture info_hint

# One short of the threshold is not enough, and the window waits for the others to close.
give exactly xp 131
close LevelInfoWindow
wait 1s
expect no window
open LevelInfoWindow CurrentLevel=4
give exactly xp 491
expect no window LevelUpWindow
tap LevelInfoWindow/Close briefly
wait for window LevelUpWindow
wait 0.6s
picture arriving
wait 2s
expect text LevelUpWindow/Number "5"
expect sprite LevelUpWindow s_delivery_preview
expect level 4
picture five
# A tap beside it is one that was on its way to the town.
tap at 20 360
expect window LevelUpWindow

# The level is not reached before its window has closed, so it is celebrated again.
kill
start
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take briefly
expect level 5
wait 0.8s
picture flying
wait for text LevelUpWindow/Number "6"
wait 1.2s
picture one_by_one
wait 1.3s
tap LevelUpWindow/Thing
picture six
back briefly
kill
start
wait 2s
expect no window
expect level 6
expect stock xp 41
expect stock coins +410
expect stock bucks +6
expect stock axe +2

# At the market the bar is full until the window of the level has come, and never fuller.
player keeper
start level 4
tap Places/Market
give exactly xp 169
wait for text Hud/LevelBar "132/132" within 3s
back
wait for text LevelUpWindow/Number "5"

# A further truck shows as one more, and not as another depot.
player ann
start level 9
give exactly xp 1660
wait for pressable LevelUpWindow/Take
wait for visible LevelUpWindow/OneMore
tap LevelUpWindow/s_delivery_preview
expect text DescriptionUnitHint key delivery:new_truck
picture one_more_truck

# Experience that waits for its turn on the screen has to land first.
player waiting
start level 4
tap Hud/Settings
reward titled event:over xp 99
give coins 1
back
wait for window RewardMaterialTitleWindow
expect no window LevelUpWindow
leave
wait for window LevelUpWindow

# It is celebrated while one piece of music follows the other. The first one ends all the same.
player listener
start level 4
wait 75.6s
give exactly xp 140
wait for sound level within 5s
wait for sound music_harvest within 2s
wait 6s
expect no sound music_day
expect sound music_harvest
