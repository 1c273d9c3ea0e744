# The river washes no chest up behind a building.
start level 8
chest free
expect unit s_mystery_chest#1 not covered
chest free
expect unit s_mystery_chest#2 not covered
chest free
expect unit s_mystery_chest#3 not covered
chest free
expect unit s_mystery_chest#4 not covered
chest free
expect unit s_mystery_chest#5 not covered
chest free
expect unit s_mystery_chest#6 not covered
chest free
expect unit s_mystery_chest#7 not covered
chest free
expect unit s_mystery_chest#8 not covered
chest free
expect unit s_mystery_chest#9 not covered
chest free
expect unit s_mystery_chest#10 not covered
chest free
expect unit s_mystery_chest#11 not covered
chest free
expect unit s_mystery_chest#12 not covered
