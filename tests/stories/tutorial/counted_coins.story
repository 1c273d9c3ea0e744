# In the first lessons the coins of a new level fly to their counter, which the button for a returning player leaves free.
start with tutorial
follow until level 3
wait for visible ReturningPlayer/SignIn
expect visible Hud/Coins
expect apart ReturningPlayer/SignIn Hud/Coins
picture counted
