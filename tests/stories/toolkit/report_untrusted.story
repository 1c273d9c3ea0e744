# A mail server that cannot prove its name gets neither the account nor the report.
tester
mailbox untrusted
start level 7
f12
tap panel [Report]
tap panel ReportToEmail
write tester@town.test
allow "[Console Report]"
tap panel SendLog
wait 1s
expect mail "does not trust"
expect no mail "Account:"
