# The server's neighbours, the built-in friend and the store speak the player's language.
language fr
start level 12
wait 10s
tap Hud/OpenFriends
expect text FriendsWindow/Friend0 "Moussebourg"
tap FindTab
expect text FriendsWindow "Bram le fermier"
picture neighbours
leave
tap Hud/BuyBucks
tap Bank/MainBankWindow/bucks_2/Buy
tap TestStore/Decline
expect text MessageWindow contains "la carte a été refusée"
picture refused

# After the player has chosen another language, they speak that one.
leave
tap Hud/Settings
tap OptionsWindow/Language
tap Choices/de
tap OptionsWindow/Save
leave
wait 10s
tap Hud/OpenFriends
tap FindTab
expect text FriendsWindow "Bauer Bram"
