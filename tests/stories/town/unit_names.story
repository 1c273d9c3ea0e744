# A house at the upper edge comes down until its name can be read.
seed 2
start level 3
look at unit h_cottage
drag at 640 200 by 0 330
tap unit h_cottage
picture name
expect pressable cloud h_cottage

# Two new houses are opened one right after the other: each introduces itself, the second in place of the first.
place h_plum_cottage state 0
place h_plum_cottage state 0
skip 1h
tap unit h_plum_cottage#2
tap unit h_plum_cottage#3
wait 4s
picture new_houses
expect cloud h_plum_cottage#3
expect no cloud h_plum_cottage#2
