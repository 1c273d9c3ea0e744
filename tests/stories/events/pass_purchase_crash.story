# The gold track is paid in the season's first seconds, and the server has not heard of either when the game ends.
only trailpass
date 2027-01-25T07:59
start level 12 with events
leave
server away
skip 1m
purchase battlepass_product
tap TestStore/Pay
expect season bought
crash
server back
start
wait for season bought
wait for payments 0
