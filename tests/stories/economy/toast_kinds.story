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
