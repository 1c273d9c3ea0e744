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
