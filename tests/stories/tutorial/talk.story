# Phrases wait for as long as the player reads, and a kill at any step loses and doubles nothing.
start level 3
script main '[
  {"command": "OpenTutorialDialogWindowCommand", "config": {"dialogId": 1, "phraseIndex": 0, "await": true}},
  {"command": "AddMaterialsCommand", "config": {"materials": {"old_drum": 2}, "checkStorage": true}},
  {"command": "OpenTutorialDialogWindowCommand", "config": {"dialogId": 1, "phraseIndex": 1, "delay": 2}, "safe": true},
  {"command": "CloseTutorialDialogWindowCommand"}]'
wait 8s
expect tutorial step 0
picture phrase
follow killing until taught Story
expect stock old_drum +2
expect no window

# Whoever only wants to get out is led through it.
script '[
  {"command": "OpenTutorialDialogWindowCommand", "config": {"dialogId": 1, "phraseIndex": 2, "await": true}},
  {"command": "CloseTutorialDialogWindowCommand"},
  {"command": "HighlightHudElementCommand", "config": {"names": ["OpenWarehouse"], "pointer": "Arrow"}},
  {"command": "AwaitWindowCloseTutorialCommand", "config": {"Window": "StockWindow"}}]'
leave
wait for taught Story within 1s

# A phrase that is taken away unread holds nothing up.
allow "Stuck while waiting for tutorial dialog"
script '[{"command": "OpenTutorialDialogWindowCommand", "config": {"dialogId": 1, "phraseIndex": 0, "await": true}}]'
wait for window Tutorial/TutorialDialogWindow
close Tutorial/TutorialDialogWindow
wait for no tutorial within 6s
