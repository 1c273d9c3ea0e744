# Every look of the special offers.
start level 12 with offers
picture hud
tap Hud/SpecialOffers briefly
expect no visible BankOfferActionWindow/Frame
expect no pressable Actions/ActionsWindow/Close
wait 1s
expect pressable Actions/ActionsWindow/Close
picture timber_days
back
special tool_days
picture tool_days
expect centred Item1 Actions/ActionsWindow/Viewport
# Its goods are explained.
tap ToolDays/Slot1/Icon
expect visible DescriptionMaterialHint
picture explained
tap ToolDays/Slot1/Icon
tap Dots/Dot0
wait 1s
picture page_by_dot
# A notch of the wheel does as much as a stroke.
wheel -1
wait 1s
expect centred Item1 Actions/ActionsWindow/Viewport
flick at 640 360 by 200 0
wait 1s
expect centred Item0 Actions/ActionsWindow/Viewport
wheel 1
wait 1s
expect centred Item0 Actions/ActionsWindow/Viewport
back
special housewarming
back
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
picture housewarming
back
special level_ten
picture level_ten
back
special more_shelves
picture more_shelves
back
special short_of_coins
picture short_of_coins
back
quit

date 2027-01-09T10:00
start
tap Hud/SpecialOffers
picture weekend_market
