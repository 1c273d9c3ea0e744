"""Hand-written JSON files, read so that every value can name the line it stands on."""

import json
import re
from dataclasses import dataclass
from pathlib import Path

_TOKEN = re.compile(r'"(?:[^"\\]|\\.)*"|[{}\[\],\n]|[^\s{}\[\],:"]+')


class ContentError(Exception):
    """What is wrong with the content, one "file:line: message" for each problem."""

    def __init__(self, problems):
        super().__init__(problems)  # as it is, for that is what another process makes it anew from
        self.problems = problems

    def __str__(self):
        return "\n".join(self.problems)


@dataclass(frozen=True)
class Found:
    """A value of a source file and its place as "file:line"."""

    value: object
    place: str


class Entry(dict):
    """An object of a source file. Whoever needs a key that it lacks has ContentError name its place."""

    place = None

    def __missing__(self, key):
        raise ContentError([f'{self.place}: it lacks "{key}"'])


class Source:
    """One JSON file. Broken JSON and a key given twice raise ContentError."""

    def __init__(self, path: Path):
        self.path = path
        try:
            text = path.read_text(encoding="utf-8")
            self.value = json.loads(text, object_hook=Entry)
        except json.JSONDecodeError as error:
            raise ContentError([_in_plain_words(path, error)]) from None
        except UnicodeDecodeError as error:
            line = error.object.count(b"\n", 0, error.start) + 1
            raise ContentError([f"{path}:{line}: these letters are not in UTF-8. Save the file in that encoding"]) from None
        self._lines = self._map_lines(text)
        self._tell_places(self.value, ())

    def _tell_places(self, value, steps):
        if isinstance(value, Entry):
            value.place = self.place(*steps)
        for step, child in _children(value):
            self._tell_places(child, (*steps, step))

    def place(self, *steps):
        """The "file:line" of the value that these keys and list positions lead to."""
        return f"{self.path}:{self._lines[steps]}"

    def find(self, pattern):
        """Every Found that a pattern such as "*/missions/*/id" leads to.

        A step is a key, "*" for every member or element, "@" for the keys themselves, or "type=order" for going on only
        where the key "type" has that value. Without any, it leads to the whole file.
        """
        return self._find(self.value, (), pattern.split("/") if pattern else [])

    def values(self):
        """Every value: the keys and list positions that lead to it, and its Found."""
        return self._values(self.value, ())

    def scalars(self):
        """Each number, text and flag: the key under which it, or the list around it, stands, and its Found."""
        return ((key_of(steps), found) for steps, found in self.values() if not isinstance(found.value, (dict, list)))

    def _values(self, value, steps):
        yield steps, Found(value, self.place(*steps))
        for step, child in _children(value):
            yield from self._values(child, (*steps, step))

    def _find(self, value, steps, pattern):
        if not pattern:
            yield Found(value, self.place(*steps))
            return
        key, is_condition, wanted = pattern[0].partition("=")
        if is_condition:
            if isinstance(value, dict) and str(value.get(key)) == wanted:
                yield from self._find(value, steps, pattern[1:])
            return
        for key, child in _children(value):
            if pattern[0] == "@":
                yield Found(key, self.place(*steps, key))
            elif pattern[0] in ("*", key):
                yield from self._find(child, (*steps, key), pattern[1:])

    def _map_lines(self, text):
        # The last step is a position inside a list, a key inside an object, or None while a key is awaited.
        lines, steps, line = {}, [], 1
        for token in _TOKEN.findall(text):
            if token == "\n":
                line += 1
            elif token in ("}", "]"):
                steps.pop()
            elif token == ",":
                steps[-1] = steps[-1] + 1 if isinstance(steps[-1], int) else None
            elif steps and steps[-1] is None:
                steps[-1] = json.loads(token)
                if tuple(steps) in lines:
                    raise ContentError([f"{self.path}:{line}: the key {token} is given twice"])
            else:
                lines[tuple(steps)] = line
                if token in ("{", "["):
                    steps.append(None if token == "{" else 0)
        return lines


def _in_plain_words(path, error):
    """A comma or colon belongs to what stands before it, though only what follows shows that it is missing."""
    before, after = error.doc[:error.pos].rstrip(), error.doc[error.pos:].lstrip()
    line = before.count("\n") + 1
    if "',' delimiter" in error.msg:
        return f"{path}:{line}: a comma or a bracket is missing here"
    if "':' delimiter" in error.msg:
        return f"{path}:{line}: a colon is missing here"
    if before.endswith(",") and after[:1] in ("", "}", "]") or "trailing comma" in error.msg:
        return f"{path}:{line}: a comma too many"
    if "BOM" in error.msg:
        return f"{path}:1: the file begins with an invisible mark. Save it as UTF-8 without a BOM"
    if "control character" in error.msg or "Unterminated" in error.msg:
        return f'{path}:{error.lineno}: a closing " is missing here'
    if "Expecting value" in error.msg and after[:1] in ("", ","):
        return f"{path}:{line}: a value is missing here"
    if "Expecting" in error.msg and after:
        line = error.doc.count("\n", 0, len(error.doc) - len(after)) + 1
        word = after.split()[0].rstrip(",:")
        return f'{path}:{line}: cannot read {word} here. Texts and names stand between two "'
    return f"{path}:{error.lineno}: {error.msg}"


def key_of(steps):
    """The last key on the way to a value: its own, or that of the list around it. None for the whole file."""
    return next((step for step in reversed(steps) if isinstance(step, str)), None)


def _children(value):
    if isinstance(value, dict):
        return value.items()
    return enumerate(value) if isinstance(value, list) else ()
