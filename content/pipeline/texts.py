"""The tables of texts: one folder for each language, one file for each topic, in folders of one subject."""

import re
from pathlib import Path

from pipeline.fonts import missing_letters
from pipeline.source import ContentError, Found, Source

LANGUAGES = ("en", "ru", "de", "es", "fr", "it", "pt")


def read_language(folder: Path):
    """All topics of one language as {key: Found}; empty when the folder does not exist."""
    table, problems = {}, []
    for source in map(Source, sorted(folder.rglob("*.json"))):
        for key, text in source.value.items():
            place = source.place(key)
            if key in table:
                problems.append(f'{place}: "{key}" is already given at {table[key].place}')
            elif not isinstance(text, str) or not text.strip():
                problems.append(f'{place}: "{key}" needs a text')
            table.setdefault(key, Found(text, place))
    if problems:
        raise ContentError(problems)
    return table


def make_tables(folder: Path):
    """{language: {key: text}} for every language, checked against English."""
    english = read_language(folder / "en")
    tables, problems = {}, []
    for language in LANGUAGES:
        translated = read_language(folder / language)
        problems += _compare(english, translated, language)
        tables[language] = {key: translated[key].value for key in english if key in translated}
    if problems:
        raise ContentError(problems)
    return tables


def _compare(english, translated, language):
    for key, text in translated.items():
        if key not in english:
            yield f'{text.place}: "{key}" has no English text'
        elif _placeholders(text.value) != _placeholders(english[key].value):
            yield f'{text.place}: the placeholders of "{key}" differ from the English ones'
        if re.search(" [!?:;»]|« ", text.value):
            yield f'{text.place}: a line of "{key}" may end before a mark: write a hard space there (U+00A0)'
        for letter in missing_letters(text.value):
            yield (
                f'{text.place}: "{key}" has "{letter}" (U+{ord(letter):04X}), which the game\'s font lacks:'
                " write it with another letter, or choose a font that has it in content/pipeline/fonts.py"
            )
    for key, text in english.items():
        if key not in translated:
            yield f'{text.place}: "{key}" is missing in {language}: add it to content/locale/{language}/'


def _placeholders(text):
    return set(re.findall(r"\{\d+(?=[^{}]*\})|%s", text.replace("{{", "")))
