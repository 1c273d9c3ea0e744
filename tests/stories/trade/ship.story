# A ship is bought from and sent, and is back with new goods after a restart.
start level 16
give exactly coins 40 bucks 100 banana 0 lemon 0
look at unit s_port
expect ships moored 1
wait 2.5s
picture moored

# A tap on the ship is a tap on the port.
tap world -32.4 -23
expect text Line1/LevelPanel "21"
picture quay

# Without the coins or the room nothing is sold; the third refusal for room opens a window.
tap Line0/Box0/Crate
expect window NotEnoughMoneyWindow
back
give coins 460 corn 999
tap Line0/Box0/Crate
tap Line0/Box0/Crate
expect no window StockFullWindow
tap Line0/Box0/Crate
expect window StockFullWindow
back
give corn -999
expect stock coins 500

# Whoever holds a crate learns what is in it.
press Line0/Box0/Crate
wait 1s
expect visible DescriptionMaterialHint
picture held
release
expect stock coins 500

# Hurried taps pay once, and a kill loses nothing.
tap Line0/Box0/Crate briefly
tap at 514 494 briefly
kill
start
expect stock coins 455
expect stock banana 1
tap Places/Port
wait for visible Line0/Box0/Check within 5s

# A slot is charged once, and the next costs half as much again.
listen
tap Line0/Box3/Plus
expect stock bucks 100
tap Line0/Box3/SlotPrice briefly
tap at 789 494 briefly
wait 1s
expect stock bucks 92
expect stock coins 455
expect text Line0/Box4/SlotPrice "12"
picture slot
tap Line0/Box1/Crate
expect stock lemon 1

# The ship leaves when it is sent, also with goods unsold, and the time at sea is known beforehand.
expect text Line0/Trip contains "5 "
tap Line0/Send briefly
wait 2.8s
picture leaving
wait for pressable Line0/SpeedUp within 3s
expect text Line0/Time contains "4 "
expect reminder port
expect reported 1 port_box_fill
expect reported 1 port_ship_send
expect achieved 9 1
wait 1s
picture at_sea
tap PortWindow/Close
look at unit s_port
expect ships sailing 1
picture down_the_river
wait for ships sailing 0 within 30s
expect ships moored 0

kill
skip 5m
start
look at unit s_port
expect ships moored 1
expect no cloud s_port
tap unit s_port
expect count Line0/Opened 4
expect no visible Line0/Check

# The last box sends the ship by itself, and the second trip is the second of the list.
tap Line0/Box0/Crate
tap Line0/Box1/Crate
tap Line0/Box2/Crate
tap Line0/Box3/Crate
wait for pressable Line0/SpeedUp within 6s
expect text Line0/Time contains "29"
tap PortWindow/Close
restart unchanged
expect ships moored 0
