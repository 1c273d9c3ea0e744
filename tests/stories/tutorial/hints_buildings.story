# A workshop could make what a customer wants. Of two porridges the first is named.
start level 15
listen
analyse 7
give exactly wheat 3 corn 3 milk 1 butter 1 wool 0 cloth 0
market order 0 cloth 1 corn_porridge 1 rye_porridge 1 pays coins 5
look at unit textile
picture weaving_mill
tap unit textile
expect reported 0 complex_situation_analyser_triggered ID=7
leave
look at unit field_kitchen
tap unit field_kitchen
expect reported 1 complex_situation_analyser_triggered ID=7 ItemsGet=rye_porridge
picture kitchen
leave

give wool 2
look at unit textile
tap unit textile
drag Recipes/cloth to DropArea
expect stock wool 0
wait 3s
picture weaving
leave
look at unit eatery
tap unit eatery
picture eatery
leave

# Two requests for a window make one report, half a second later.
analyse 1
open StockFullWindow
open StockFullWindow
wait 1s
expect reported 1 complex_situation_analyser_triggered ID=1
leave

# The sign calls for a name until its window has been asked for.
analyse 11
analyse 12
look at unit s_nameplate
wait for cloud s_nameplate
tap unit s_nameplate
wait 1s
expect reported 1 complex_situation_analyser_triggered ID=11
expect reported 1 complex_situation_analyser_triggered ID=12
leave
expect no cloud s_nameplate

# A find for the museum that comes while a window is open is told when that closes.
analyse 8
tap Hud/OpenWarehouse
give old_violin 1
expect reported 0 complex_situation_analyser_triggered ID=8
leave
expect reported 1 complex_situation_analyser_triggered ID=8

analyse 9
look at unit s_mall
tap unit s_mall
wait for reported 1 complex_situation_analyser_triggered ID=9 within 2s
leave

# This warehouse has been enlarged already.
analyse 2
give nails 20 paint 20 hammer 20
expect no analysing 2
expect reported 0 complex_situation_analyser_triggered ID=2

# The depot's block goes on reporting until the player has learnt to unload.
analyse 10
alert port_need_unload 0
wait 1s
expect reported 0 complex_situation_analyser_triggered ID=10
look at unit s_delivery
tap unit s_delivery
wait 1.2s
expect reported >1 complex_situation_analyser_triggered ID=10
happen stock_upgraded
wait 1s
expect no analysing 10
