# Commands fly the camera, change the town, and go to an extra location and back.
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
wait for camera resting x -36 y -12.5 size 6.7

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
expect camera x -36 y -12.5 size 6.7
expect visible unit s_city_hall

# When the location or its camera is missing, the player is back in a town that answers.
allow "Atlantis"
command excursion Atlantis MeadowCamera
expect overview
expect no window
command excursion Meadow Atlantis
expect overview
expect no window
drag unit s_city_hall by 269 0
expect camera x -41
picture back-home
