# A finger that crosses a field between two frames still reaps it and sows it.
start
tap unit field
press IGroverWindows/HarvestWindow/Sickle
# The town waits for a hand that does not move yet.
wait 0.5s
expect camera resting
move to cell -39 3
leap to cell -36 3
expect sound harvest
expect stock wheat +3
release
leave
tap unit field
press IGroverWindows/PlantWindow/wheat
move to cell -39 3
leap to cell -37 3
expect sound pop
expect shows field#2 wheat_st1
expect shows field#3 wheat_st1
release

# Of two seeds, the one that is lifted later is sown, and nothing between the two hands.
player two_hands
start level 3
tap unit field#4
press IGroverWindows/PlantWindow/wheat
move by 0 110
thumb IGroverWindows/PlantWindow/corn
thumb to unit field#4
move to unit field#6
thumb to unit field#4
expect shows field#4 corn_st1
expect no shows field#5 corn_st1
thumb up
release

# A seed that passes over its tray once more stays in the hand.
player there_and_back
start level 3
tap unit field#4
press IGroverWindows/PlantWindow/wheat
move by 0 110
move to unit field#4
move to IGroverWindows/PlantWindow/corn
move to unit field#5
expect shows field#5 wheat_st1
release
