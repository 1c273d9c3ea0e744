# All chains of gifts in one window: each page plays like the chain's own window.
start level 15 with offers
leave
open UnlimitedOffers/UnlimitedOffersWindow OfferToShowOnStart=lantern_path
wait 2s
picture second_page
tap lantern_path_1/Take
wait 3s
expect purchased lantern_path 1
# Beside the cards, the wheel turns the page. Over a long row, it scrolls that.
wheel -1 on Chains/Dots
picture other_page
wheel -2 on gift_ladder_3
wheel 2 on gift_ladder_4
wait 1s
tap gift_ladder_1/Take
wait 3s
expect purchased gift_ladder 1
# Both chains end while the window is open.
skip 4d
wait for no window UnlimitedOffers/UnlimitedOffersWindow

# Goods for another number of places than their look has are not drawn, and can be taken all the same.
player mismatched
amend unlimited_offers/gift_ladder/offer_rewards/0/lookScheme Actions/Look4
start level 11 with offers
leave
allow "The number of slots does not match"
open UnlimitedOffer/UnlimitedOfferInfoWindow OfferID=gift_ladder
wait 2s
expect no visible gift_ladder_1/Slot1
tap gift_ladder_1/Take
expect purchased gift_ladder 1
