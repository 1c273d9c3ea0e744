# Tabs fill a row of cards, of which one is pointed at; a card is taken by pulling it upwards.
start
open Samples/Shop
expect visible Row/carrot/Focus
expect text Tabs/Goods "3"
picture shelf
drag Row/corn by 0 200
expect no sprite Samples/Shop/Bought corn
press Row/tomato
move by 10 70
expect visible Row/DraggedCard
picture pulling
move by 0 100
release
expect sprite Samples/Shop/Bought tomato
expect no visible Row/DraggedCard

# The focus comes back with its card.
flick Row/strawberry by -250 0
wait 1s
expect no visible Row/Focus
drag Row/egg by 700 0
wait 1s
expect visible Row/carrot/Focus

tap Tabs/Goods
expect visible Row/cake
expect no visible Row/wheat
picture short_shelf
