# A deleted account is gone from the server and from the device.
start level 6
tap Hud/Settings
tap OptionsWindow/Delete
picture question
tap DeleteAccountWindow/Keep
expect registered 1
tap OptionsWindow/Delete
tap DeleteAccountWindow/Delete
wait for visible Success/Exit
back
picture farewell
expect visible Success/Exit
expect no registered 1
skip 1d
wait 30s
quit
start
expect level 1
expect account 2
expect no registered 1
