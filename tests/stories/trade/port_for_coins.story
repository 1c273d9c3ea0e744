# The port is restored for coins alone, so that a truck that waits for its fruit can never hold it up.
start level 16
demolish s_port
place s_port at -41 -6 state 1
skip 4h
wait 2s
give exactly coins 2000
look at unit s_port
tap unit s_port
expect window CompleteBuildingWindow
picture too_few
tap CompleteBuildingWindow/complete
expect window NotEnoughMoneyWindow
leave
expect stock coins 2000
expect unit s_port state 1
give coins 600
tap unit s_port
picture price
tap CompleteBuildingWindow/complete
expect stock coins -2500
expect unit s_port state 2

# It opens by itself, with its first ship at the quay.
wait for window PortWindow within 10s
expect ships moored 1
