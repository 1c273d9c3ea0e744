# The piggy bank comes on Thursday, fills by trade, can be opened from its middle on, and goes on Monday.
date 2027-01-06T23:59:30
start level 10 with offers
leave
happen market_order_sell
open MoneyBox/MoneyBoxWindow
wait 1s
expect text MoneyBox/MoneyBoxWindow/Collected "0"
close MoneyBox/MoneyBoxWindow
skip 1m
wait 2s

happen delivery_order_sell
kill
start
leave
open MoneyBox/MoneyBoxWindow
wait 1s
expect text MoneyBox/MoneyBoxWindow/Collected "5"
expect no pressable MoneyBox/MoneyBoxWindow/Open
picture nearly_empty
close MoneyBox/MoneyBoxWindow

# What is over the least amount stays in, so the banker says what the price buys.
savings 70
open MoneyBox/MoneyBoxWindow
wait 1s
expect text MoneyBox/MoneyBoxWindow/Message contains "60"
picture half
tap MoneyBox/MoneyBoxWindow/Open
expect no window MoneyBox/MoneyBoxWindow
tap TestStore/Cancel
expect savings 70
open MoneyBox/MoneyBoxWindow
tap MoneyBox/MoneyBoxWindow/Open
tap TestStore/Decline
expect window MessageWindow
back
expect savings 70
open MoneyBox/MoneyBoxWindow
tap MoneyBox/MoneyBoxWindow/Open
tap TestStore/Pay
leave
expect stock bucks +60
expect savings 10

# A full one pays twice as much, also when the game ends on the way.
savings 119
happen delivery_order_sell
expect savings 120
wait 2s
open MoneyBox/MoneyBoxWindow
wait 1s
picture full
store stalls
tap MoneyBox/MoneyBoxWindow/Open
tap TestStore/Pay
open MoneyBox/MoneyBoxWindow
expect no pressable MoneyBox/MoneyBoxWindow/Open
kill
start
leave
expect stock bucks +180
expect savings 0

# Its window goes with it, and points wait for the next week.
savings 20
open MoneyBox/MoneyBoxWindow
skip 4d
wait for no window MoneyBox/MoneyBoxWindow
happen delivery_order_sell
expect savings 20
skip 3d
wait 2s
happen delivery_order_sell
expect savings 25

# Who pays only after it has gone gets its banknotes, and it stays away.
savings 70
tap Hud/MoneyBoxIcon
tap MoneyBox/MoneyBoxWindow/Open
skip 4d
wait 2s
expect no visible Hud/MoneyBoxIcon
tap TestStore/Pay
leave
expect savings 10
expect no visible Hud/MoneyBoxIcon

# Who plays only at weekends finds that of the new week at once.
player guest
date 2027-01-09T12:00
start level 10 with offers
leave
happen delivery_order_sell
expect savings 5
quit
skip 7d
start
leave
expect visible Hud/MoneyBoxIcon
happen delivery_order_sell
expect savings 10
