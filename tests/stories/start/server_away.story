# The game waits for a server that has gone, and loses nothing.
start
give exactly coins 300
server away
give coins 5
wait for window NoConnectionWindow
picture away
server back
wait for no window
wait 10s
crash
start
expect stock coins 305

# It also starts once the server is back.
quit
server away
start
wait for window NoConnectionWindow
server back
wait for pressable Hud/Settings
expect stock coins 305
