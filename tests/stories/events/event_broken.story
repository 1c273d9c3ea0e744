# An event that could not go on is made good, once.
start level 12
mark
open RewardAfterBrokenEventWindow "EventName=The Town Fair" HardAmount=25
expect text RewardAfterBrokenEventWindow/Name "The Town Fair"
picture made_good
# The back key does not throw it away.
back
tap RewardAfterBrokenEventWindow/Take
wait for no window
expect stock bucks +25
