# The bot friend's town is only shown: the player's own comes back as it was. Then a real neighbour's.
player ann
start level 12
introduce ann
look at -32 5 size 10
picture level-12

player first
start
visit bot
expect town bot
expect standing h_villa 3
expect fence -4 0 ""
look at -30 5 size 12
picture show-town
look at -20 2 size 6
picture show-town-near

# The last of the wishes that come during a switch is served after it.
visit home briefly
visit bot briefly
visit ann briefly
wait for town ann
expect standing h_villa 0
expect standing m_school 1

visit home
expect town home
expect no window
expect standing m_school 0
expect fence -4 0 "west sign"
restart
expect standing field 6
expect standing h_cottage 1
