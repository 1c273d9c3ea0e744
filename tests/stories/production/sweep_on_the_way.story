# The fields that a sweep meets before the marked one are served with it.
start
tap unit field#3
press IGroverWindows/HarvestWindow/Sickle
move to cell -39 3
move to unit field#3
release
expect stock wheat +3
