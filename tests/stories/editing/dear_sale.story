# A decoration that cost banknotes is not sold by a slip of the finger.
start level 16
place d_fountain
place d_bench
mark
look at unit d_fountain#last
hold unit d_fountain#last for 2s
tap UnitManageWindow/Sell
picture question
tap MessageWindow/Red
expect stock bucks +0
back
expect standing d_fountain 1
hold unit d_fountain#last for 2s
tap UnitManageWindow/Sell
tap MessageWindow/Green
expect stock bucks +10
expect standing d_fountain 0

# One for coins goes at once.
look at unit d_bench#last
hold unit d_bench#last for 2s
tap UnitManageWindow/Sell
expect no window
expect stock coins >+0
