# The town hall that calls from level 7 on is where the player chooses a picture.
start level 6 with tutorial
leave
give xp 500
wait for window LevelUpWindow
tap LevelUpWindow/Take
leave
reward wheat 1
look at unit s_city_hall
wait for cloud s_city_hall within 3s
tap unit s_city_hall
wait for tutorial Profile within 5s
wait 1s
picture mayor
follow
wait for window AvatarWindow
follow until no tutorial
tap AvatarWindow/avatar_cat
tap AvatarWindow/Select
leave
expect no cloud s_city_hall
expect taught Profile
