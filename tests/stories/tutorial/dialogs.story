# Whole dialogs play on the tutorial's layer, above its blocker.
start level 6
give old_drum 2
script '[
  {"command": "OpenTutorialDialogWindowCommand", "config": {"dialogId": 1}},
  {"command": "OpenCollectableItemDialogTutorialCommand", "config": {"dialogId": 2}}]'
wait for window DialogWindow
wait 7s
picture dialog
tap DialogWindow/Skip
wait for window ItemDemonstrateDialogWindow within 5s
wait 2s
expect sprite ItemDemonstrateDialogWindow old_drum
picture collectable
leave
wait for taught Story within 2s
expect stock old_drum +0
