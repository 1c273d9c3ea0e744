# A full disk says so, and the game goes on once there is room.
start
give exactly coins 300
server full
give coins 5
wait for window NoConnectionWindow
expect text NoConnectionWindow/Title key no_connection:disk_full
expect text NoConnectionWindow/Message key no_connection:disk_full_text
picture full
tap NoConnectionWindow/Retry
wait for window NoConnectionWindow
server back
tap NoConnectionWindow/Retry
wait 10s
expect no window
crash
start
expect stock coins 305
