"""Nothing is made that nobody can reach: each help, dialog, lesson and window is opened by something."""

import json
import re
import unittest
from collections import Counter, defaultdict

import content_folder

from balance.builder import rules
from balance.builder.document import Balance

ROOT = content_folder.CONTENT.parent
BALANCE = Balance(content_folder.CONTENT / "balance")
CODE = "\n".join(path.read_text() for path in sorted(ROOT.glob("src/**/*")) if path.suffix in (".h", ".cpp"))


def view_key(path):
    """Folders with a small first letter only sort."""
    parts = path.relative_to(content_folder.CONTENT / "views").with_suffix("").parts
    return "/".join(part for part in parts if not part[0].islower())


VIEWS = {view_key(path): path.read_text() for path in content_folder.CONTENT.glob("views/**/*.json")}

# Windows that wait for whoever will need them, with the reason why nobody does yet.
UNOPENED_WINDOWS = {
    "PaymentNotificationWindow": "the store's own sheet tells the player how a payment ended",
    "FastStartBundle": "has no goods of its own yet: the special offers sell what a new player needs",
    "RewardAfterBrokenEventWindow": "for the operators, to make up for an event that went wrong",
    "ConnectPlayServiceWindow": "for phones; on the desktop the other login does the same",
    "Feeding/AnimalFeedingWindow": "for a farm with an animal in each slot, and no farm is of that kind",
    "BuySlotWindow": "each place is sold by a button of its own, where it will be",
    "ConfirmPurchaseWindow": "the shops ask with the picture of what they sell",
    "QuestWindow": "the HUD opens each quest by itself",
    "Tutorial/TutorialSwipeFingerTool": "no lesson asks for a mere swipe: the hand shows the whole way of a deed",
    "AddressableLoadingWindow": "what the game lacks at its start comes while the loading screen shows",
    "BestRewardMaterialWindow": "no reward is called the best of its kind",
    "CommerceWindow": "a tap on the store opens its hall, which has the same offers",
    "ConfirmWindow": "no lesson asks a question",
    "ConnectFacebokWindow": "the options have the login, and pay the same reward",
    "CraftWindow": "for a workshop whose goods stay on the belt, and all have shelves",
    "DecorStockWindow": "the storage shows decorations beside all else that is in it",
    "TechnicalMessageWindow": "nobody has such a message to send: maintenance has a window of its own",
    "UserAgreementWindow": "for a publisher who needs an agreement: the start has no such step",
    "TransitionWindows/BlackFadeWindow": "all changes of place use the curtain of clouds",
    "TransitionWindows/CloudsWindow": "all changes of place use the curtain of clouds",
    "TransitionWindows/FadeCloudsWindow": "all changes of place use the curtain of clouds",
}

# Some of these do have an opener, which waits for a line like this.
UNASKED_OPENERS = {
    "AddressableLoadingWindow": r"->NeedToLoad\(",
    "BestRewardMaterialWindow": r"\.SetBestMaterial\(",
    "ConfirmWindow": r'"command": "ConfirmTool"',
    "CraftWindow": r"UNIT_BEHAVIOUR\(CraftUnitBehaviour\b",
    "TechnicalMessageWindow": r"Fire\w*(<|\()TechnicalMessageSignal",
    "UserAgreementWindow": r"Bind<UserAgreementManager>",
}


def names_in_balance(kind, section):
    """What the balance names of one section, by the same table with which the build checks it."""
    named = set()
    for known, form, paths in rules.REFERENCES:
        for found in (found for path in paths for found in BALANCE.find(path)):
            if known == kind:
                named.update(map(str, form(found.value)))
            elif known == rules.ENTRY:
                named.update(name.removeprefix(f"{section}/") for name in form(found.value) if name.startswith(f"{section}/"))
    return named


def components(template):
    """The classes on the root of a template, with those of the template that it uses."""
    used = VIEWS.get(template.get("use", ""))
    return [key for key in template if key[0].isupper()] + (components(json.loads(used)) if used else [])


def window_classes():
    """All controllers of windows, by what they derive from."""
    bases = dict(re.findall(r"(?:class|struct) (\w+)(?: final)? : public (?:\w+::)*(\w+)", CODE))
    bases.update(re.findall(r"using (\w+) = (\w+)<", CODE))
    found = {"IWindowController"}
    while more := {name for name, base in bases.items() if base in found} - found:
        found |= more
    return found


def windows():
    controllers = window_classes()
    for key, text in VIEWS.items():
        if key.startswith("Windows/") and not re.search("/(Parts|Pieces)/", key):
            if controllers & set(components(json.loads(text))):
                yield key.removeprefix("Windows/")


CLASS = re.compile(r"^(?:class|struct) (\w+)\b[^;{]*\{(.*?)^\};", re.DOTALL | re.MULTILINE)
QUOTED = re.compile(r'"((?:[\w/]|\{\d\})+)"')


def names_in_code():
    """The strings of the code, but for those of constants that nobody uses beside the class whose name it is."""
    code = re.sub(r"//.*", "", CODE)
    own = re.compile(r'static constexpr auto (\w+) = (?:"([\w/]+)"|\w+::\w+);')
    strings = Counter(QUOTED.findall(code))
    used = set(re.findall(r"\w+::\w+", own.sub("", code)))
    heirs = defaultdict(list)
    for heir, base in re.findall(r"(?:class|struct) (\w+) : public (\w+)", code):
        heirs[base].append(heir)
    for holder, members in CLASS.findall(code):
        strings.subtract(name for constant, name in own.findall(members)
                         if name and not any(f"{known}::{constant}" in used for known in [holder, *heirs[holder]]))
    return {name for name, count in strings.items() if count > 0}


def unopened_windows():
    """Those whose name stands neither in the balance, nor in another template, nor in the code, whole or composed."""
    named = names_in_code()
    balance = "\n".join(path.read_text() for path in content_folder.CONTENT.glob("balance/**/*.json"))
    named.update(QUOTED.findall(balance))
    for key, text in VIEWS.items():
        named.update(name.removeprefix("Windows/") for name in QUOTED.findall(text) if name not in (key, key.removeprefix("Windows/")))
    named -= {window for window, request in UNASKED_OPENERS.items() if not re.search(request, CODE + balance)}

    composed = [re.sub(r"\\\{\d\\\}", r"\\w+", re.escape(name)) for name in named if "{" in name and "Window" in name]
    for window in windows():
        # An event's two previews add to its own word, and one of them its number.
        event = re.sub(r"^(Announce|Activate)(.*?)\d*$", r"\2", window)
        if not {window, event} & named and not any(re.fullmatch(pattern, window) for pattern in composed):
            yield window


class Doors(unittest.TestCase):
    def assert_all_opened(self, made, opened):
        self.assertEqual(sorted(set(made) - set(opened)), [])

    def test_each_dialog_is_held_by_somebody(self):
        self.assert_all_opened(BALANCE["dialogs"], names_in_balance(rules.DIALOG, "dialogs"))

    def test_each_lesson_is_started_by_a_trigger_or_an_event(self):
        by_code = set(re.findall(r'TutorialId = "(\w+)"', CODE))
        self.assert_all_opened(BALANCE["tutorials"], names_in_balance(None, "tutorials") | by_code)

    def test_each_help_has_a_button_or_a_lesson(self):
        by_buttons = set(re.findall(r'"onboardingKey": "(\w+)"', "\n".join(VIEWS.values())))
        by_code = set(re.findall(r'HelpWindowParams>\("(\w+)"\)', CODE))
        self.assert_all_opened(BALANCE["onboarding"], names_in_balance(None, "onboarding") | by_buttons | by_code)

    def test_each_window_is_opened_or_has_its_reason(self):
        unopened = set(unopened_windows())
        self.assertEqual(unopened - set(UNOPENED_WINDOWS), set(), "nothing opens these")
        self.assertEqual(set(UNOPENED_WINDOWS) - unopened, set(), "these need no reason any more")


if __name__ == "__main__":
    unittest.main()
