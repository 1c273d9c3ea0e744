# The town opens on its hall, and is dragged and zoomed within its limits.
screen 1280 720
start
expect camera resting x -36 y -15.5 size 6.7

# The ground stays under the finger. After a flick it glides on, until it is touched or comes to rest.
drag at 640 360 by 269 0
expect camera resting x -41 y -15.5
flick at 640 360 by -269 0 briefly
wait for camera moving x above -34 within 1s
press at 640 360
expect camera resting
release
flick at 640 360 by 0 100 briefly
wait for camera resting y below -19 within 3s

# A drag that begins on the interface is not the map's.
look at -33 3
drag Hud/OpenWarehouse by -300 200
expect camera x -36 y -15

# A pinch goes a little beyond the limits and springs back.
pinch 8 briefly
expect camera size below 4.4
wait for camera resting size 4.5 within 2s
picture nearest
pinch 0.1
pinch 0.1
wait for camera resting size 14 within 2s
picture farthest

# The wheel zooms towards the mouse: the lower left corner stays where it is.
look at -33 3 size 9
wheel 2 on at 0 0
expect camera resting size 6.8 left -52 bottom -24
wheel -20
expect camera size 14

drag at 1100 160 by -1000 500
expect camera right 11 bottom -35
picture south-east
drag at 200 600 by 1000 -500
drag at 200 600 by 1000 -500
expect camera left -71 top 15
picture hills-west
drag at 1100 300 by -1000 0
picture hills-east
wheel 20 on at 640 600
picture hills-near

# Whoever drags the town while it still opens brings it nearer all the same.
quit
server late 0.01s
start
wait for camera moving size below 13.5 within 5s
drag at 640 360 by 100 0
wait 2s
expect camera size 6.7

# Nor does he wait for its end to open a building.
quit
start
wait for camera moving size below 9 within 5s
tap unit c_bakery briefly
wait 1s
expect window
leave
server back

# On a finer screen the camera stays far enough away for the pictures to be sharp.
quit
screen 1920 1080
start
wheel 20
expect camera size 6.75
picture nearest-on-a-fine-screen
