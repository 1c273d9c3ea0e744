# A road is painted, declined, painted and applied, and a car uses it. What was not applied does not stay.
start level 4
demolish h_cottage#3
demolish h_plum_cottage#2
look at -28 -3
tap Hud/EditTown
expect unit h_cottage hidden
picture kinds
tap TerraformingWindow/Terrain
expect no pressable TerraformingWindow/tile_0_icon
picture grounds
tap TerraformingWindow/tile_2_icon
tap cell -28 -2
tap cell -28 -3
expect tile -28 -2 2
picture sand
tap TerraformingWindow/Decline
expect tile -28 -2 3
tap TerraformingWindow/Back

tap TerraformingWindow/Road
picture roads
tap TerraformingWindow/tile_4_icon
# Two fingers that come to zoom lay nothing.
pinch 2 on cell -27 -2
pinch 2 on cell -27 -2 after 0.13s
expect tile -28 -1 3
expect tile -27 -2 3
drag cell -28 0 to cell -28 -3
expect tile -28 0 4
expect tile -28 -2 4
tap TerraformingWindow/Decline
expect tile -28 0 3
expect tile -28 -2 3
# Not even a quick finger cuts a corner.
tap TerraformingWindow/tile_4_icon
flick cell -28 0 by 108 -54 by 54 27
expect tile -28 0 4
expect tile -28 -2 4
expect tile -27 -2 4
expect tile -27 -1 3
tap TerraformingWindow/Decline

tap TerraformingWindow/tile_6_icon
drag cell -28 0 to cell -28 -3
tap cell -26 -1
expect text DefaultFlyText key denied
picture painting
tap TerraformingWindow/Apply
tap TerraformingWindow/tile_4_icon
tap cell -29 -3
tap cell -28 -1
expect tile -29 -3 4
expect tile -28 -1 4
kill
start
expect tile -28 -1 6
expect tile -29 -3 3
drive little_car from -33 1 to -28 -3
wait for passing -28 -2

# A piece is erased under the traffic. The back key goes panel by panel, and declines at once.
look at -28 -3
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/RemoveRoad
drag cell -28 -3 to cell -28 0 briefly
expect sound build
expect tile -28 -1 3
picture erasing
wait 2s
back
expect tile -28 -1 6
back
tap TerraformingWindow/Sidewalk
picture paths
tap TerraformingWindow/RemoveSidewalk
expect tile -30 -1 5
tap cell -30 -1
expect no tile -30 -1 5
back
close TerraformingWindow
wait for no window
expect tile -28 -1 6
expect tile -30 -1 5
expect overview
expect unit h_cottage not hidden
traffic for 20s

# A tile under somebody waits until they have faded. Declining drops it, and applying lays it at once.
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/tile_4_icon
drive little_car from -28 -3 to -28 0
tap cell -28 -3 briefly
expect tile -28 -3 6
tap TerraformingWindow/Decline
wait 1s
expect tile -28 -3 6
tap TerraformingWindow/tile_4_icon
tap cell -28 -3 briefly
tap TerraformingWindow/Apply briefly
expect tile -28 -3 4
leave
restart unchanged
