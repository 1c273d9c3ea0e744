# One building can finish a quest and start a lesson. The quest's dialog then waits for the lesson's end.
start level 13 with tutorial
trigger 13
quest 13
count field_gathered strawberry 12
count unit_built mine 1
wait for tutorial Mine
follow until taught Mine
wait for text DialogWindow key dialog:113:1 within 3s
tap DialogWindow/Skip
leave

# So does one that comes by itself in the middle of a lesson, also over a restart.
trigger 36
tutorial Mall
wait for pointer
happen big_building_event_started
wait 1s
expect no window
follow until taught Mall
wait for text DialogWindow key dialog:33:1 within 3s
tap DialogWindow/Skip
leave

trigger 36
tutorial Museum
wait for pointer
happen big_building_event_started
kill
start
follow until taught Museum
wait for text DialogWindow key dialog:33:1 within 3s
tap DialogWindow/Skip
