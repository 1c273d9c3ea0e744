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
tap cell -33 -9
tap UnitManageWindow/Accept
expect text DefaultFlyText key smpl_msg:cant_place_on_water
expect unit h_cottage lifted at -33 -9
picture refused

look at -33 -4
drag unit lifted to cell -33 -3
tap cell -34 -4
tap UnitManageWindow/Accept briefly
kill
start
expect unit h_cottage at -34 -4 turned not lifted
picture moved

# Cancelling takes a move back, and so does the back key.
hold unit h_cottage for 2s
tap cell -33 -2
tap UnitManageWindow/Turn
back
expect no window
expect unit h_cottage at -34 -4 turned not lifted

# What belongs where it stands says so.
look at unit s_mailbox
hold unit s_mailbox for 2s briefly
expect text DefaultFlyText key smpl_msg:cant_move_unit
expect no unit lifted
restart unchanged
