# A long press lifts a house. It is turned, refused on the river, put down, and found there after a kill.
start
expect unit h_cottage at -33 -2 not turned
hold unit h_cottage for 1s
expect no unit lifted

press unit h_cottage
wait 1.2s
picture pressing
wait 1s
release
expect window UnitManageWindow
expect unit h_cottage lifted
picture lifted
tap UnitManageWindow/Turn

look at -33 -6
tap cell -32 -6
tap UnitManageWindow/Accept
expect text DefaultFlyText key smpl_msg:cant_place_on_water
expect unit h_cottage lifted at -32 -6
picture refused

look at -33 -4
drag unit lifted by -200 100
expect unit h_cottage lifted not at -32 -6
tap cell -34 -5
tap UnitManageWindow/Accept briefly
kill
start
expect unit h_cottage at -34 -5 turned not lifted
picture moved

# The finger that lifted it can carry it on. The back key takes the move back.
look at unit h_cottage
drag unit h_cottage after 2s by -150 80
expect unit h_cottage lifted not at -34 -5
tap UnitManageWindow/Turn
back briefly
wait 0.45s
picture dust
wait for no window
expect unit h_cottage at -34 -5 turned not lifted

# So can one that drifted a little while it waited.
look at unit h_cottage
press unit h_cottage
move by 9 0
wait 2.2s
move by 0 -100
release
expect unit h_cottage lifted not at -34 -5
tap UnitManageWindow/Cancel

# The bar makes way for the lifted house, at either edge of the screen.
hold unit h_cottage for 2s
look at -28 1
wait 0.1s
expect pressable cell -34 -5
picture bar-above
look at -39 -10
wait 0.1s
expect pressable cell -34 -5
tap UnitManageWindow/Cancel
look at unit h_cottage
drag at 900 500 by 0 -270
press unit h_cottage
wait for visible UnitManageWindow/Bar
expect pressable cell -34 -5
release
tap UnitManageWindow/Cancel

# The mouse may leave the program's window, but the house stays in sight.
use mouse
look at unit h_cottage
hold unit h_cottage for 2s
press unit h_cottage
move by 0 420
release
expect visible unit h_cottage
tap UnitManageWindow/Cancel
use finger

# What belongs where it stands says so.
look at unit s_mailbox
hold unit s_mailbox for 2s briefly
expect text DefaultFlyText key smpl_msg:cant_move_unit
expect no unit lifted
picture rooted
restart unchanged

# A window that comes during the press ends it.
look at unit h_cottage
press unit h_cottage
wait 1s
open OptionsWindow
wait 1s
release
expect no unit lifted
leave

# The river is nobody's land. A move ends with the town in which it began.
look at -33 -4
hold unit h_cottage for 2s
tap cell -33 -8
tap UnitManageWindow/Accept
expect text DefaultFlyText key smpl_msg:zone_closed_for_construction
picture on-the-river
tap UnitManageWindow/Hide
visit bot
expect no window
expect overview
visit home
expect unit h_cottage at -34 -5 not lifted not hidden
