"""What the layout files of content/resources/ place. A part that has another name now would lose its place unnoticed."""
import json
import re
from pathlib import Path

WORDS = re.compile(r"(?:\w|\{\d\})+")  # "Item{0}" stands for Item1 and its like
PLACE = {"pos", "size", "scale", "rot", "anchors", "pivot"}
ROW = re.compile(r"(^|/)Prototypes/[^/]+$")


def unnamed_parts(words):
    """Parts that have nothing but a place, and that no word of the code names."""
    composed = [re.sub(r"\\{\d\\}", r"\\w+", re.escape(word))
                for word in words if re.search(r"[a-z]{2}\w*\{|\}\w*[A-Za-z]{2}", word)]
    known = re.compile("|".join(composed + [r"[\d_]+"]))
    for file in sorted(Path("content/resources").rglob("*.json")):
        text = file.read_text()
        parts = json.loads(text)
        if not isinstance(parts, dict):
            continue
        groups = {path.rpartition("/")[0] for path in parts}
        for path, entry in parts.items():
            if not path or not entry or not isinstance(entry, dict) or entry.keys() - PLACE or f'"@{path}"' in text:
                continue
            names = WORDS.findall(path.rpartition("/")[2].partition("#")[0])
            if (path not in groups or ROW.search(path)) and not all(n in words or known.fullmatch(n) for n in names):
                yield f"{file}: {path} has a place, but the code knows no part of this name"
