# One sweep reaps the ripe fields and one sows them. The wheat ripens while the game is closed.
start
expect shows field wheat_st4
tap unit field
expect window IGroverWindows/HarvestWindow
picture sickle
press IGroverWindows/HarvestWindow/Sickle
move to cell -39 3
move to cell -38 3
picture reaping
move to cell -37 3
release
expect stock wheat +3
expect no window
expect camera resting

# From one free field to the next the seeds stay.
tap unit field#4
tap unit field
expect window IGroverWindows/PlantWindow
expect visible IGroverWindows/PlantWindow/corn/Star
expect no visible IGroverWindows/PlantWindow/carrot
press IGroverWindows/PlantWindow/corn
expect text IGroverWindows/PlantWindow/Locked contains "3"
picture locked
release
expect text IGroverWindows/PlantWindow/wheat/Stock "3"
expect visible IGroverWindows/PlantWindow/Farmer/Figure
press IGroverWindows/PlantWindow/wheat
picture seeds
# Nothing is sown before the sweep has reached the field that was tapped.
move to cell -40 2
move to cell -40 4
move to cell -39 4
expect no shows field#4 wheat_st1
move to cell -39 3
move to cell -38 3
move to cell -37 3
move to cell -37 4
move to cell -38 4
# Nobody hides the fields from the finger.
expect no visible IGroverWindows/PlantWindow/Farmer/Figure
picture sowing
expect shows field#5 wheat_st1
expect reminder field
kill

skip 12s
start
expect shows field#5 wheat_st2
# The fields that it had passed on the way there are sown with it.
expect shows field#4 wheat_st2
picture growing
quit
skip 1m
start
expect shows field#5 wheat_st4
restart unchanged

# A second tap reaps one field, also where it slips, and a kill while its wheat flies neither loses nor doubles it.
tap unit field#3
press unit field#3
move by 8 0
release briefly
kill
start
expect stock wheat +4
expect no shows field#3 wheat_st4

# The back key closes the seeds, and the next tap brings them again.
tap unit field#3
back
expect no window
tap unit field#3
expect window IGroverWindows/PlantWindow
# A ripe field takes the sickle in place of the seeds.
tap unit field
wait for window IGroverWindows/HarvestWindow within 2s
expect no window IGroverWindows/PlantWindow
# A tap on the sickle alone leaves the camera free.
tap IGroverWindows/HarvestWindow/Sickle
expect camera resting
drag at 1000 300 by -200 0
expect no window
leave
