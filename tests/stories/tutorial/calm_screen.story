# In the first lessons, nothing gets in the way of what the player is shown. "I already have a town" comes neither under a
# finger that taps the market's cross once more, nor for a moment only.
start with tutorial
follow until tutorial Welcome step 13
wait for pointer
wait 1s
tap pointer twice after 0.7s
wait 0.5s
expect no visible AccountChooser

# Between two lessons the HUD does not flash up.
follow until taught Welcome
wait 0.1s
expect no visible Hud/Quest
follow until tutorial Cottage step 15
wait for pointer
wait 1s
tap pointer briefly
wait 0.03s
expect no visible ReturningPlayer/SignIn
follow until taught Cottage
wait 0.1s
expect no visible Hud/OpenShop

# The coins of a new level fly to their counter, which that button leaves free.
follow until level 3
wait for visible ReturningPlayer/SignIn
expect visible Hud/Coins
expect apart ReturningPlayer/SignIn Hud/Coins
wait 0.5s
picture counted
