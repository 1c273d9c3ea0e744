#!/usr/bin/python3
"""mail_receiver.py CERTIFICATE: takes one mail over STARTTLS on loopback, and prints what is in it.

It writes a certificate for "localhost" to that path, prints its port, and ends after the mail."""

import base64
import email
import socket
import ssl
import subprocess
import sys

certificate = sys.argv[1]
subprocess.run(["openssl", "req", "-x509", "-newkey", "rsa:2048", "-nodes", "-days", "2", "-subj", "/CN=localhost",
                "-addext", "subjectAltName=DNS:localhost", "-keyout", certificate + ".key", "-out", certificate],
               check=True, capture_output=True)
listener = socket.create_server(("127.0.0.1", 0))
listener.settimeout(300)
print(listener.getsockname()[1], flush=True)
peer = listener.accept()[0]
reader = peer.makefile("rb", 0)


def say(text):
    peer.sendall(text.encode() + b"\r\n")


def hear():
    return reader.readline() or sys.exit("the sender has gone")


say("220 ready")
while (line := hear()[:4].upper()) != b"STAR":
    say("250-localhost\r\n250 STARTTLS" if line == b"EHLO" else "530 STARTTLS first")
say("220 go on")
context = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
context.load_cert_chain(certificate, certificate + ".key")
try:
    peer = context.wrap_socket(peer, server_side=True)
except OSError:
    sys.exit(print("The sender does not trust this certificate"))
reader = peer.makefile("rb")

while True:
    line = hear()
    word = line[:4].upper()
    if word == b"EHLO":
        say("250-localhost\r\n250 AUTH PLAIN")
    elif word == b"AUTH":
        words = line.split()
        if len(words) < 3:
            say("334 ")
            words.append(hear().strip())
        print("Account:", base64.b64decode(words[2]).decode().replace("\0", " ").strip())
        say("235 welcome")
    elif word in (b"MAIL", b"RCPT"):
        print(line.decode().strip())
        say("250 fine")
    elif word == b"DATA":
        say("354 go on")
        lines = iter(hear, b".\r\n")
        mail = email.message_from_bytes(b"".join(lines))
        break

print("Subject:", mail["Subject"])
for part in mail.walk():
    if part.is_multipart():
        continue
    name, content = part.get_filename(), part.get_payload(decode=True)
    print("Attachment:", name, len(content)) if name else None
    if part.get_content_maintype() == "text":
        print(content.decode()[:2000])  # The reader comes later, and a pipe holds little.
print("The end", flush=True)
say("250 taken")
hear()
say("221 bye")
