# Animals live in the glades of closed land, birds and clouds cross the sky, and the river splashes.
start
expect count Props/Deer1 1
look at -20 8 size 4.5
wait 3s
picture glade
look at -24 21 size 4.5
wait 2s
picture bear-and-fox
wait 44s
expect count Birds/Gulls 12
look at -30 0 size 14
picture sky
look at -30 0 size 6.7
picture sky-over-the-town

look at -35 -8 size 4.5
tap cell -37 -9 briefly
wait 0.2s
tap cell -33 -10 briefly
wait 0.25s
expect count Splashes/Splash 2
expect sound splash
# Nobody thinks that water can be cleared.
expect no visible DefaultFlyText
picture splash
wait for count Splashes/Splash 0 within 2s

# Neither the bridge nor the meadow splashes, nor the river while a house looks for its place.
wait for no sound splash within 2s
tap cell -35 -9
tap cell -36 -4
expect count Splashes/Splash 0
expect no sound splash
look at -33 -5 size 6.7
hold unit h_cottage for 2.2s
tap cell -33 -9
expect count Splashes/Splash 0
tap UnitManageWindow/Cancel

# Nor does the river splash under an extra location, which lies at the same place of the world.
command excursion Meadow MeadowCamera
close TransitionWindows/CurtainCloudsWindow
look at -9 -9
tap cell -9 -9 briefly
wait 0.2s
expect no sound splash
command return

# The friend has bought the land on which the deer lives. At home it is there, until the player buys that land too.
visit bot
expect count Props/Deer1 0
expect count Props/Deer3 1
visit home
expect count Props/Deer1 1
annex -4 0
annex -4 1
expect count Props/Deer1 0
expect count Props/Fox1 1
restart
expect count Props/Deer1 0
