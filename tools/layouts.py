"""Mistakes in the layout files of content/resources/ that nobody would notice: a part that has another name now, and so
lost its place, and rows that have another size now, but lie as far apart as before."""
import json
import re
from pathlib import Path

WORDS = re.compile(r"(?:\w|\{\d\})+")  # "Item{0}" stands for Item1 and its like
PLACE = {"pos", "size", "scale", "rot", "anchors", "pivot"}
ROW = re.compile(r"(.*/|)Prototypes/[^/]+")
WIDEST_GAP = 12


def lost_parts(parts, text, words, composed):
    """Those that have nothing but a place, and that the code doesn't name."""
    groups = {path.rpartition("/")[0] for path in parts}
    for path, entry in parts.items():
        if not path or not entry or entry.keys() - PLACE or f'"@{path}"' in text:
            continue
        names = WORDS.findall(path.rpartition("/")[2].partition("#")[0])
        is_known = all(name in words or composed.fullmatch(name) for name in names)
        if not is_known and (path not in groups or ROW.fullmatch(path)):
            yield f"{path} has a place, but the code knows no part of this name"


def uneven_rows(parts):
    for path, entry in parts.items():
        steps = [values["CellSize"] for values in entry.values() if isinstance(values, dict) and "CellSize" in values]
        if not steps:
            continue
        above = path.rpartition("/")[0]
        for row in parts:
            size = ROW.fullmatch(row) and row.startswith(f"{above}/Prototypes/") and parts[row].get("size")
            if size and any(abs(a - b) > WIDEST_GAP for a, b in zip(size, steps[0])):
                yield f"{row} has the size {size}, but {path} the CellSize {steps[0]}"


def check_layouts(words):
    """`words` are those of the code."""
    composed = [re.sub(r"\\{\d\\}", r"\\w+", re.escape(word))
                for word in words if re.search(r"[a-z]{2}\w*\{|\}\w*[A-Za-z]{2}", word)]
    composed = re.compile("|".join(composed + [r"[\d_]+"]))
    for file in sorted(Path("content/resources").rglob("*.json")):
        text = file.read_text()
        parts = json.loads(text)
        if isinstance(parts, dict):
            parts = {path: entry for path, entry in parts.items() if isinstance(entry, dict)}
            faults = [*lost_parts(parts, text, words, composed), *uneven_rows(parts)]
            yield from (f"{file}: {fault}" for fault in faults)
