# Each reason against a purchase has its own answer.
start level 4
demolish m_post_office
demolish h_plum_cottage
restart

# The level: a text flies up from the card. The limit: the card says so, and nothing happens.
find first h_gold_cottage
wait 0.4s
picture focus
tap ShopContentWindow/h_gold_cottage briefly
wait 0.5s
picture level
expect window ShopContentWindow
drag ShopContentWindow/h_gold_cottage/Picture by 0 330
expect no unit lifted
expect visible ShopContentWindow/h_cottage/Sold
tap ShopContentWindow/h_cottage
expect no window PopulationHelpWindow
expect no unit lifted

# No room for more citizens: the mayor leads to a community building.
tap ShopContentWindow/h_plum_cottage
expect text PopulationHelpWindow key shop:population_cap_reach:header
picture full
tap PopulationHelpWindow/ShowMe
wait for pressable ShopContentWindow/m_post_office

# Too few coins: the building stays lifted, and nothing is taken.
give exactly coins 99
tap ShopContentWindow/m_post_office
tap UnitManageWindow/Accept
expect text NotEnoughMoneyWindow key not_enough_cash
picture coins
back
expect unit m_post_office lifted
tap UnitManageWindow/Cancel
expect stock coins 99

# Too few citizens: the mayor leads to the homes.
demolish p_cowshed
demolish h_cottage
demolish h_cottage
demolish h_plum_cottage
restart
find first p_cowshed
wait 1s
picture farm
tap ShopContentWindow/p_cowshed
expect text PopulationHelpWindow key shop:insufficient_citizens:header
picture citizens
tap PopulationHelpWindow/ShowMe
wait for pressable ShopContentWindow/h_plum_cottage

# As many fields as the citizens can tend: the card names the number that the next ones need.
open ShopContentWindow FocusOnUnit=field
tap ShopContentWindow/field
expect text PopulationHelpWindow key shop:insufficient_citizens:header
picture fields
tap PopulationHelpWindow/ShowMe
wait for pressable ShopContentWindow/h_plum_cottage

# One card shows its back at a time, and a press turns it round instead of buying.
tap ShopContentWindow/h_cottage/Info
tap ShopContentWindow/h_plum_cottage/Info
expect no visible ShopContentWindow/h_cottage/Back
picture back
tap ShopContentWindow/h_plum_cottage
expect no visible ShopContentWindow/h_plum_cottage/Back
expect no unit lifted

# A request for the open shop changes what it shows, and brings no second one.
open ShopContentWindow FocusOnUnit=p_sheepfold IsFocusedOnUnit=true
wait for visible ShopContentWindow/p_sheepfold/Outline within 2s
open ShopContentWindow IsStock=true
expect visible ShopContentWindow/Empty
back
wait 2s
expect no window

# Who lacks citizens is led to the home that is ready, rather than to one that takes hours yet; and to one in storage,
# rather than to one for sale.
player ann
start level 23
place h_villa state 0
place h_plum_cottage state 0
skip 2h
wait 6s
open ShopContentWindow FocusOnUnit=field
tap ShopContentWindow/field
tap PopulationHelpWindow/ShowMe
wait 2s
expect no window
player bea
start level 13
give coins 9000 xp 1200
wait 3s
leave
stow h_cottage
find item citizens
wait for visible ShopContentWindow/h_cottage/Outline within 3s
