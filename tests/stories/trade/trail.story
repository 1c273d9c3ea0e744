# The wagon uncovers the town that it heads for, which then tells of itself, and stays uncovered.
start level 5
trail open
expect trail at Independence
expect count Clouds/Front 4
wait 1s
picture covered
drag at 640 300 by 0 -120
tap world -8 3.6
expect no visible PineRidge/TextBelow

trail depart
wait 1.2s
picture lifting
expect trail moving
wait for visible PineRidge/TextBelow within 5s
expect count Clouds/Front 3
wait 1s
picture presented
wait for trail at PineRidge within 5s

# A tap on the town toggles its description, one on another town moves it, and all else closes it.
tap world -8 3.6
expect no visible PineRidge/TextBelow
tap world -8 3.6
expect visible PineRidge/TextBelow
drag at 640 300 by 0 150
tap world -12.4 -4
expect visible Independence/TextAbove
expect no visible PineRidge/TextBelow
tap world -6 -1
expect no visible Independence/TextAbove
tap world -8 3.6
drag world -6 -1 by -200 0
expect no visible PineRidge/TextBelow
trail close
expect no trail
expect overview

# An order on its way whose time has run out is at its next town, and that town's cloud never stays.
restart
trail stage 2 moving
trail open
wait for trail at ReedFerry within 2s
wait 5s
expect count Clouds/Front 2
picture far
trail close

# A stage beyond the last is the last.
trail stage 9 moving
trail open
wait for trail at HalvynCity within 2s
wait 5s
picture arrived
trail close

show Hud/TrailRatingButton
tap TrailRatingButton
expect text MessageWindow key text_2
picture rating
tap MessageWindow/Close
hide

# The figure who asks before leaving is borrowed for each opening.
back
tap ExitGameWindow/Stay
back
expect count ExitGameWindow/Person/tuppet_baby 1
picture leaving
