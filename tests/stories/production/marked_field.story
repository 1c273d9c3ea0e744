# The field that was tapped is marked, and the sickle and the seeds begin there. A sweep that misses it says so.
start
tap unit field
wait 0.1s
picture bright
wait 0.45s
picture faint
press IGroverWindows/HarvestWindow/Sickle
move to cell -37 3
move to cell -37 4
release
expect text DefaultFlyText key smpl_msg:begin_with_marked_field
expect no shows field#3 wheat_st1
picture reaped_nothing
wait 3s
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3
expect no visible DefaultFlyText
expect stock wheat +3

wait 2s
tap unit field
press IGroverWindows/PlantWindow/wheat
move to cell -38 3
move to cell -37 3
release
expect text DefaultFlyText key smpl_msg:begin_with_marked_field
picture sown_nothing
expect no shows field wheat_st1
