# Whoever swipes faster than the crates slide loses no swipe.
start level 20
cargo_board 50 1 0 0 0 0 2 0 0 0 0 3 0 0 0 0 4
look at unit s_river_station
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
flick Board by -200 0 briefly
flick Board by 0 200 briefly
flick Board by 200 0 briefly
wait 1s
expect cargo_board 47

# Nor does he who swipes beside the board, over the captain or the prices. The cross still leaves.
flick at 200 200 by 0 200
wait 1s
expect cargo_board 46
flick at 1090 300 by 0 -200
wait 1s
expect cargo_board 45
tap Minigame2048/Minigame2048Window/Leave
wait for no window within 10s
