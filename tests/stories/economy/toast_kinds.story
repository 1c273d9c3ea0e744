# Ships, collections and building sites each have their toast.
start level 20
happen port_ship_arrive
happen collection_finish
wait 1s
expect text Hud/Toast key toast:6
picture ship
tap Hud/Toast
expect window PortWindow
leave
wait for text Hud/Toast key toast:7 within 2s
wait 0.5s
picture collection
tap Hud/Toast
leave
wait for no visible Hud/Toast

# A guest in another town hears of his ship when he is back, and the notice still leads to the port.
visit bot
happen port_ship_arrive
wait 1s
expect no visible Hud/Toast
visit home
wait for text Hud/Toast key toast:6 within 3s
wait 0.5s
tap Hud/Toast
expect window PortWindow
leave

# A site that needs materials is only told of when they are at hand.
player ann
start level 7
give exactly planks 0
place m_library state 0
skip 4h
wait 1s
expect no visible Hud/Toast
give planks 6 bricks 6 glass 5
place m_library state 0
skip 4h
wait 1s
expect text Hud/Toast contains "3"
expect visible Hud/Toast/Materials
picture materials
wait for no visible Hud/Toast

# One that is finished while the town is rearranged is shown where it stands by then.
player mover
start level 25
place h_townhouse at -21 21 state 0
look at unit h_townhouse#last
skip 2h58m
tap Hud/OpenStorage
skip 10m
tap unit h_townhouse#last
tap UnitManageWindow/Store
tap TemporaryStorageStockWindow/h_townhouse
look at -48 -6
tap cell -48 -6
tap UnitManageWindow/Accept
tap TemporaryStorageStockWindow/Apply
look at unit s_market
wait for visible Hud/Toast within 20s
wait 1s
tap Hud/Toast
wait 2s
expect visible unit h_townhouse#last
