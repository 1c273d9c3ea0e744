# Two players of one server each have a town and a language of their own.
start level 4
give exactly wheat 15
player ann
language ru
start
expect level 1
expect text Hud/OpenWarehouse Склад
player first
start
expect level 4
expect stock wheat 15
