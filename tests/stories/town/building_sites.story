# Houses that are begun side by side have different building sites.
start level 12
place h_cottage state 0
expect shows h_cottage#last construction_2x2
place h_cottage state 0
expect shows h_cottage#last construction_timber_2x2
place h_cottage state 0
expect shows h_cottage#last construction_scaffold_2x2
place h_cottage state 0
expect shows h_cottage#last construction_2x2
look at unit h_cottage#last
picture sites

# A tap on one low on the screen brings it to the middle, as its bubble wants its height below it as well. A double tap
# does the same.
player ann
start level 17
place h_plum_cottage state 0
look at unit h_plum_cottage#last
drag at 640 600 by 0 -280
wait 1s
tap unit h_plum_cottage#last twice after 0.2s
expect window BuildingSpeedUpWindow
wait 1s
expect camera y -5.3
