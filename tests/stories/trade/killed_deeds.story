# Killed right after a deed, the game has neither lost nor doubled anything of it.
start level 24
give exactly coins 20000 bucks 200 delivery_ticket 20 ticket_post 1 iron 1

# A delivery: a line is bought, its last box filled, the truck called back, and a reward taken.
look at unit s_delivery
tap unit s_delivery
tap Line1/Buy briefly
kill
start
expect stock coins 18500
look at unit s_delivery
tap unit s_delivery
crates 1 1 5 5 5
mark
tap Line1/Box0Order
tap DeliveryOrderHint/UseTicket briefly
kill
start
expect stock delivery_ticket -1
expect stock xp >+0
look at unit s_delivery
tap unit s_delivery
mark
tap Line1/SpeedUp briefly
kill
start
expect stock bucks <+0
look at unit s_delivery
tap unit s_delivery
expect text Line1/Box0Reward "x1"
tap Line1/Box0Reward briefly
kill
start
expect pending 0
look at unit s_delivery
tap unit s_delivery
expect no visible Line1/Box0Reward
expect visible Line1/Box1Reward
tap DeliveryWindow/Close

# A ship is bought from, sent and called back.
look at unit s_port
tap unit s_port
mark
tap Line0/Box0/Crate briefly
kill
start
expect stock coins <+0
look at unit s_port
tap unit s_port
expect count Line0/Check 1
tap Line0/Send briefly
kill
start
look at unit s_port
expect ships moored 0
tap unit s_port
mark
tap Line0/SpeedUp briefly
kill
start
expect stock bucks <+0
look at unit s_port
expect ships moored 1
