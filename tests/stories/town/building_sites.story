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
