# Goods, tickets and buildings each bring out their panel, which leaves after the last icon.
start level 12
expect no visible Hud/StockPanel/Panel
reward pieces wheat 4 delivery_ticket 2
wait 1.3s
expect visible Hud/StockPanel/Panel
expect no visible Hud/CollectablesPanel/Panel
picture goods
wait for pending 0
expect text Hud/StockPanel/Panel contains "166/"
expect text Hud/TicketsPanel/Panel contains "+"
wait for no visible Hud/StockPanel/Panel within 2s

reward d_haystack 1
wait 0.9s
expect visible Hud/StockPanel/Buildings
expect text Hud/StockPanel/Panel "0"
wait for text Hud/StockPanel/Panel "1" within 4s
picture building
