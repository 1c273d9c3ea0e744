"""Entries that differ from another one of their file in a few values only."""

from pipeline.source import ContentError, Entry, Source


class BalanceSource(Source):
    """An entry with "like" has all that the entry of that key has, but for what it gives itself.

    What is a list there may be given as an object, which changes the elements at the positions that it names:
    {"like": "1", "config": {"Rewards": {"10": {"goldMaterial": "d_pavilion"}}}}
    """

    def __init__(self, path):
        super().__init__(path)
        if not isinstance(self.value, dict):
            return
        for key, entry in self.value.items():
            if isinstance(entry, dict) and "like" in entry:
                like = entry["like"]
                model = self.value.get(like) if isinstance(like, str) else None
                if not isinstance(model, dict) or "like" in model:
                    raise ContentError([f'{self.place(key, "like")}: there is no entry "{like}" before this one'])
                del entry["like"]
                self.value[key] = self._merged((key,), entry, (like,), model)

    def _merged(self, steps, own, model_steps, model):
        """`own` laid over `model`. Each value keeps the line on which it is written."""
        if isinstance(own, dict) and isinstance(model, list):
            for stranger in own.keys() - set(map(str, range(len(model)))):
                raise ContentError([f"{self.place(*steps, stranger)}: the list that this changes has no element {stranger}"])
            return [self._child(steps, str(index), index, own, model_steps, element) for index, element in enumerate(model)]
        if isinstance(own, dict) and isinstance(model, dict):
            merged = Entry(own | {key: self._child(steps, key, key, own, model_steps, value) for key, value in model.items()})
            merged.place = own.place
            return merged
        return own

    def _child(self, steps, own_key, step, own, model_steps, model):
        place, model_place = (*steps, step), (*model_steps, step)
        if own_key not in own:
            self._move_lines(model_place, place)
            return model
        self._move_lines((*steps, own_key), place)
        return self._merged(place, own[own_key], model_place, model)

    def _move_lines(self, old, new):
        if old != new:
            moved = {(*new, *steps[len(old):]): line for steps, line in self._lines.items() if steps[:len(old)] == old}
            self._lines.update(moved)
