# The postman explains the first visit, and does not go on with it at home.
start level 6 with tutorial
leave
trigger 400
tap Hud/OpenFriends
tap Friend0/Visit
wait for tutorial FirstVisit
follow
wait 3s
picture digging
follow until no tutorial
expect taught FirstVisit
wait for pressable Hud/GoHome within 2s

player ann
start level 6 with tutorial
leave
trigger 400
visit bot
follow
kill
start
wait 5s
expect no tutorial FirstVisit

# Whoever goes home as soon as the clouds part gets it with the next visit.
player hasty
start level 6 with tutorial
leave
trigger 400
tap Hud/OpenFriends
tap Friend0/Visit briefly
wait for pressable Hud/GoHome within 20s
tap Hud/GoHome briefly
wait for town home within 20s
wait 4s
expect no tutorial FirstVisit
visit bot
follow until taught FirstVisit
expect town bot

# A town without a single cottage has all that the lesson shows.
player homeless
start level 2
demolish h_cottage
demolish h_cottage
demolish h_cottage
restart
expect standing h_cottage 0
introduce homeless
player guest
start level 6 with tutorial
leave
trigger 400
visit homeless
follow until taught FirstVisit
expect town homeless
