# A reminder speaks the language that the player chose last, also one that an earlier run has queued.
language en
start level 5
place h_cottage state 0
expect reminder build says "the builders are waiting"
kill
start
tap Hud/Settings
tap OptionsWindow/Language
tap Choices/de
tap OptionsWindow/Save
wait for reminder build says "Häuschen: Der Bautrupp wartet" within 5s
