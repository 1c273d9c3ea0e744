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
