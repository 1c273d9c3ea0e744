# Goods, tickets, buildings and collectables each bring out their panel, which leaves after the last icon.
start level 12
expect no visible Hud/StockPanel/Panel
reward pieces wheat 4 delivery_ticket 2
wait 1.3s
expect visible Hud/StockPanel/Panel
expect no visible Hud/CollectablesPanel/Panel
picture goods
wait for pending 0
expect text Hud/StockPanel/Panel contains "159/"
expect text Hud/TicketsPanel/Panel contains "+"
wait for no visible Hud/StockPanel/Panel within 2s

reward d_haystack 1
wait 0.9s
expect visible Hud/StockPanel/Buildings
expect text Hud/StockPanel/Panel "0"
wait for text Hud/StockPanel/Panel "1" within 4s
picture building
wait for no visible Hud/StockPanel/Panel within 4s

# Where goods and a building come together, it keeps to what set out last.
reward pieces wheat 4 d_haystack 1
wait for visible Hud/StockPanel/Buildings within 4s
wait for pending 0
expect visible Hud/StockPanel/Buildings
wait for no visible Hud/StockPanel/Panel within 4s

reward old_violin 1
wait for visible Hud/CollectablesPanel/Panel within 3s
expect text Hud/CollectablesPanel/Panel "+1"
expect no visible Hud/StockPanel/Panel
wait 0.5s
picture collectable
wait for pending 0
wait for no visible Hud/CollectablesPanel/Panel within 2s
