"""notification_service.py ADDRESS: a notification service on that bus, which prints what it is asked and at once clicks
on each notice that has "click" in its title."""

import sys

import dbus
import dbus.lowlevel
import dbus.mainloop.glib
from gi.repository import GLib

NAME, PATH = "org.freedesktop.Notifications", "/org/freedesktop/Notifications"
shown = 0


def hear(bus, call):
    global shown
    if call.get_member() == "CloseNotification":
        print("close", call.get_args_list()[0], flush=True)
    if call.get_member() != "Notify" or call.get_signature() != "susssasa{sv}i":
        return dbus.lowlevel.HANDLER_RESULT_NOT_YET_HANDLED

    shown += 1
    app, _, _, title, body, actions, hints, _ = call.get_args_list()
    print("notify", app, title, body, hints["category"], sep="|", flush=True)

    # Before the reply, so that the caller surely has it by then.
    if "click" in title:
        click = dbus.lowlevel.SignalMessage(PATH, NAME, "ActionInvoked")
        click.append(shown, actions[0], signature="us")
        bus.send_message(click)
    reply = dbus.lowlevel.MethodReturnMessage(call)
    reply.append(shown, signature="u")
    bus.send_message(reply)


bus = dbus.bus.BusConnection(sys.argv[1], mainloop=dbus.mainloop.glib.DBusGMainLoop())
bus.add_message_filter(hear)
bus.request_name(NAME)
print("ready", flush=True)
GLib.MainLoop().run()
