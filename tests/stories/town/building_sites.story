# Houses that are begun side by side have different sites, and finished ones fade in.
start level 12
place h_cottage state 0
place h_cottage state 0
place h_cottage state 0
place h_cottage state 0
look at unit h_cottage#last
wait 1s
picture sites
expect shows h_cottage#last construction_2x2
