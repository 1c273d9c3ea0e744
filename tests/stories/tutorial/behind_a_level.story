# Away from the town, a tutorial lets a level that is due go first.
start level 3
command excursion Meadow MeadowCamera
give xp 70
script '[{"command": "AddMaterialsCommand", "config": {"materials": {"corn": 1}}}]'
wait 3s
expect tutorial Story
expect stock corn +0
command return
wait for window LevelUpWindow within 10s
wait 2s
expect stock corn +0
tap LevelUpWindow/Take
wait for taught Story within 5s
expect level 4
expect stock corn +1
