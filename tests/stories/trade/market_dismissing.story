# A customer who is sent away is followed by another after a wait, which bucks cut short.
start level 3
tap Places/Market
expect text Order/RemovalTime contains "3"
picture warned
tap "Customers/Customer 0"
tap Order/Remove briefly
tap at 1076 402
expect count Customers/blue_timer 1
wait 2s
expect text Clock/Minutes "02"
expect count Person/Head 0
picture waiting

# The second tap pays nothing.
mark
expect text SpeedUp/Price 2
tap Waiting/SpeedUp briefly
expect stock bucks -2
tap at 836 214 briefly
wait 0.3s
tap at 836 214 briefly
kill
start
expect stock bucks -2
tap Places/Market
expect count Customers/blue_timer 0

# The wait goes on over a restart, and ends before the player's eyes.
tap Order/Remove briefly
kill
skip 2m
start
tap Places/Market
expect no visible Waiting
tap "Customers/Customer 0"
expect visible Waiting
expect text Clock/Minutes "00"
give exactly bucks 0
tap Waiting/SpeedUp
expect count Customers/blue_timer 1
leave
tap Places/Market
tap "Customers/Customer 0"
skip 1m
wait for visible Order/Sell within 3s
expect count Customers/blue_timer 0
wait 1s
expect count Person/Head 1

# It also ends while the game is closed.
tap Order/Remove
quit
skip 1h
start
tap Places/Market
expect count Customers/blue_timer 0

# After a sale it is the next customer's turn who lacks nothing, and not that of the empty place.
give wheat 20 bread 5 bucks 10
tap "Customers/Customer 0"
tap Order/Remove
tap "Customers/Customer 1"
mark
tap Order/Sell twice after 1.6s
wait 1s
expect no visible Waiting
expect stock coins >+0
expect stock bucks +0

# Whoever comes while the player looks at another customer shows himself in the row.
tap "Customers/Customer 1"
expect count Customers/blue_timer 1
skip 4m
wait 1.5s
expect count Customers/blue_timer 0
expect visible Order/Sell
picture arrived
