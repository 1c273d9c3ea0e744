# A full warehouse keeps the crop in its field, and a seed is sown only as far as the coins go.
start level 3
look at unit field
give wheat 67
tap unit field
tap unit field
picture full
expect shows field wheat_st4
expect stock wheat +0
# The sickle is refused at each move, until the window about the warehouse takes it from the finger.
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3
wait for window StockFullWindow within 2s
expect shows field#2 wheat_st4
leave
give wheat -67
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3
expect stock wheat >+2
expect no window

# After two minutes a refusal is a flying text again.
skip 3m
give exactly coins 2
mark
tap unit field
press IGroverWindows/PlantWindow/corn
picture price
move to cell -39 3
move to cell -38 3
move to cell -37 3
release
picture no_coins
expect stock coins -2
expect shows field#2 corn_st1
expect no shows field#3 corn_st1
restart unchanged

# A friend's crops are only to look at.
visit bot
look at unit field
expect shows field wheat_st4
tap unit field
expect no window

# The sickle serves the marked field first, and says so to a sweep that begins elsewhere.
player reaper
start
tap unit field
press IGroverWindows/HarvestWindow/Sickle
move to unit field#3
release
expect text DefaultFlyText key begin_with_marked
picture marked_field
