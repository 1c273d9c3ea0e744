# Nothing is lost in the background, over a clean restart or over New Year's night.
date 2027-12-31T23:59
seed 7
start level 9
give coins -100 wheat 2
mark
tap Hud/Settings
tap MusicToggle
pause 2h
expect window OptionsWindow
leave
expect no window
pinch 2
restart unchanged
expect stock coins +0
expect level 9
