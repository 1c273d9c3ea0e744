# The outline of the field that was tapped breathes: the sickle and the seeds have to begin there.
start
tap unit field
wait for shows field outline within 1s
wait 0.1s
picture narrow
wait 0.45s
picture wide
drag IGroverWindows/HarvestWindow/Sickle to unit field
expect no shows field outline
expect stock wheat +1
