# A design is bought once, is worn only when it is applied, and is no decoration in the storage.
start level 9
open ShopContentWindow IsStock=true
expect visible ShopContentWindow/Empty
picture empty_storage
back

place d_pavilion
look at unit d_pavilion
give exactly coins 1000
give exactly bucks 11
hold unit d_pavilion for 2s
picture lifted
tap UnitManageWindow/Designs
wait for window ChangeDesignWindow
expect visible ChangeDesignWindow/d_pavilion_default/Chosen
expect visible ChangeDesignWindow/d_pavilion_winter/Locked
picture offer

tap ChangeDesignWindow/d_pavilion_autumn/Picture
expect no visible ChangeDesignWindow/Apply
tap ChangeDesignWindow/d_pavilion_autumn/Buy
picture question
tap UniversalInformationWindow/Action
wait for text NotEnoughMoneyWindow key not_enough_bucks
wait 0.5s
back
expect stock bucks 11

tap ChangeDesignWindow/d_pavilion_spring/Buy
tap UniversalInformationWindow/Action
wait for stock coins 100
wait 0.5s
expect visible ChangeDesignWindow/d_pavilion_spring/Chosen
picture bought
back
expect shows d_pavilion d_pavilion
restart

show '{ "use": "Common/GreenButton", "name": "Dress", "text": "designs:title", "ChangeDesignComponent": { "unitId": "d_pavilion", "button": "." } }'
tap Dress
tap ChangeDesignWindow/d_pavilion_spring/Select
tap ChangeDesignWindow/Apply
expect no window
hide
restart unchanged
look at unit d_pavilion
expect shows d_pavilion d_pavilion_spring
expect stock coins 100
expect stored d_pavilion_spring 1
expect stored d_pavilion_default 1
picture worn
open ShopContentWindow IsStock=true
expect visible ShopContentWindow/Empty
back

# In the storage it keeps its design, which also shows while it is placed again.
stow d_pavilion
open ShopContentWindow IsStock=true
tap ShopContentWindow/d_pavilion
expect shows lifted d_pavilion_spring
expect sprite UnitManageWindow d_pavilion_spring_preview
picture from_storage
tap UnitManageWindow/Accept
expect shows d_pavilion d_pavilion_spring

# The window of a second bakery leads to that one's designs.
player bob
start level 25
place c_bakery
reward c_bakery_gingerbread 1
wait 3s
look at unit c_bakery#2
tap unit c_bakery#2
tap CraftWithStorageWindow/Designs
tap ChangeDesignWindow/c_bakery_gingerbread/Select
tap ChangeDesignWindow/Apply
leave
expect shows c_bakery#2 c_bakery_gingerbread
look at unit c_bakery
expect no shows c_bakery c_bakery_gingerbread
