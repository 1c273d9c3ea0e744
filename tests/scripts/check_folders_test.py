"""The folder script refuses each kind of wrong include, tried on a small tree of its own."""

import shutil
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

SCRIPT = Path(__file__).resolve().parents[2] / "scripts/check_folders.py"

# A file, what it includes, and a part of the objection; None where there is none.
INCLUDES = [
    ("src/state/engine/a.cpp", "balance/engine/b.h", None),
    ("src/map/game/a.cpp", "ui/windows/game/b.h", None),
    ("src/app/a.cpp", "server/b.h", None),
    ("src/kit/device/a.cpp", "SDL.h", None),
    ("src/balance/engine/a.cpp", "state/engine/b.h", "state is above balance"),
    ("src/ui/windows/engine/a.h", "net/engine/b.h", "net is above ui"),
    ("src/economy/game/a.cpp", "features/trade/game/b.h", "features is above economy"),
    ("src/tools/a.cpp", "app/b.h", "app is above tools"),
    ("src/kit/base/a.cpp", "core/engine/b.h", "the kit knows nothing"),
    ("src/map/engine/a.cpp", "core/game/b.h", "the engine knows nothing"),
    ("server/a.cpp", "core/engine/b.h", "the server stands on the kit alone"),
    ("src/net/game/a.cpp", "server/b.h", "only the application starts the server"),
    ("src/attic/a.cpp", "kit/base/b.h", "needs its place in FLOORS"),
    ("src/kit/device/a.h", "SDL.h", "belongs in source files"),
    ("src/core/engine/a.cpp", "kit/device/b_internal.h", "belongs to its own folder"),
    ("src/kit/device/a.h", "kit/device/b_internal.h", "must not leak"),
]


def check(files):
    with tempfile.TemporaryDirectory() as folder:
        for name, text in {**files, "scripts/check_folders.py": ""}.items():
            Path(folder, name).parent.mkdir(parents=True, exist_ok=True)
            Path(folder, name).write_text(text)
        script = shutil.copy(SCRIPT, Path(folder, "scripts"))
        return subprocess.run([sys.executable, script], capture_output=True, text=True)


class CheckFolders(unittest.TestCase):
    def test_includes_run_downwards_only(self):
        for file, included, objection in INCLUDES:
            with self.subTest(file=file, included=included):
                header = included if included.startswith("server/") else f"src/{included}"
                run = check({file: f'\n#include "{included}"\n', header: ""})
                self.assertEqual(run.returncode, 1 if objection else 0, run.stdout + run.stderr)
                if objection:
                    self.assertRegex(run.stdout, f"^{file}:2: .*{objection}")

    def test_two_components_cannot_share_a_name(self):
        run = check({"src/map/game/a.cpp": "COMPONENT(Line, _speed)\n", "tests/b.cpp": "COMPONENT(Line)\n"})
        self.assertEqual(run.returncode, 1)
        self.assertIn("tests/b.cpp:1: src/map/game/a.cpp:1 has a component Line too", run.stdout)


if __name__ == "__main__":
    unittest.main()
