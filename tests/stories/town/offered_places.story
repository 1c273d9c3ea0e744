# A new building is offered where there is room, and "Place" stays under the finger, whatever the camera flies past.
screen 1280 720
start level 12
offer c_bakery
picture bakery
tap at 981 72
expect unit c_bakery#last not lifted
offer h_villa
picture villa
tap at 981 72
expect unit h_villa#last not lifted
offer h_cottage
picture cottage
# Who taps the house itself does not mean the place behind its walls.
tap unit lifted
tap at 981 72
expect unit h_cottage#last not lifted

# The bar makes way only for the building itself.
offer d_oak
drag unit d_oak#last by 0 -290
picture above
expect pressable UnitManageWindow/Accept
expect pressable Hud/Coins
tap UnitManageWindow/Cancel
