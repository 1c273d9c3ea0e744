# Whatever a proxy, an expired tunnel or the sign-in page of a hotel answers in the server's place, the town stays.
start level 5
give exactly coins 777
wait 10s
server replaced 410
server drops
give coins 1
wait 20s
expect no window FarewellWindow
expect no window ForceExitGameWindow
restart
expect no window FarewellWindow
server replaced 409
restart
expect no window DeviceConflictWindow
server replaced 401
restart
expect text NoConnectionWindow key no_connection:text
server replaced 408
restart
expect no window ServerMaintenanceWindow
server replaced 404
restart
server replaced 302
restart
server replaced 200
restart
expect no window ForceExitGameWindow
server back
restart
expect level 5
expect stock coins >=777

# What one of them confirms is not saved, and the next start of a new player does not miss it.
player ann
start
server replaced 200
quit
server back
start
expect level 1
expect no window ForceExitGameWindow
