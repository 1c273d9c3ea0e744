# The port's lesson buys a crate, also for a player whose last coins went into the port.
start level 16 with tutorial
leave
manner reading
demolish s_port
place s_port at -41 -6 state 1
trigger 15
give exactly coins 2500
skip 4h
look at unit s_port
wait 2s
tap unit s_port
tap CompleteBuildingWindow/complete
wait for tutorial Port
follow until taught Port
expect visible Line0/Box0/Check
tap PortWindow/Close
expect no window

# It lets the player close another window first.
player ann
start level 16
tap Places/Market
tutorial Port
wait 4s
tap MarketWindow/Close
follow until no tutorial
expect window PortWindow
