# The second of two quick taps on a window's button does not reach the building behind it.
start level 8
look at unit s_city_hall
press at 640 360
move by 545 227
wait 1s
release
picture shifted
tap Hud/OpenWarehouse
picture over
tap StockWindow/Close twice
expect no window
tap Hud/OpenWarehouse
tap StockWindow/Close slipping 6 0 twice by 9 9
expect no window
tap at 1185 587
expect window ProfileWindow

# Nor does it close the window that the first one has opened.
tap ProfileWindow/Close
tap Hud/Settings twice
expect window OptionsWindow

# Nor does it close the window below a dialog, whose own button lies there.
leave
look at unit p_cowshed
tap unit p_cowshed
tap PaddockWindow/FarmCowWindow/Help
tap Help/HelpWindow/Close twice
expect window PaddockWindow/FarmCowWindow
tap PaddockWindow/FarmCowWindow/Close
expect no window
