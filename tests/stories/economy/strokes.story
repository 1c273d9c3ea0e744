# A stroke is no tap: it buys nothing, and the window beside which it passes stays. A tap may slip.
start level 12
look at unit s_delivery
tap unit s_delivery
wait 1s
mark
drag Line1/Buy by 100 0
expect stock coins +0
drag Line1/Buy by 60 0 by -60 0
expect stock coins +0
tap Line1/Buy slipping 20 5
expect stock coins -1500

# A thumb that scrolls to and fro on the strip beside the goods.
leave
tap Hud/OpenWarehouse
flick at 1260 200 by 0 250
flick at 1260 200 by 0 250 by 0 -250
expect window StockWindow
tap at 1260 200 slipping 0 20
expect no window

# A short one along the counters, which lead to the bank.
flick at 940 676 by -90 0
wait 1s
expect no window

# What takes nothing bears a sloppier finger, as a cross does.
tap Hud/OpenWarehouse
press StockWindow/Close
move by 24 -24
move by -48 30
release
expect no window
dialog 106
wait for text DialogWindow/LeftBubble key dialog:106:1 within 5s
flick at 640 360 by 120 0
wait for text DialogWindow/RightBubble key dialog:106:2 within 2s
