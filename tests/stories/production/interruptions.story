# The back key under a held recipe, feed or tool takes nothing. A window closes when its building goes.
start level 16
look at unit c_bakery
tap unit c_bakery
press Recipes/bread
move to DropArea
back
release
expect stock wheat +0
tap unit c_bakery
drag Recipes/bread to DropArea briefly
wait 0.3s
drag Recipes/bread to DropArea briefly
expect stock wheat -4
demolish c_bakery
wait for no window within 3s

look at unit p_coop
tap unit p_coop
press Feeds/chicken_feed
move to DropArea
back
release
expect stock chicken_feed +0
tap unit p_coop
drag Feeds/chicken_feed to DropArea briefly
pause 1h
wait for visible Slot0/Check
demolish p_coop
wait for no window within 3s

tap Places/Mine
press Tools/1
move to DropArea
back
release
expect stock shovel +0
restart unchanged
