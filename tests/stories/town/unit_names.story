# A house at the upper edge comes down until its name can be read.
start level 3
look at unit h_cottage
drag at 640 200 by 0 330
tap unit h_cottage
picture name
expect pressable cloud h_cottage
