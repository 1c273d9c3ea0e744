# A decoration that cost banknotes, or many coins, is not sold by a slip of the finger.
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

place d_castle
look at unit d_castle#last
hold unit d_castle#last for 2s
tap UnitManageWindow/Sell
picture for_coins
tap MessageWindow/Red
expect standing d_castle 1
tap UnitManageWindow/Sell
tap MessageWindow/Green
expect stock coins +11250

# One for a few coins goes at once.
look at unit d_bench#last
hold unit d_bench#last for 2s
tap UnitManageWindow/Sell
expect no window
expect stock coins >+11250
