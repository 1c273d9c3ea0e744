# The sowing tray and each farm explain themselves.
start level 15
place field
look at unit field#last
tap unit field#last
picture sowing
tap IGroverWindows/PlantWindow/Help
expect text Help/TutorialHelpWindow key help:fields:1
picture fields
tap Help/TutorialHelpWindow/GotIt
expect no window

look at unit p_coop
tap unit p_coop
picture coop
tap PaddockWindow/FarmChickenWindow/Help
expect sprite Help/HelpWindow/Recipe/Feed chicken_feed
expect sprite Help/HelpWindow/Recipe/Good egg
picture hens
tap Help/HelpWindow/Close
expect pressable PaddockWindow/FarmChickenWindow/Close
leave

look at unit p_cowshed
tap unit p_cowshed
tap PaddockWindow/FarmCowWindow/Help
expect sprite Help/HelpWindow/Recipe/Good milk
leave
place p_sheepfold
look at unit p_sheepfold#last
tap unit p_sheepfold#last
tap PaddockWindow/FarmSheepWindow/Help
expect sprite Help/HelpWindow/Recipe/Good wool
leave
place p_apiary
look at unit p_apiary#last
tap unit p_apiary#last
tap PaddockWindow/FarmBeeWindow/Help
expect sprite Help/HelpWindow/Recipe/Good honey
picture bees
