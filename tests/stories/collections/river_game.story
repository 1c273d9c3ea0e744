# The river game: played, left, gone on with after a kill, and paid once.
start level 20
listen
look at unit s_river_station
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
expect reported 1 minigame_2048_start
expect cargo_board 96
picture new_game
tap Minigame2048/Minigame2048Window/Leave
wait for no window within 10s

# Three equal ones in a row: only two of them join.
cargo_board 3 1 1 1 0 3 4 5 6 0 0 0 0 0 7 8 0
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
expect cargo_board 3 with 1 1 1 0 3 4 5 6 0 0 0 0 0 7 8 0
picture chips
drag Board by 30 0
expect cargo_board 3
drag Board by -150 0
wait for cargo_board 2 within 3s
picture after_a_move
kill
start
look at unit s_river_station
expect cargo_board 2

# The last moves, and the pay. The game ends before the player has collected it.
listen
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
expect reported 1 minigame_2048_start
drag Board by 0 150
wait for cargo_board 1 within 3s
mark
drag Board by 150 0
wait for reported 1 minigame_2048_finish MovesCount=96 within 3s
expect stock coins >+1500
expect stock lucky_coin +1
expect cargo_board 0
back
expect window Minigame2048/Minigame2048Window
wait for visible NoMoreMoves
wait 0.5s
picture game_over
wait for visible Rewards/Content within 5s
wait 1s
picture chips_pay
wait for pressable Rewards/Collect within 15s
wait 1s
picture pay
kill
start
look at unit s_river_station
expect stock coins >+1500
expect stock lucky_coin +1
expect no cloud s_river_station

# The rest until the next cargo, and its price.
tap unit s_river_station
expect window Minigame2048/Minigame2048TimerWindow
picture rest
give exactly bucks 0
tap Minigame2048/Minigame2048TimerWindow/SpeedUp
expect window
leave
give exactly bucks 500
tap unit s_river_station
tap Minigame2048/Minigame2048TimerWindow/SpeedUp
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
expect stock bucks <500
expect cargo_board 96

# A board without a move that would change it.
tap Minigame2048/Minigame2048Window/Leave
wait for no window within 10s
cargo_board 9 1 2 1 2 2 1 2 1 1 2 1 2 2 1 2 1
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
mark
drag Board by 150 0
wait for pressable Rewards/Collect within 20s
tap Rewards/Collect
wait for no window within 10s
expect stock coins +24
tap unit s_river_station
skip 8h
expect pressable Minigame2048/Minigame2048TimerWindow/Play
picture arrived
leave
expect cloud s_river_station

# What most games end with pays as much as two or three orders of that level, and a coin for the wheel.
player steady
start level 22
cargo_board 1 7 6 5 4 3 2 1 0 0 0 0 0 0 0 0 0
look at unit s_river_station
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
mark
drag Board by 0 150
wait for pressable Rewards/Collect within 20s
expect stock coins >+300
expect stock lucky_coin +1
