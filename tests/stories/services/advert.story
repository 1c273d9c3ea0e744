# An advert pays only when it was watched to its end.
start
expect advert
advert
wait 2s
picture running
tap Advert/Close
expect no visible Advert
expect stock coins +0

adverts fail
advert
expect no visible Advert
adverts missing
expect no advert
adverts work

# The back key closes the advert, and not the window below it.
open StockWindow
advert
picture second
back
expect no visible Advert
expect window StockWindow
expect stock coins +0

advert
tap Advert/Close
advert
wait for visible Advert/Collect
picture watched
tap Advert/Collect
expect stock coins +10
expect no advert
