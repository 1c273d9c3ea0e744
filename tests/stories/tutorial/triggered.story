# Triggers start tutorials, which run one after the other. What has been counted and what waits survives a restart.
start level 5 with tutorial
expect no tutorial
script named First later '[{"command": "GameEventCompleteCommand", "config": {"eventName": "done"}}]'
script named Second later '[{"command": "AddMaterialsCommand", "config": {"materials": {"corn": 1}}}]'
trigger 9001 '{"entities": [{"collection": "tutorials", "item": "First"}, {"collection": "tutorials", "item": "Second"}],
  "open": [{"id": 1, "event": "knock", "type": "Amount", "func": "CUMULATIVE", "value": "2"}]}'
happen knock
restart unchanged
expect no tutorial
happen knock
wait for tutorial First step 0
kill
start
wait 1s
expect tutorial First
expect stock corn +0
happen done
wait for taught Second
expect stock corn +1
happen knock
happen knock
wait 1s
expect no tutorial
expect pressable Hud/OpenWarehouse
