# A lesson that the game got after the player had passed its level still comes with the deed that it is about.
start level 12 with tutorial
leave
late 35 40
reward wheat 1
look at unit s_city_hall
wait for cloud s_city_hall within 3s
tap unit s_city_hall
wait for tutorial Profile within 5s
follow until taught Profile
