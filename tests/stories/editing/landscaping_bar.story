# The road builder's bar shows the houses again, opens the storage and ends the work.
start level 7
stow h_cottage
tap Hud/EditTown
expect unit h_plum_cottage hidden
tap TerraformingWindow/HideMain
expect unit h_plum_cottage not hidden
picture bar
tap TerraformingWindow/Done
expect no window
tap Hud/EditTown
tap TerraformingWindow/Stock
wait for window ShopContentWindow
picture storage

# What is done meanwhile gets its bubble only when the houses are back.
leave
give wheat 6
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
leave
tap Hud/EditTown
skip 10m
wait 2s
expect no visible cloud c_bakery
tap TerraformingWindow/Done
expect visible cloud c_bakery

# A building that calls nobody has no bubble afterwards either.
player ann
start level 14
look at unit trading_post
expect no visible TradeCloud
tap Hud/EditTown
tap TerraformingWindow/Done
wait 1s
expect no visible TradeCloud
