# After a refusal, "yes" and every opening show the question again.
start level 3
server away
refuse deletion
tap Hud/Settings
tap OptionsWindow/Delete
tap DeleteAccountWindow/Delete
picture refused
tap Fail/TryAgain
tap DeleteAccountWindow/Delete
tap Fail/GiveUp
server back
wait 2s
tap OptionsWindow/Delete
expect pressable DeleteAccountWindow/Keep
crash
