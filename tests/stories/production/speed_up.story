# Paying for one field brings the window of the nearest with the same crop, until none is left. A hasty second tap does not
# pay for that one, too.
start
listen
tap unit field#4
drag IGroverWindows/PlantWindow/wheat to cell -40 3 to cell -39 4 to cell -38 4 to cell -37 4
wait 10s
tap unit field#4
expect text SpeedUpWindow/Pay "1"
expect sprite SpeedUpWindow/Pay button_yellow
picture offer
tap SpeedUpWindow/Pay twice after 0.5s
expect shows field#4 wheat_st4
expect window SpeedUpWindow
expect reported 1 field_speed_up ID=wheat CraftPower=field CurrencyISO=bucks Price=1
picture next
tap SpeedUpWindow/Pay briefly
kill
start
expect stock bucks -2
expect shows field#5 wheat_st4
expect no shows field#6 wheat_st4

# Without bucks the crop keeps its time, and when that is over the window goes by itself.
give bucks -8
tap unit field#6
tap SpeedUpWindow/Pay
wait for window NotEnoughMoneyWindow within 2s
expect no window SpeedUpWindow
leave
tap unit field#6
expect window SpeedUpWindow
skip 1m
wait for no window within 2s
expect shows field#6 wheat_st4

# The last field of a chain closes the window, also with a full warehouse.
give bucks 5
tap unit field#4
drag IGroverWindows/HarvestWindow/Sickle to cell -40 3 to cell -39 4
tap unit field#4
drag IGroverWindows/PlantWindow/wheat to cell -40 3 to cell -39 4
give corn 999
tap unit field#4
tap SpeedUpWindow/Pay
expect no window
expect no reminder field
restart unchanged

# Steady taps, as on one field after the other, get through.
player steady
start level 14
give exactly bucks 100
look at unit field
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to unit field to unit field#4 to unit field#12
wait 1s
tap unit field
drag IGroverWindows/PlantWindow/corn to unit field to unit field#4 to unit field#12
wait 1s
tap unit field
wait 1s
mark
tap Pay 6 times every 0.6s
expect stock bucks <-2
