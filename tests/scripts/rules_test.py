#!/usr/bin/python3
"""The rules of the house show real code: a line that was changed since is changed there too."""
import pathlib
import re
import unittest

ROOT = pathlib.Path(__file__).resolve().parent.parent.parent


class Rules(unittest.TestCase):
    def test_every_line_of_code_stands_in_the_sources(self):
        shown = re.findall(r"```cpp\n(.*?)```", (ROOT / "docs/rules.md").read_text(), re.DOTALL)
        sources = "\n".join(file.read_text() for file in (ROOT / "src").rglob("*.[hc]*"))
        self.assertTrue(shown)
        self.assertEqual([line for block in shown for line in block.splitlines() if line.strip() not in sources], [])


if __name__ == "__main__":
    unittest.main()
