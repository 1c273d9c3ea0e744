# From far away a few pixels are a whole cell. A street that is wiped out in one stroke leaves no pieces all the same, and
# one that is drawn has no gaps.
start level 12
look at unit s_city_hall size 30
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/RemoveRoad
drag cell -35 4 to cell -35 13
picture wiped_out
expect no tile -35 5 4
expect no tile -35 6 4
expect no tile -35 7 4
expect no tile -35 8 4
expect no tile -35 9 4
expect no tile -35 10 4
expect no tile -35 11 4
expect no tile -35 12 4
tap TerraformingWindow/Apply
tap TerraformingWindow/tile_4_icon
drag cell -35 4 to cell -35 13
picture drawn
expect tile -35 5 4
expect tile -35 6 4
expect tile -35 7 4
expect tile -35 8 4
expect tile -35 9 4
expect tile -35 10 4
expect tile -35 11 4
expect tile -35 12 4

# Nor does one fall apart that slants. It goes round a house whose corner is in its way, and a car drives it.
player ann
start level 8
annex -4 0
annex -4 1
annex -3 0
annex -3 1
look at -19 6 size 6.7
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/tile_4_icon
drag cell -23 10 to cell -18 5
picture slanting
tap TerraformingWindow/Apply
leave
drive little_car from -23 10 to -18 5
wait for passing -18 5 within 20s

# There and back comes to the same: the stroke that takes it away begins at its end, and leaves no pieces.
look at -19 6 size 6.7
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/RemoveRoad
drag cell -18 5 to cell -23 10
picture back_again
expect no tile -22 8 4
expect no tile -21 8 4
expect no tile -21 7 4
expect no tile -19 6 4
expect no tile -18 6 4
expect no tile -18 5 4

# "Cancel" may be meant for the last stroke, so much work is asked about. A little is not.
tap TerraformingWindow/Decline
tap MessageWindow/Red
expect no tile -21 8 4
back
tap MessageWindow/Green
expect tile -21 8 4

# Near the edge of the screen the map moves below a finger that rests. A tap there is one tile.
tap TerraformingWindow/tile_4_icon
look at -19 2 size 6.7
press pixel 560 690
wait 0.1s
release
expect tile -14 8 4
expect no tile -14 9 4
expect no tile -13 9 4
tap TerraformingWindow/Decline
expect no window MessageWindow
expect no tile -14 8 4
leave

# A pavement below which a pond was dug can be taken away, and not be laid there again.
look at -19 6 size 6.7
tap Hud/EditTown
tap TerraformingWindow/Sidewalk
tap TerraformingWindow/tile_5_icon
drag cell -20 8 to cell -20 10
tap TerraformingWindow/Apply
tap TerraformingWindow/Back
tap TerraformingWindow/Terrain
tap TerraformingWindow/tile_0_icon
drag cell -21 9 to cell -19 9
tap TerraformingWindow/Apply
tap TerraformingWindow/Back
tap TerraformingWindow/Sidewalk
tap TerraformingWindow/RemoveSidewalk
tap cell -20 9
picture pond
expect no tile -20 9 5
tap TerraformingWindow/Apply
tap TerraformingWindow/tile_5_icon
tap cell -20 9
expect no tile -20 9 5

# Lawn takes a brook away in the same way, with no puddles left.
player digger
start level 8
annex -4 0
annex -4 1
annex -3 0
annex -3 1
look at -19 7 size 6.7
tap Hud/EditTown
tap TerraformingWindow/Terrain
tap TerraformingWindow/tile_0_icon
drag cell -23 10 to cell -18 5
tap TerraformingWindow/Apply
tap TerraformingWindow/tile_1_icon
drag cell -23 10 to cell -18 5
picture filled
expect no tile -23 9 0
expect no tile -22 8 0
expect no tile -21 7 0
expect no tile -20 6 0
