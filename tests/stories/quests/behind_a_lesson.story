# One building can finish a quest and start a lesson. The quest's dialog then waits for the lesson's end.
start level 13 with tutorial
trigger 13
quest 13
count field_gathered strawberry 12
count unit_built mine 1
wait for tutorial Mine
follow until taught Mine
wait for text DialogWindow key dialog:113:1 within 3s
