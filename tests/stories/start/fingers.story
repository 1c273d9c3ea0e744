# Every kind of finger and key reaches the controls.
screen 1024 768
start
give exactly wheat 12 corn 4 bread 2 egg 3 chicken_feed 3
show '{ "name": "Forms/Form", "size": [600, 400], "image": "ui/panel", "children": [ { "name": "Name", "use": "Common/InputField", "at": [0, 120] } ] }'
tap Forms/Form/Name
type "Old mill"
type "Green vale" enter
expect text Forms/Form/Name "Green vale"

# A double tap selects the whole text, though the finger comes down a little beside, and a slower second one places the caret.
tap Forms/Form/Name twice by 20 0
write "Oak"
expect text Forms/Form/Name "Oak"
tap Forms/Form/Name twice after 0.6s
write "Oak"
expect text Forms/Form/Name contains "OakOak"

# A mouse means another letter by that. Its double click stays at its place.
use mouse
tap Forms/Form/Name twice by 20 0
write "Elm"
expect text Forms/Form/Name contains "OakOak"
tap Forms/Form/Name twice
write "Elm"
expect text Forms/Form/Name "Elm"
use finger

show Samples/Controls
expect count Controls/Crate 1
expect no visible Forms/Form
picture controls
hide

hold Hud/OpenWarehouse for 0.5s
tap StockWindow/stock:crops
expect no visible StockWindow/bread
tap Goods/Cell#2
expect text SellWindow/Name key item:ttl:corn
expect sprite SellWindow/Currency coins
expect no pressable StockWindow/Close
back
expect no window SellWindow

# A finger that slides off a button presses nothing.
drag StockWindow/Close by 0 -200
expect window StockWindow
press StockWindow/Close
move by -100 0
move to StockWindow/Close
release
expect no window

# A slow tap on a building is a tap, and only a long press lifts it.
look at unit c_bakery
hold unit c_bakery for 0.4s
wait for window CraftWithStorageWindow within 3s
back
hold unit c_bakery for 0.7s
expect no window
hold unit c_bakery for 2s
expect unit c_bakery lifted
tap UnitManageWindow/Cancel

back
tap ExitGameWindow/Exit
expect no game
