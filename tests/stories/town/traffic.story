# The streets are alive from the first minute, and whoever is on them belongs to a building.
start
expect cars 10
expect citizens >=12
expect citizens of h_cottage >=1
traffic for 20s
picture hamlet
look at -35 1 size 3.5
wait 6s
picture crossing

# A vehicle with an errand drives from one route point to another, and is gone. A goal inside a building will do.
drive delivery_truck from trading_post to -28 3
drive bullock_with_cart from -31 1 to -35 -3
expect cars homeless 2
wait 1s
tap vehicle bullock_with_cart briefly
expect no sound horn
tap vehicle delivery_truck briefly
expect sound horn
wait 5s
picture errands
wait for cars homeless 0

# A stored or sold house takes its own people with it, and nobody else's.
place h_plum_cottage
expect citizens of h_plum_cottage >=1
stow h_cottage
expect citizens homeless 0
expect citizens of h_plum_cottage >=1
demolish h_plum_cottage
expect citizens homeless 0
expect citizens of s_city_hall >=9
expect cars 10

# A friend's town has traffic of its own, and none of it comes home with the player.
visit bot
expect citizens >=15
traffic for 20s
picture friend
visit home
expect cars 10
expect citizens homeless 0
traffic for 20s
