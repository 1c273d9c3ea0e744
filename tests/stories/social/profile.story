# A name is cleaned and shown as plain text; a picture is one that the level allows, or that of the login.
start level 4
look at unit s_city_hall
tap unit s_city_hall
tap ProfileWindow/NameField
type "  Ann  &&  Bo" enter
expect named "Ann Bo"
tap ProfileWindow/NameField
type "& &" enter
expect named "Ann Bo"
tap ProfileWindow/ChangeName
wait for window CityNameWindow
leave
rename "<size=90>X</size>"
open ProfileWindow
expect text NameField "<size=90>X</size>"

tap ProfileWindow/Avatar
tap AvatarWindow/avatar_cow
expect no visible AvatarWindow/Select
expect text ConditionLevel "5"
picture locked
tap AvatarWindow/avatar_cat
tap AvatarWindow/ShowOnHud
tap AvatarWindow/Select
expect sprite ProfileWindow/Face avatar_cat
leave
restart
expect sprite Hud/Portrait avatar_cat

# The town's name leads to the pictures as the portrait does.
tap Hud/TownName
wait for window AvatarWindow within 3s
leave
tap Hud/Portrait
expect text AvatarWindow/Select key avatar:in_use
tap AvatarWindow/SocialAvatar
picture not_connected
tap AvatarWindow/Connect
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap RewardChestWindow/Collect
wait for no sprite AvatarWindow/Large cart_facebook
picture connected
tap AvatarWindow/Select
restart
open ProfileWindow
wait for no sprite ProfileWindow/Face default_avatar
picture own_picture
leave

# From level 7 on the town hall is marked, until the player has looked into the profile.
player newcomer
start level 6 with triggers
give exactly xp 485
market order 0 wheat 1 pays coins 5 xp 8
tap Hud/Places/Market
tap Order/Sell
leave
expect level 7
look at unit s_city_hall
wait for cloud s_city_hall
tap unit s_city_hall
leave
wait for no cloud s_city_hall within 2s

# What unlocks a picture may also be no achievement of the balance.
player founder
amend configs/avatars/data/Id=avatar_hen/Achievement "Founders of the town"
start level 12
open AvatarWindow
wait 1s
tap AvatarWindow/avatar_hen
expect text AvatarWindow contains "Founders of the town"
expect no visible AvatarWindow/Select
