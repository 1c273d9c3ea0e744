# A friend's finished tea house stands in their town, and a tap there opens nothing.
player ann
start level 12
place e_tea_house
player first
start level 12
tap Hud/OpenFriends
tap FindTab
tap Friend1/Visit
wait for pressable Hud/GoHome
expect unit e_tea_house
look at unit e_tea_house
tap unit e_tea_house
expect no window
picture tea_house
tap Hud/GoHome
wait for town home
expect no unit e_tea_house
