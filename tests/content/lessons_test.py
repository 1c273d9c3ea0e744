"""Each lesson reports how far its players come."""

import unittest

import content_folder

from balance.builder.document import Balance

LESSONS = Balance(content_folder.CONTENT / "balance")["tutorials"]


class Lessons(unittest.TestCase):
    def test_each_reports_its_deeds_in_their_order(self):
        for name, lesson in LESSONS.items():
            with self.subTest(name):
                numbers = [step.get("analyticsStepID", 0) for step in lesson["script"] if step.get("sendToAnalytics")]
                self.assertTrue(numbers, "a line that ends a deed needs sendToAnalytics")
                self.assertEqual(numbers, sorted(set(numbers) - {0}))


if __name__ == "__main__":
    unittest.main()
