# Commands fly the camera, change the town, and go to an extra location and back.
screen 1280 720
start
tap Hud/OpenWarehouse
command flight -20 -20
expect camera resting x -20 y -20
expect no window

# Each town opens on its hall.
open OptionsWindow
command bot
wait for town bot
wait for camera resting x -36 size 6.7
drag at 640 360 by 400 0
command home
wait for town home
wait for camera resting x -36 y -15.5 size 6.7

# So does a hall that comes into a town that is there already.
annex -4 0
place s_city_hall at -22 3
wait for camera resting x -25 within 2s
look at -33 3

# An extra location has a camera and limits of its own, and the town's camera waits where it was.
command excursion Meadow MeadowCamera
close TransitionWindows/CurtainCloudsWindow
expect no overview
expect camera x 0 y 0 size 7.66
drag at 300 360 by 600 0
expect camera left -19
picture meadow
command return
expect overview
expect no window
expect camera x -36 y -15 size 6.7
expect visible unit s_city_hall

# When the location or its camera is missing, the player is back in a town that answers.
allow "Atlantis"
command excursion Atlantis MeadowCamera
expect overview
wait for window MessageWindow
wait 1s
picture turned-back
back
expect no window
command excursion Meadow Atlantis
expect overview
wait for window MessageWindow
leave
drag unit s_city_hall by 269 0
expect camera x -41
