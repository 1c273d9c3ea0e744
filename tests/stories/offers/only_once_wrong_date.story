# A start with a date that is long past does not use up the offers that come only once.
start level 8 with offers
leave
expect special housewarming on
expect gifts three_wishes
quit
date 1970-03-01T12:00
start
wait 3s
leave
expect special housewarming on
expect gifts three_wishes
restart
quit
date 2027-01-05T12:00
start
wait 3s
leave
expect special housewarming on
expect gifts three_wishes
skip 1d
wait 2s
expect special housewarming on
expect no gifts three_wishes
skip 1d
wait 2s
expect special housewarming off
restart
expect special housewarming off
expect no gifts three_wishes

# Nor does one that began on such a day.
player second
date 1970-03-01T12:00
start level 8 with offers
quit
date 2027-01-05T12:00
start
wait 3s
leave
expect special housewarming on
expect gifts three_wishes
skip 3d
restart
expect special housewarming off
expect no gifts three_wishes
