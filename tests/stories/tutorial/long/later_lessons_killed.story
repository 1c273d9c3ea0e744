# A building's lesson comes to its end wherever the game is killed, and leaves the town free.
start level 16 with tutorial
leave
manner killing
tutorial Mall briefly
follow until no tutorial
leave
tutorial Mine briefly
follow until no tutorial
leave
tutorial Port briefly
follow until no tutorial
leave
tutorial Delivery briefly
follow until no tutorial
leave
tutorial TradingPost briefly
follow until no tutorial
leave
expect overview
expect pressable Hud/OpenShop
