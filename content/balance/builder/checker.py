"""Holds a balance against the tables of rules.py."""

import math
import re
from collections import Counter
from datetime import UTC, datetime, timedelta
from itertools import pairwise

from balance.builder import rules
from balance.builder.document import SECTIONS
from balance.builder.fields import countable_events
from balance.builder.first_levels import faults_of_first_levels
from balance.builder.places import faults_of_places


def find_problems(balance, text_keys, pictures, views):
    """One "file:line: message" for each repeated id, unreadable amount, negative number, name that leads nowhere, mission
    that is never done, price that seems to buy what a mission asks for, copy of a building that cannot be had, build reward
    that would not be paid exactly once, place of a competition without a prize, row of weights that leaves out a good, crop
    that cannot be seen, fed building that lacks something, challenge that gives a reward twice, event without a look, run of an
    event that cannot be, event shop that names another price than is taken, reward that is good for nothing, day that a
    calendar of the daily bonus lacks, collection that could never be full, gift that would keep others from the players,
    formula or constant that cannot be read, recipe for a crop, recipe that gives another good, good of the wrong type, gift that
    nobody gets, notice that says nothing, pack for which the store asks another price and wait that never ends. When all that is
    sound, what has places is counted, and the first levels are played with it."""
    known = _known_names(balance) | {rules.TEXT: text_keys, rules.PICTURE: pictures | _excused_pictures(balance),
                                     rules.VIEW: views}
    return [*_repeated_ids(balance), *_bad_references(balance, known), *_endless_missions(balance, views),
            *_missing_goals(balance), *_ticks_for_sale(balance), *_negative_numbers(balance), *_miscounted_copies(balance),
            *_misplaced_build_rewards(balance), *_places_without_prize(balance), *_unfit_weights(balance),
            *_invisible_crops(balance), *_faults_of_fed_buildings(balance), *_repeated_challenge_rewards(balance),
            *_events_without_look(balance), *_faults_of_the_calendar(balance), *_wrong_event_prices(balance), *_useless_rewards(balance),
            *_miscounted_bonus_days(balance), *_unfit_collections(balance), *_gifts_out_of_turn(balance),
            *_unreadable_formulas(balance), *_unreadable_constants(balance), *_recipes_of_crops(balance), *_exchanged_goods(balance),
            *_misplaced_crops(balance), *_gifts_for_nobody(balance), *_silent_notices(balance), *_mispriced_packs(balance),
            *_waits_of_no_time(balance)] or [
                *faults_of_places(balance, views), *faults_of_first_levels(balance)]


def _excused_pictures(balance):
    """A unit of the type "System" is a marker, which no window shows."""
    return {f"units/{unit_id}_preview" for unit_id, unit in balance["units"].items() if unit.get("type") == "System"}


def _definitions(balance, kind):
    return [found for path in rules.DEFINITIONS[kind] for found in balance.find(path)]


def _known_names(balance):
    known = {kind: {str(found.value) for found in _definitions(balance, kind)} for kind in rules.DEFINITIONS}
    known[rules.PRIZE] = known[rules.ITEM] | known[rules.UNIT] | {rules.RANDOM_COLLECTABLE}
    known[rules.PRESET_ORDER] = {f"{row.get('Type')}/{row.get('Id')}" for row in balance["configs/ordersbalance"]}
    known[rules.EVENT] = countable_events().keys()
    known[rules.PAID_EVENT] = rules.PAYS_EVENT_POINTS
    known[rules.CHEST] = rules.CHESTS
    known[rules.UNIT_ROW] = {found.value for found in balance.find("configs/unitbalance:*/Id")}
    # A link spells its collection in lower case, also where the section has capitals.
    known[rules.ENTRY] = {f"{section.lower()}/{key}" for section in SECTIONS for key in balance[section]}
    return known


def _repeated_ids(balance):
    for kind in rules.DEFINITIONS:
        first = {}
        for found in _definitions(balance, kind):
            if first.get(found.value, found.place) != found.place:
                yield f'{found.place}: {kind} "{found.value}" is already given at {first[found.value]}'
            first.setdefault(found.value, found.place)


def _bad_references(balance, known):
    for kind, form, paths in rules.REFERENCES:
        for found in (found for path in paths for found in balance.find(path)):
            try:
                yield from (f'{found.place}: unknown {kind} "{n}"' for n in form(found.value) if n not in known[kind])
            except ValueError as error:
                yield f"{found.place}: {error}"


def _endless_missions(balance, views):
    """A mission that filters or counts what its event lacks would never be done, and one that waits for bread from the fields
    neither."""
    events = countable_events()
    told = {event: _told_by(balance, event) for event in events}
    told["window_opened"] = [{"id": view.removeprefix("Windows/")} for view in views]
    # A mission or filter of another form is left to the game's records, which name it.
    missions = (found for path in [*rules.MISSIONS, *rules.TRIGGERS] for found in balance.find(path)
                if isinstance(found.value, dict))
    for found in missions:
        event = found.value["event"]
        parameters = events.get(event)
        rules_of_filter = [rule for rule in found.value.get("filter", []) if isinstance(rule, dict)]
        used = [rule["name"] for rule in rules_of_filter] + [found.value.get("type", "Amount")]
        if parameters is not None:
            yield from (f'{found.place}: the event "{event}" has no parameter "{name}"'
                        for name in used if name.lower() not in parameters)
        wanted = [(rule["name"].lower(), str(rule["value"])) for rule in rules_of_filter]
        if "type" in found.value and found.value.get("func", "EQUAL") == "EQUAL":
            wanted.append((found.value["type"].lower(), str(found.value.get("value", ""))))
        # Case never counts.
        if event in told and not any(all(names.get(name, value).lower() == value.lower() for name, value in wanted)
                                     for names in told[event]):
            yield f'{found.place}: this is never done, as no "{event}" tells of "{" of ".join(value for _, value in wanted)}"'


def _told_by(balance, event):
    """The names in each event of this kind that can happen. Where one is left out, any will do."""
    if event in rules.TELLS_OF:
        return [{"id": key} for key in balance[rules.TELLS_OF[event]]]
    units = {unit: {key: settings for state in entry.get("states", []) for key, settings in state["state"].items()}
             for unit, entry in balance["units"].items()}
    types = {unit: entry.get("type", "") for unit, entry in balance["units"].items()}
    if event == "unit_bought":
        return [{"id": unit, "type": types[unit]} for unit in units if types[unit] in rules.FOR_SALE]
    if event == "view_change_design":
        return [{"id": unit, "state": look} for unit, behaviours in units.items()
                for look in behaviours.get("ChangeDesign", {}).get("Skins", [])]
    if event not in rules.TOLD_BY:
        return [{}]

    telling, others = rules.TOLD_BY[event]
    # What has none of them may be misspelt, which the game's records name.
    makers = [unit for unit, present in units.items() if present and (present.keys() & telling or not present.keys() & others)]
    if event.startswith("unit_"):
        return [{"id": unit, "type": types[unit]} for unit in makers]
    return [{"id": row["Id"], "craftpower": row["Power"], "type": types[row["Power"]]}
            for row in balance["configs/itembalance"] if row.get("Power") in makers]


def _missing_goals(balance):
    for path in rules.MISSIONS:
        for found in balance.find(f"{path}/value"):
            if not str(found.value).isdecimal():
                yield f'{found.place}: the "value" of a mission is a whole number, and not "{found.value}"'
    for found in (found for path in rules.TRIGGERS for found in balance.find(path) if isinstance(found.value, dict)):
        parameter, goal = found.value.get("type", ""), str(found.value.get("value", ""))
        is_number = parameter.lower() in rules.NUMBERS or found.value.get("func") == "CUMULATIVE"
        if is_number and not goal.isdecimal():
            yield f'{found.place}: the "value" for "{parameter}" is a whole number, and not "{goal}"'


def _ticks_for_sale(balance):
    """Who pays beside "Build the derrick" expects the derrick, and skipping the mission brings none."""
    for found in (found for path in rules.TASKS for found in balance.find(path) if isinstance(found.value, dict)):
        if found.value.get("skip_count") and found.value["event"] in rules.BRINGS_THE_THING_ITSELF:
            yield f'{found.place}: a mission of "{found.value["event"]}" cannot be skipped for a price'


def _negative_numbers(balance):
    for key, found in balance.scalars():
        if re.match(r"-\d", str(found.value)) and key not in rules.MAY_BE_NEGATIVE:
            yield f'{found.place}: "{key}" cannot be negative: {found.value}'


def _miscounted_copies(balance):
    """A copy without a row of its own would be had for the price of the first."""
    copies = Counter()
    for found in balance.find("configs/unitbalance:*"):
        unit, instance = found.value["Id"], found.value["Instance"]
        if not found.value["building_level"]:
            copies[unit] += 1
            if instance != copies[unit]:
                yield f'{found.place}: "{unit}" has copy {instance} where copy {copies[unit]} is due'


def _misplaced_build_rewards(balance):
    """A field or a decoration pays its reward when it is bought; any other unit by one behaviour of its states."""
    rewarded = {row.get("Id") for row in balance["configs/unitbalance"] if row.get("reward")}
    for found in balance.find("units:@"):
        unit = balance["units"][found.value]
        payers = ["the purchase"] if found.value == "field" or unit.get("type") == "Decor" else []
        payers += [f'"{key}"' for state in unit.get("states", []) for key in state.get("state", {})
                   if key in ("Build", "BuildReward", "OpenZone")]
        if found.value in rewarded and len(payers) != 1:
            yield f'{found.place}: the build reward of "{found.value}" is paid by {" and ".join(payers) or "nobody"}'


def _places_without_prize(balance):
    """A competition ends for a player with the prize of their place."""
    for key, event in balance["ratingevents"].items():
        try:
            won = {place for group in event["Groups"] for place in range(group["startplace"], group["endplace"] + 1)}
            missing = sorted({*range(1, event["roomsize"] + 1)} - won)
        except TypeError:
            continue  # What has another form is left to the game's records, which name it.
        if missing:
            *_, last = [*balance.find(f"ratingevents:{key}"), *balance.find(f"ratingevents:{key}/Groups/*/endplace")]
            yield f"{last.place}: place {missing[0]} wins nothing"


def _unfit_weights(balance):
    """Orders ask for as many of a building's goods, the earliest first, as its row has weights."""
    opening = {}
    for row in balance["configs/itembalance"]:
        opening.setdefault(row.get("Power"), []).append(row["Level"])
    last = {}
    for found in balance.find("configs/orderpowerconfigs:*"):
        unit, level, weights = (found.value[key] for key in ("buildId", "minLevel", "weigthItems"))
        goods = sum(opens <= level for opens in opening.get(unit, []))
        if goods != len(weights.split(",")):
            yield f'{found.place}: "{unit}" makes {goods} goods at level {level}, so it needs {goods} weights'
        last[unit] = max(last.get(unit, (0, "")), (level, found.place))
    for unit, (level, place) in last.items():
        if max(opening.get(unit, [0])) > level:
            yield f'{place}: nobody orders what "{unit}" makes from level {max(opening[unit])} on; add a row for that level'


def _invisible_crops(balance):
    for row in balance["configs/itembalance"]:
        if row.get("Power") == "field" and row["Id"] not in balance["crops"]:
            yield f'{row.place}: "{row["Id"]}" grows in the fields, so crops.json needs it, and ../art/crops.txt its pictures'


def _faults_of_fed_buildings(balance):
    """Each makes one good, which takes a whole portion of any of its feeds."""
    for unit_id, unit in balance["units"].items():
        for state in unit.get("states", []):
            if farm := state["state"].get("FeedAnimals"):
                yield from (f"{farm.place}: {fault}" for fault in _faults_of_farm(balance, unit_id, farm["NeedFeed"]))


def _faults_of_farm(balance, unit_id, portion):
    goods = [row for row in balance["configs/itembalance"] if row.get("Power") == unit_id]
    if len(goods) != 1:
        return [f'"{unit_id}" is fed, so one good has it as "Power", and not {len(goods)}']
    good, receipt = goods[0]["Id"], goods[0]["receipt"]
    feeds = {row["id"]: row["capacity"] for row in balance["configs/feedbalance"] if unit_id in row["unit"].split(",")}
    if not feeds:
        return [f'configs/feedbalance.json has no feed for "{unit_id}"']
    whole = {f"{portion // worth}:{feed}" for feed, worth in feeds.items()}
    faults = [f'a portion of {portion} cannot be made of "{feed}"' for feed, worth in feeds.items() if portion % worth]
    if receipt not in whole:
        faults.append(f'the receipt "{receipt}" of "{good}" is no whole portion: "{" or ".join(sorted(whole))}"')
    if balance["configs/farmbalance"].get(unit_id) != good:
        faults.append(f'configs/farmbalance.json lacks "{unit_id}": "{good}"')
    if unit_id not in balance["onboarding"]:
        faults.append(f'guidance/onboarding.json has no help "{unit_id}"')
    return faults


def _repeated_challenge_rewards(balance):
    """Rewards that wait for the end of a challenge are told apart by their template."""
    for event_id in balance["challengeevents"]:
        seen = set()
        for found in balance.find(f"challengeevents:{event_id}/rewards/*/reward"):
            if found.value in seen:
                yield f'{found.place}: "{found.value}" is already the reward of an earlier stage'
            seen.add(found.value)


def _events_without_look(balance):
    for section, fields in rules.LOOK_OF_EVENT.items():
        for found in balance.find(f"{section}:*"):
            yield from (f'{found.place}: the event lacks "{field}", by which it finds its window'
                        for field in fields if not found.value.get(field))


def _faults_of_the_calendar(balance):
    """The game follows one run of each kind of event at a time. Only a renovation may go on beside the one that it requires."""
    waiting = {int(key) for key, event in balance["renovationevents"].items() if event.get("required_event")}
    latest = {}
    for found in [*balance.find("events:*/startdate"), *balance.find("events:*/enddate")]:
        if not re.fullmatch(r"\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ", str(found.value)):
            yield f'{found.place}: expected a date, found "{found.value}". Write it as in 2027-01-05T08:00:00Z'
    for start, end, key in sorted(_runs(balance)):
        place = next(balance.find(f"events:{key}/startdate")).place
        if not balance["events"][key]["event"]:
            yield f'{place}: the run "{key}" is of no event'
            continue
        event = balance["events"][key]["event"][0]
        kind = event["collection"]
        if kind == "renovationevents" and event["item"] in waiting:
            kind += f' {event["item"]}'
        if end <= start:
            yield f'{place}: the run "{key}" ends before it begins'
        if kind in latest and start < latest[kind][0]:
            yield f'{place}: the run "{key}" begins while "{latest[kind][1]}", of the same kind, goes on'
        latest[kind] = end, key


def _runs(balance):
    """Start, end and id. What is no date is left to the game's records, which name it."""
    for key, run in balance["events"].items():
        try:
            start, end = (datetime.fromisoformat(run[name]) for name in ("startdate", "enddate"))
        except ValueError:
            continue
        yield start.replace(tzinfo=start.tzinfo or UTC), end.replace(tzinfo=end.tzinfo or UTC), key


def _wrong_event_prices(balance):
    """An event's shop shows and tests the price of its offer, but the unit is paid by its row of the balance."""
    rows = {row["Id"]: row.get("price", "") for row in reversed(balance["configs/unitbalance"])}
    for event_id, event in balance["bigBuildingEvents"].items():
        offers = event.get("config", {}).get("Offers", [])
        for offer, found in zip(offers, balance.find(f"bigBuildingEvents:{event_id}/config/Offers/*/Price")):
            price = f"{offer['Price']}:{offer['Currency']}"
            if rows.get(offer["id"], price) != price:
                yield f'{found.place}: "{offer["id"]}" costs "{rows[offer["id"]]}" where it is bought'


def _useless_rewards(balance):
    """What the player is given can be used, sold or built with."""
    used = {item for item, _ in _items_under(balance, rules.USE_STEPS)} | rules.USED_BY_THE_GAME.keys()
    used |= {row["Id"] for row in balance["configs/itembalance"] if "stockCost" in row}
    for item, place in _items_under(balance, rules.GIFT_STEPS):
        if item in balance["items"] and item not in used:
            yield f'{place}: "{item}" can neither be used, sold nor built with'


def _miscounted_bonus_days(balance):
    """A calendar that lacks one of its days gives nothing more to anybody who gets there."""
    lacking = [(kind, day) for kind, days in rules.BONUS_DAYS.items() for day in range(1, days + 1)]
    for found in balance.find("configs/dailybonuses:*"):
        kind, day = found.value["Type"], found.value["Number"]
        if (kind, day) in lacking:
            lacking.remove((kind, day))
        else:
            yield f'{found.place}: the daily bonus has no day {day} of "{kind}", or has it already'
    yield from (f'{found.place}: day {day} of "{kind}" is missing in the daily bonus' for kind, day in lacking)


def _unfit_collections(balance):
    """A piece counts once, and for the first collection that has it."""
    taken = set()
    for found in balance.find("collections:*/Items"):
        if len({*found.value} - taken) != rules.PIECES_OF_SET or len(found.value) != rules.PIECES_OF_SET:
            yield f"{found.place}: a collection has {rules.PIECES_OF_SET} different pieces, which stand in no other one"
        taken.update(found.value)


def _gifts_out_of_turn(balance):
    """Players remember the last gift that they took, and get none with a lower id any more."""
    today = datetime.now(UTC)
    tomorrow = int(f"{today + timedelta(days=1):%Y%m%d}99")  # which has begun in the east
    for found in balance.find("gifts:@"):
        if found.value.isdecimal() and int(found.value) > tomorrow:
            yield (f'{found.place}: the gift "{found.value}" would keep all others from the players until that day. Begin its id'
                   f" with today: {today:%Y%m%d}")
    for earlier, later in pairwise(balance.find("gifts:@")):
        if earlier.value.isdecimal() and later.value.isdecimal() and int(later.value) <= int(earlier.value):
            yield (f'{later.place}: whoever has the gift "{earlier.value}" from above would not get "{later.value}", as its id is'
                   f" lower. New gifts come last, and their id begins with the day: {today:%Y%m%d}")


def _unreadable_formulas(balance):
    """While such an event runs, nobody earns its points."""
    for section, formulas in rules.FORMULAS.items():
        for key, event in balance[section].items():
            for field, names in formulas.items():
                text = event.get("config", {}).get(field, "")
                if not _is_formula(text, names):
                    steps = ("", "/config", f"/config/{field}")
                    *_, last = (found for step in steps for found in balance.find(f"{section}:{key}{step}"))
                    yield (f'{last.place}: cannot read the {field} "{text}". Write it as "{names[0]} 2 *", with numbers and'
                           f" {', '.join(names)}")


def _unreadable_constants(balance):
    for name, kind in rules.CONSTANTS.items():
        constant = balance["constants"][name]
        if constant["type"] != kind:
            yield f'{constant.place}: the "type" of "{name}" is "{kind}"'
        elif not re.fullmatch(r"\d+" if kind == "int" else r"\d+(\.\d+)?", constant["Value"]):
            yield f'{constant.place}: "{constant["Value"]}" is no number such as "{300 if kind == "int" else 0.5}"'


def _is_formula(text, names):
    """The sign of an operation comes after both of its numbers."""
    numbers = 0
    for word in re.findall(r"[-+*/()]|[^-+*/() ]+", text):
        if word in names or re.fullmatch(r"\d*\.?\d+", word):
            numbers += 1
        elif word in "+-*/" and numbers > 1:
            numbers -= 1
        else:
            return False
    return numbers == 1


def _recipes_of_crops(balance):
    for found in balance.find("configs/itembalance:*/Power=field/receipt"):
        yield f'{found.place}: a crop has no "receipt", as sowing takes its "baseCost"'


def _exchanged_goods(balance):
    for row in balance["configs/itembalance"]:
        if "out" in row and row["Id"] not in re.findall(r":(\w+)", str(row["out"])):
            yield f'{row.place}: who makes "{row["Id"]}" gets "{row["out"]}"'


def _misplaced_crops(balance):
    """Orders for plants look for the fields, and those for all else find no maker there."""
    for row in balance["configs/itembalance"]:
        item = balance["items"].get(row["Id"])
        if item and row.get("Power") and (item.get("type") == "Plant") != (row["Power"] == "field"):
            yield f'{item.place}: "Plant" is the type of what grows in the fields, and "{row["Id"]}" comes from "{row["Power"]}"'


def _gifts_for_nobody(balance):
    """The first gift is older than the rule for their ids."""
    for key, gift in balance["gifts"].items():
        if str(gift.get("id")) != key:
            yield f'{gift.place}: the "id" of a gift is its key, {key}, and not {gift.get("id")}'
        if gift.get("type", 0) not in (0, 1):
            yield f'{gift.place}: the "type" of a gift is 0, or 1 for a notice, and not {gift["type"]}'
        if key != "1" and not re.fullmatch(r"\d{8}[5-9]\d", key):
            yield f'{gift.place}: the id of a gift is its day and two digits from 50 on, as in {datetime.now(UTC):%Y%m%d}50'
    for found in balance.find("gifts:*/targets"):
        if not re.fullmatch(r"(\d+( *, *\d+)*)?", str(found.value)):
            yield f'{found.place}: "targets" are player IDs, which Settings shows, and not "{found.value}"'


def _silent_notices(balance):
    for gift in balance["gifts"].values():
        yield from (f'{gift.place}: a notice needs "{text}"' for text in ("header_title_key", "textkey", "text_2_key")
                    if gift.get("type") == 1 and not gift.get(text))


def _mispriced_packs(balance):
    """The store asks for the dollars with which a token ends."""
    moneybox = balance["configs/moneybox"]
    prices = [(name, card["price"]) for name, card in balance["bankpurchases"].items()]
    prices += [(moneybox[name], moneybox["RawPrice"]) for name in ("PurchaseMin", "PurchaseMax")]
    prices += [(rules.SEASON_PASS, season["price"]) for season in balance["trailpass"].values()]
    shelves = [{row["id"]: row for row in balance["configs/bank"]}, balance["iapCatalog"]]
    sold = [(shelf[name], shelf[name]["token"], price) for shelf in shelves for name, price in prices if name in shelf]
    sold += [(offer, offer.get("Token", ""), offer["Price"]) for offer in balance["actionOffers"].values()
             if offer.get("PurchsingMethod") == "RealPayment"]
    sold += [(step, step.get("token", ""), step["price"]) for chain in balance["unlimited_offers"].values()
             for step in chain["offer_rewards"] if step.get("purchasing_Method") == "RealPayment"]
    for entry, token, price in sold:
        if token.rpartition(".")[2] != str(math.ceil(price)):
            yield f'{entry.place}: this costs {price}, so its token ends with ".{math.ceil(price)}", and not as "{token}"'


def _waits_of_no_time(balance):
    for found in (found for path in rules.WAITS for found in balance.find(path)):
        if found.value == 0:
            yield f"{found.place}: this wait has to take a second at least"


def _items_under(balance, steps):
    for kind, form, paths in rules.REFERENCES:
        for path in paths:
            if kind not in (rules.ITEM, rules.PRIZE) or steps.isdisjoint(re.split("[:/]", path)):
                continue
            for found in balance.find(path):
                try:
                    yield from ((item, found.place) for item in form(found.value))
                except ValueError:
                    pass  # The check of references tells of it.
