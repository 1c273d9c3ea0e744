# A tester takes a picture, writes what is wrong, and sends both with the log. Without an address nothing is sent.
tester
mailbox
start level 7
f12
tap panel [Report]
tap panel Description
write "The cow is blue"
tap panel TakeNewScreenshot
wait 1s
tap panel Options
allow "email is empty"
tap panel SendLog
tap panel ReportToEmail
write tester@town.test
tap panel SendLog
wait 1s
expect mail "RCPT TO:<tester@town.test>"
expect mail "Account: reports@town.test a secret"
expect mail "Subject: Console Log"
expect mail "Description: The cow is blue"
expect mail "Attachment: console_2027-04-01"
expect mail ".png"
expect mail "Version: 1.0.0"
picture sent
