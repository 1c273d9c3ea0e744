# While a step waits for a window, the player may use it. Before and after, all touches are swallowed.
start level 3
script main '[
  {"command": "ShowHelpWindow", "config": {"windowKey": "fields"}},
  {"command": "AwaitWindowOpenTutorialCommand", "config": {"Window": "HelpWindow"}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "HelpWindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "Help/HelpWindow", "Behaviour": "PopUpBehaviour",
                                              "CustomParams": {"Key": "challenge"}, "WaitClose": true}},
  {"command": "WaitCloseAllWindow"},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "HelpWindow"}, "flow": {"fail": 1}},
  {"command": "OpenLevelUpWindowCommand"}]'
wait for tutorial step 2
picture help
tap GotIt
wait for window Help/HelpWindow within 3s
expect window StockWindow
expect count Pages/Scene 2
expect no pressable Help/HelpWindow/Close
close Help/HelpWindow
wait for tutorial step 5

# A wait that fails leaves the next step's spotlight able to take its tap.
allow "Awaiting for window close while it is not queued or opened"
tap StockWindow/Close
wait for tutorial step 7
give xp 70
wait for window LevelUpWindow within 3s
wait 2s
picture level_up
expect level 3
tap at 640 64
wait for taught Story within 5s
expect level 4

# A window that a step has closed in advance stays away, but only for as long as the tutorial lasts.
script '[
  {"command": "CloseWindowTutorialCommand", "config": {"window": "StockWindow"}},
  {"command": "CloseWindowTutorialCommand", "config": {"window": "OptionsWindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "OptionsWindow"}},
  {"command": "TutorialDelayCommand", "config": {"delay": 3000}}]'
wait for tutorial step 3
wait 1s
expect no window
wait for taught Story
tap Hud/OpenWarehouse
expect window StockWindow
tap StockWindow/Close

# A step may leave it to the player to open a window.
script '[
  {"command": "CameraFocusOnUnit", "config": {"unitId": "s_warehouse"}},
  {"command": "AwaitWindowOpenTutorialCommand", "config": {"Window": "StockWindow", "disableBlocker": true}}]'
wait for tutorial step 1
tap unit s_warehouse
wait for taught Story within 2s
expect window StockWindow
tap StockWindow/Close

# One that waits behind another is no dead end: the player can close that one.
script '[
  {"command": "OpenWindowCommand", "config": {"Window": "StockWindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "OptionsWindow"}},
  {"command": "AwaitWindowOpenTutorialCommand", "config": {"Window": "OptionsWindow"}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "OptionsWindow"}}]'
wait for tutorial step 2
wait 2s
tap StockWindow/Close
wait for window OptionsWindow
tap OptionsWindow/Close
wait for taught Story

# An impatient finger gets through the level-up too.
script '[{"command": "OpenLevelUpWindowCommand"}]'
give xp 260
tap at 200 200 briefly
wait for window LevelUpWindow
tap at 200 200 briefly
tap at 200 200 briefly
tap at 200 200
wait for taught Story within 3s
expect level 5

# The things that it names can be asked about.
script '[{"command": "OpenLevelUpWindowCommand"}]'
give xp 300
wait for window LevelUpWindow within 5s
wait 2s
tap at 640 220
expect visible DescriptionUnitHint
picture asked
expect level 5
tap at 200 200
wait for taught Story within 3s
expect level 6

# A step fills a window by name. A reward window only shows what there is to win, and an announcement needs no date.
mark
script '[
  {"command": "OpenWindowCommand", "config": {"Window": "RewardMaterialTitleWindow", "CustomParams": {
    "TitleKey": "stock:title", "Rewards": [{"Key": "wheat", "Value": 3}]}}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "RewardMaterialTitleWindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "AnnounceEventChallengeWindow", "CustomParams": {
    "TitleKeyTxt": "event:title:harvest", "BigSpriteKey": "BigSprites/events/competition_harvest_bg.png"}}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "AnnounceEventChallengeWindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "BuyCityNameSkinSubwindow", "CustomParams": {
    "SkinName": "stock:title", "SpriteName": "h_cottage_preview", "BttnIcon": "coins", "BttnPrice": 50}}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "BuyCityNameSkinSubwindow"}},
  {"command": "OpenWindowCommand", "config": {"Window": "ItemDemonstrateDialogWindow", "CustomParams": {
    "DialogId": 1, "Items": [{"Key": "wheat", "Value": 3}]}}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "ItemDemonstrateDialogWindow"}}]'
wait for text RewardMaterialTitleWindow key stock:title
tap RewardMaterialTitleWindow/Take
wait for window AnnounceEventChallengeWindow
expect no visible AnnounceEventChallengeWindow/Clock
wait 1s
tap AnnounceEventChallengeWindow/Go
wait for text BuyCityNameSkinSubwindow/Buy contains "50"
tap BuyCityNameSkinSubwindow/Close
wait for sprite ItemDemonstrateDialogWindow wheat
leave
expect stock wheat +0
