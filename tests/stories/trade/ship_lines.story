# More ships are bought, a trip is sped up, and a ship sails in by itself.
start level 24
give exactly coins 20000 bucks 200
look at unit s_port
tap unit s_port
picture for_sale
expect no visible Line2/Buy
tap Line1/Buy briefly
tap at 810 288 briefly
wait 0.8s
picture coming
expect stock coins 15000
tap Line2/Buy
expect stock coins 8500
wait for pressable Line2/Send within 5s

# A slot on one ship makes those of all dearer, and five fill a ship.
tap Line0/Box3/SlotPrice
expect text Line2/Box2/SlotPrice "12"
tap Line0/Box4/SlotPrice
expect text Line1/Box3/SlotPrice "18"
expect stock bucks 180
expect count Line0/SlotPrice 0
tap Line1/Box1/Crate
picture three
tap PortWindow/Close
expect ships moored 3
wait 4s
picture three_moored

# Closed in the middle of the departure, the window next shows the ship away.
tap unit s_port
tap Line0/Send
tap PortWindow/Close
tap unit s_port
expect no visible Line0/Hull
mark
listen
tap Line0/SpeedUp briefly
tap at 816 443 briefly
expect stock bucks -2
expect no reminder port
expect reported 1 port_ship_arrive
wait for pressable Line0/Send within 5s
expect count Line0/Opened 5

# A trip that ends during the departure plays after it.
tap Line0/Send briefly
skip 30m
wait 3s
expect no pressable Line0/Send
wait for pressable Line0/Send within 7s
expect count Line0/Opened 5

# A trip does not end during a visit, nor does the port that was left behind save over the new one.
tap Line1/Send
tap PortWindow/Close
visit bot
skip 30m
visit home
look at unit s_port
expect ships moored 2
tap unit s_port
tap Line2/Box2/SlotPrice
tap PortWindow/Close
skip 30m
wait 17s
expect ships sailing 1
picture sailing_in
tap cloud s_port
expect no pressable Line1/Send
wait for pressable Line1/Send within 5s
expect ships moored 3
tap PortWindow/Close
expect no cloud s_port
restart unchanged
look at unit s_port
tap unit s_port
expect count Line2/Opened 3
