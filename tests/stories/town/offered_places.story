# A new building is offered where there is room, and "Place" stays under the finger, whatever the camera flies past.
screen 1280 720
start level 12
offer c_bakery
picture bakery
tap at 981 72
expect unit c_bakery#last not lifted
offer h_villa
picture villa
tap at 981 72
expect unit h_villa#last not lifted
offer h_cottage
picture cottage
# Who taps the house itself does not mean the place behind its walls.
tap unit lifted
tap at 981 72
expect unit h_cottage#last not lifted

# The bar makes way only for the building itself.
offer d_oak
drag unit d_oak#last by 0 -290
picture above
expect pressable UnitManageWindow/Accept
expect pressable Hud/Coins
tap UnitManageWindow/Cancel

# Larger decorations leave the pavements free where there are lawns.
player gardener
start level 20
look at -38 4
offer d_fountain
picture fountain
expect no unit lifted at -46 -3
tap UnitManageWindow/Cancel

# The next tree continues the row of the last two, as far apart as they are, and the view stays. Where the player looks
# elsewhere, it comes there. No row crosses a pavement.
look at -45 -5
offer d_pine
tap cell -48 -5
tap UnitManageWindow/Accept
offer d_pine
tap cell -46 -5
tap UnitManageWindow/Accept
offer d_pine
picture trees
expect unit lifted at -44 -5
tap UnitManageWindow/Cancel
offer d_pine
tap cell -44 -3
tap UnitManageWindow/Accept
offer d_pine
tap cell -45 -3
tap UnitManageWindow/Accept
offer d_pine
expect unit lifted at -45 -4
tap UnitManageWindow/Cancel
look at unit s_market
offer d_pine
wait 1s
expect visible unit s_market
tap UnitManageWindow/Cancel

# So does a fence, however far away the others stand.
annex -4 0
annex -3 0
look at -15 5 size 6
offer d_fence
wait 1s
expect visible cell -15 5
tap UnitManageWindow/Cancel

# It begins on a lawn, though a footpath is nearer. From there it crosses a footpath, and does not follow it.
player fencer
start
look at unit c_bakery
offer d_fence
expect unit lifted at -36 -3
tap UnitManageWindow/Cancel
look at -30 -3
offer d_fence
tap cell -32 -3
tap UnitManageWindow/Accept
tap cell -31 -3
tap UnitManageWindow/Accept
expect unit lifted at -30 -3
tap UnitManageWindow/Accept
expect unit lifted at -29 -3
tap UnitManageWindow/Cancel

# No field is offered where a roof's ridge hides it.
annex -7 2
place h_farmhouse at -42 12
place field at -39 16
look at -39 16
offer field
expect unit lifted at -39 17
