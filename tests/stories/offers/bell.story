# The advert bell comes, waits and goes; a watched advert gives its item, and one that was closed brings the bell back.
start level 12 with offers
expect no visible Hud/Bell
skip 3m
wait 3m
picture bell
