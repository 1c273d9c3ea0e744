# Who takes a free gift with hurried taps does not pay for the next one, which comes to the same place.
start level 15 with offers
leave
give bucks 100
open UnlimitedOffer/UnlimitedOfferMiniInfoWindow OfferID=lantern_path
wait 1s
tap lantern_path_1/Take
wait 4s
tap lantern_path_2/Take
wait for visible Controls/Collect within 30s
tap Controls/Collect
wait 3s
mark
tap lantern_path_3/Take briefly
tap at 256 408 twice briefly
wait 0.3s
tap at 256 408 twice briefly
wait 0.3s
tap at 256 408 twice briefly
wait 0.3s
tap at 256 408 twice briefly
wait 0.3s
tap at 256 408 twice briefly
wait 0.3s
tap at 256 408 twice briefly
expect stock bucks +0

# After a look it is a purchase.
wait 1s
tap lantern_path_4/Take
expect stock bucks -20

# Nor does who taps on steadily.
player steady
start level 15 with offers
leave
give bucks 100
open UnlimitedOffer/UnlimitedOfferMiniInfoWindow OfferID=lantern_path
wait 1s
tap lantern_path_1/Take
wait 4s
tap lantern_path_2/Take
wait for visible Controls/Collect within 30s
tap Controls/Collect
wait 3s
mark
tap lantern_path_3/Take 8 times every 0.6s
expect stock bucks +0
