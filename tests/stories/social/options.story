# A type of reminder is switched off, for good.
start level 5
place h_cottage state 0
expect reminder build
tap Hud/Settings
tap OptionsWindow/Reminders
tap Notifications/build
picture reminders
expect no reminder build
tap Notifications/Back
tap OptionsWindow/About
picture about
tap AboutWindow/Ok
tap OptionsWindow/Language
picture languages
restart
remind 1 in 2h
expect no reminder build

# With every box off, nothing is left to come.
tap Hud/Settings
tap OptionsWindow/Reminders
tap Notifications/comeback
picture all_off
remind 4 in 2h
remind 5 in 2h
expect no reminder comeback
expect no reminder retention
