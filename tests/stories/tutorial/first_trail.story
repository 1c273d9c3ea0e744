# With level 4 comes the trail: the way is drawn, two towns present themselves, and the player looks around, where no cloud
# is left, and goes home.
start level 3 with tutorial
leave
place p_cowshed
give xp 70
wait for window LevelUpWindow
tap LevelUpWindow/Take
follow until trail
wait 2s
picture leaving
wait for text Tutorial/TutorialDialogWindow key dialog:16:4 within 20s
wait 1s
picture way
follow
wait for text PineRidge key dsc:PineRidge within 10s
wait 1s
picture first_town
follow
wait for text GreyQuarry key dsc:GreyQuarry within 10s
follow
wait for text Tutorial/TutorialDialogWindow key dialog:16:7 within 10s
wait 1s
picture purpose
follow

# Now the towns answer, and so does the rating.
drag at 640 300 by 300 -150
tap HalvynTrailLocation/PineRidge
wait for text PineRidge key dsc:PineRidge within 3s
picture looking_around
tap HalvynTrailLocation/ReedFerry
wait for text ReedFerry key dsc:ReedFerry within 3s
drag at 640 300 by -400 0
tap HalvynTrailLocation/HalvynCity
wait for text HalvynCity key dsc:HalvynCity within 3s
picture far_end
tap HalvynTrailLocation/TrailRatingButton
expect text MessageWindow key text_2
picture rating
tap MessageWindow/Close
expect trail
tap HalvynTrailLocation/GoHome
wait for no trail within 10s
follow until taught Cows
expect overview
look at unit s_market
wait 0.5s
tap unit s_market
expect window MarketWindow
