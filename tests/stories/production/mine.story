# A tool digs ore, and no way of ending the dig loses or doubles it.
start level 16
give dynamite -3 bucks 100
look at unit mine
wait 2s
expect shows mine Chips
picture at_work
tap Places/Mine
picture idle
press Tools/1
expect text Bubble/Main/Count 2
picture tool
move to DropArea
picture over
release briefly
expect sound shovel
expect stock shovel -1
wait 0.3s
expect visible RedLamp
picture digging
wait for visible GreenLamp within 2s
expect stock iron_ore >+1
wait 3s

# Two tools from the trucks break rock as well, each with its own sound.
give hammer 1 axe 1
mark
drag Tools/4 to DropArea briefly
expect sound pick
expect stock hammer -1
wait for visible GreenLamp within 3s
expect stock silver_ore >+1
wait 3s
drag Tools/5 to DropArea briefly
expect sound build
expect stock axe -1
wait for visible GreenLamp within 3s
expect stock iron_ore >+3
wait 3s

# A drop beside the shaft costs nothing. The next tool need not wait for the ore, which then comes at once.
mark
drag Tools/1 to Cart
expect stock shovel +0
drag Tools/1 to DropArea briefly
wait 0.25s
drag Tools/3 to DropArea briefly
expect stock iron_ore >+1
expect stock shovel -1
expect stock dynamite -1
expect visible RedLamp
picture blast

# Closing collects at once.
tap MineWindow/Close briefly
expect stock gold_ore >+0
wait 3s

# The ore that was in the air when the game ended comes at the next opening, whenever that is.
mark
tap unit mine
drag Tools/3 to DropArea briefly
wait 1s
picture landing
kill
skip 3h
start
expect stock dynamite -1
expect stock gold_ore +0
look at unit mine
tap unit mine
wait 2s
expect visible GreenLamp
expect stock silver_ore >+1
expect stock gold_ore >+0
restart unchanged
mark
look at unit mine
tap unit mine
wait 2s
expect stock gold_ore +0

# A full warehouse keeps the tool.
give corn 999
drag Tools/2 to DropArea briefly
wait for sound error within 1s
wait 0.4s
picture full
expect stock pickaxe +0

# It sells none that could not dig either.
drag Tools/3 to DropArea
expect no window BuyItemDialog
give corn -999

# A missing tool is offered, and digs as soon as it is bought.
drag Tools/3 to DropArea
expect window BuyItemDialog
picture missing

# Also where the last place is taken meanwhile, by the tool itself or by other goods.
give corn 999
tap BuyItemDialog/BuyAll
wait for stock gold_ore >+0 within 5s
expect stock dynamite 0
give corn -999

# A tutorial keeps the window open, and digs into a full warehouse.
wait 3s
mark
tutorial
give corn 999
drag Tools/2 to DropArea
expect stock pickaxe -1
expect no pressable MineWindow/Close
give corn -999
tutorial over

# The booster adds two to each main ore.
wait 3s
tap MineWindow/Close
reward miningBooster_item 1
wait 3s
mark
tap unit mine
press Tools/1
expect text Bubble/Main/Count 4
move to DropArea
release
wait for stock iron_ore >+2 within 3s
