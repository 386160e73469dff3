#!/usr/bin/env python3
"""Whatever is asked for can be had where it says, whatever is given is of use, and whatever is shown is among the prizes.

It prints what isn't so, and fails. It reads the rows of content/tables/ as DEALS tells, and the stand-in server's code: a
row gives only to somebody who has all that it takes, so it goes round until nothing new can be had. What only veterans
have counts for nobody. What is right as it is stands in KNOWN, with the table that it is right for and the reason.
"""
import json
import os
import re
import sys
from collections import defaultdict
from pathlib import Path

sys.dont_write_bytecode = True
from references import SHOPS, columns_of, lines, matches  # beside this file

# TABLE [WHICH ROWS]: what a row takes > what it gives. Columns are written as in references.py; a number is an item.
DEALS = """
AngerSystem: cost >; Appearance: useItemShow >; AppearanceDebris: cost >; Armory: > dropList; Artifact: item >;
BattleTask: > award; BlackIronReward: > reward1-2; BossFirstKill: > serverReward personalReward;
BossReward: > taskReward; CampBattle: > itemId; Challenge: > winReward failReward rankReward;
ChallengeReward: > seasonReward; CommonTask: > award; ClockIn: > condition dayCondition careerCondition;
CommerceShop: resourceType > itemId; CrossServerBattle: > itemId; Compose: costItem costMoney > makeItem;
DaZuoTai: > nomalReward; Deco: itemId > 100077 100078; Deco: 100078 > itemId; DragonCave: > reward1-2;
Dress: unlockCondition3 >; Dungeon: > award auctionDrop; EquipBasic: costItem1-2 ascent1-3 upCost1-2 > equipId1-2;
EquipBuild: costItem > awardItem; EquipPower: costItem1-8 >; EverydayFirstRecharge: > reward;
Everydayrecharge: > getNum; ExpChallenge: > otherAward1-5; Experience: > reward; ExperienceReward: > award;
FirstChargeReward: > reward; Food: > itemId; Food: itemId >; Fortune: > award; FreeBuy: price > reward;
GameSystem: > treasureDrop; GemCompose: gemItem costItem > makeItem; GrowTask: > taskAward subtitleAward;
GuildBoss: inspireCost > award; GuildBox: > award; GuildDarts: > rewardExp rewardContribute; GuildTask: > taskType;
Hero: Piece washCost itemId >; HeroBreak: Cost2 >; HeroChou: > Item; HeroSkill: itemId >; HeroTrain: 100032 >;
Horsemanship: cost >; InternalForce: lvUpCost >; Jinbaoshenfu: > reward; KnightIsland: 103020 > ordinaryReward;
KnightIsland: 103025 > rareReward; LeagueBattle: > itemId; LifeSkills: > itemId; LimitGift: currencyType > itemID;
LimitShop: resourceType > award; LivePointBox: > itemAward; Longmen: > freward; LuckDraw: item >;
LuckyChance: > itemId; MartialArtBoss type!=5: needCost > martialArtAwardShow itemAwardShow;
MartialArtBoss type=5: needCost > specItemAwardShow itemAwardShow; Meridians: cost > 100059;
MeridiansLevel: cost breakStep2 breakStep4 >; MingPanLevel: cost1-8 >; MoneyTree: cost > condition;
MoonCard: > DayCash; MoonShop: resourceType > itemId; MountMaster: cost >; MountsStairs: useItem >;
MutualFund: > ItemID; MountsStar: needItem needCost >; NewItem: id > itemDrop resolveAward;
NewItem subType=9,11: id > useValue; NewLimitShop: 100004 > award;
NewLvConfig: 100011 newPetAdvanced soulStoneSeatLvupCost >; NewPet: exchangeCost > itemId; NewPet: itemId costItem >;
NewPet: resetItem >; NewPetChou: > itemId; NewPetStar: needItem needCost >; NewServerRecharge: > itemId;
NewStoneChou: > itemId; NineTower: > reward; OpenServerGift: > reward; OpenServerOnlyBuy: price1-4 > item1-4;
OpenSeverAppraisal: appraisalItem > reward1-3 cumulativeReward1-5; QuestionNaire: > award; RandomEvant: > taskAward1-2;
Recharge: > getMoneyNum firstReward reward; RedPacket: RequireItem > AwardItem; RmbShop: resourceType > itemId;
ScoreShop: resourceType > itemId; SevenDayPeriod: > reward; SevenDayReward: > condition;
SevenDayTarget pageType=2: > para3; SevenDayThemeGift: > itemId; SevenDayThemeTask: > itemId;
SevenDayTop: > lingxiaoReward; Shengong: cost >; Soul: typeValue unLockSkill1-4 >; SoulLevel: 109002 109003 109004 >;
SoulStoneSuit: sealItemId >; SoulStone: 104101 >; SoulStone: superComposeExtraCost >; Sprint: > award;
SprintServer: > award1-3 rankAward1-3; Stoneroom: fragment >; Stoneroom: activeCost > fragment @Award progress;
SystemNotice: > award; SystemParam id=290,353,541,562,572: > param;
SystemParam id=12,34,92,176,185,248,424,426,478,563,564,569,570,571,598: param >; Taixuanjing: Material >;
TodayPayRank: > reward; TodayPayShop: price2 > itemId; TorvinReward: > reward; TrailGrade: > seasonReward;
TrailParamete: > paramete; TwelveMeridians: costItem passiveSkillCost >; WeekendGift: > getNum;
Vip: > dailyPackageDrop levFreePackage present careerCondition; WordCollect: > itemId1-5;
WordCollect: itemId1-5 > reward; WuXueSkill: > resolve; WuXueStudy: cost >; WuXueSuit: cost >; WuXueUnderstand: cost >;
WushuMeditationLevel: costItem1-6 >; WushuMeditation: itemId > decomposition;
WushuMeditationCompose: material1-2 costItem > makeItem;
"""

# What an offer shows, and the columns one of which has to give it.
PICTURES = """
ClockIn: monthCondition in dayCondition careerCondition; FreeBuy: resourceIdNum in reward;
GuildBoss: rewardDes in award; GuildBox: boxIcon in award; NewTask: iconAwardID in taskAwardId;
RedPacket: AwardIcon in AwardItem; SevenDayPeriod: item in reward; SevenDayReward: resourceIdNum in condition;
Vip: resourceIdType in present careerCondition
"""
POWER = """
FirstChargeReward: powerShow in reward; FreeBuy: combat in reward; OpenServerGift: fightingCapacity in reward;
SevenDayReward: combat in condition
"""

# What an item's `getWay` says beside the shops, and who gives there: TABLE [WHICH ROWS].
SOURCES = """
9: Armory, BattleTask, CampBattle, Challenge, ChallengeReward, CommonTask, Dungeon, ExpChallenge, GuildBoss, GuildBox,
  LivePointBox, Longmen, NineTower, TrailParamete, code, daily
20: EquipBasic, EquipBuild
21: NewMonster, WordCollect
77: MartialArtBoss type=5
78: MartialArtBoss type=7
201: ClockIn
202: Compose
203: HeroChou, KnightIsland
204: NewPetChou showType!=0
205: NewStoneChou
206: DragonCave, WushuMeditation, WushuMeditationCompose
207: Stoneroom
208: EverydayFirstRecharge, Everydayrecharge, FirstChargeReward, Jinbaoshenfu, NewServerRecharge, Recharge, Vip
209: MartialArtBoss type!=5 type!=7
210: DaZuoTai, Meridians
211: LifeSkills
214: Experience, ExperienceReward, trail
215: code
216: quest
217: Food
218: NewItem
219: SevenDayPeriod
220: EquipBasic
"""
# They give this and that: an item needn't name them beside a source of its own.
IN_PASSING = "9 21 77 78 201 208 214 216 218 219".split()

QUESTS = """Experience.task SevenDayTarget.para3 SevenDayThemeTask.taskId BlackIronTask.taskId Stoneroom.task
Stoneroom.challengeTask Vip.vipTask Vip.vipDayTask TwelveMeridiansActivation.meridiansTask"""  # that are handed out
EVENTS = "Exciting MergedServer Operators Rotations".split()  # what runs for veterans alone
COMES_BACK = {"100032", "100059", "100077", "100078", "100079", "100080"}  # the code gives them for what DEALS tells of
THROUGH = """CampBattle CrossServerBattle DaZuoTai ExpChallenge OpenSeverAppraisal Stoneroom SystemParam TrailParamete
WordCollect"""  # tables whose prizes the server reads through the client's functions
PICKED = "Compose MartialArtBoss"  # where everybody gets what is of the own school
KNOWN = {
    "102001 DragonCave": "comes with the insights",
    "102402 RedPacket": "guild welfare is for veterans",
    "105334 use": "Fly in Quests.cpp takes it, by a name of the client",
    "107131 use": "its hunt is for veterans",
    "108202 Appearance": "108201 does the same",
    "108203 Appearance": "108201 does the same",
    "109003 SoulLevel": "109002 does the same",
    "109004 SoulLevel": "109002 does the same",
    "5570010 quest": "the camps have no windows",
}

os.chdir(Path(__file__).resolve().parent.parent)
T = defaultdict(list)
for table_file in sorted(Path("content/tables").rglob("*.json")):
    T[table_file.stem] += json.loads(table_file.read_text())
TEXTS = {}
for text_file in Path("content/texts").glob("*.json"):
    TEXTS |= json.loads(text_file.read_text())
ITEMS = {str(row["id"]): row for row in T["NewItem"]}
CODE = {file.name: file.read_text() for file in Path("standin/server").rglob("*.[ch]*")}
KINDS = dict(re.findall(r"(\w+) = (\d+)", Path("config/define/TaskType.h").read_text()))
DAILY = re.findall(r"(?:Ask|AskAndHear)<TaskType::(\w+)", CODE["Quests.cpp"])
DAILY += ["Fortune", "GuildTask10", "GuildTask11", "GuildTask12"]
faults = []


def enum(file, kind):
    return dict(re.findall(r"(\w+) = (\d+)", re.search(kind + r"\b[^;]*?\{.*?\}", Path(file).read_text(), re.S)[0]))


def name(thing, text="nameId"):
    row = ITEMS.get(thing) if isinstance(thing, str) else thing
    return f"{row['id']} {TEXTS.get(str(row[text]))}"


def fault(thing, what, places=()):
    faults.append(f"{name(thing)} {what}: {', '.join(places[:5])}{' …' * (len(places) > 5)}".rstrip(": "))


def items_in(cell):
    return {number for number in re.findall(r"\d+", json.dumps(cell)) if number in ITEMS}


def cells(row, columns):
    """The items that the columns of a row name."""
    names = [column for each in columns.split() for column in columns_of(each)]
    return set().union(*(items_in(column if column.isdigit() else row.get(column)) for column in names))


def entries(table):
    return re.findall(r"(\w+): (\w+) in ([\w ]+)", table)


def arguments(code, call):
    """What stands in the brackets of each such call."""
    for found in re.finditer(call + r"\(", code):
        depth, end = 1, found.end()
        while depth:
            depth += {"(": 1, ")": -1}.get(code[end], 0)
            end += 1
        yield code[found.end() : end - 1]


def code_items():
    """What the server's code itself gives to everybody, and what it takes, by numbers and names."""
    points = enum("features/items/ResourcePointType.h", "ResourcePointType")
    headers = "".join(code for file, code in CODE.items() if file.endswith(".h"))
    gives, takes = set(), set()
    for code in (code for file, code in CODE.items() if Path(file).stem not in EVENTS):
        for veteran in list(arguments(code, "OnPromotion")):
            body = re.search(rf"\nvoid {veteran}\(.*?\n}}\n", code, re.S) if veteran.isidentifier() else None
            code = code.replace(body[0] if body else veteran, "")
        meaning = dict(re.findall(r"\b(k[A-Z]\w+)(?:\[\])? = ([^,;]+)", headers + code)) | points

        def named(parts):
            text = re.sub(r"\bk[A-Z]\w+", lambda word: meaning.get(word[0], ""), " ".join(parts))
            return items_in(re.sub(r"::([A-Z]\w+)", lambda word: " " + meaning.get(word[1], ""), text))

        gives |= named([*arguments(code, r"\b(?:Give|Post)"), *re.findall(r"\nvoid Outfit\(.*?\n}\n", code, re.S)])
        takes |= named(arguments(code, r"\b(?:Pay|Held|OnUse)"))
    return gives - COMES_BACK, takes


def handed_out():
    """The quests that somebody hands out, the main line last."""
    types = {int(KINDS[kind]) for kind in DAILY}
    listed = (row.get(column) for table, column in (one.split(".") for one in QUESTS.split()) for row in T[table])
    numbers = {int(number) for cell in listed for number in re.findall(r"\d+", str(cell))}
    rows = {row["id"]: row for row in T["NewTask"]}
    handed = {quest for quest, row in rows.items() if row["taskType"] in types or quest in numbers}
    quest = int(re.search(r"kGreeting = (\d+)", CODE["Errand.h"])[1])
    while quest not in handed:
        handed.add(quest)
        quest = int(rows[quest].get("activeTasks") or quest)
    return [rows[quest] for quest in sorted(handed)]


def deals(quests):
    """Each with its table, its row, what it takes and what it gives."""
    for where, takes, gives in re.findall(r"(\w[^:;]*):([^>]*)>([^;]*)", DEALS):
        table, *conditions = where.split()
        for row in T[table]:
            if matches(row, conditions):
                yield table, row, cells(row, takes), cells(row, gives)
    kinds = {**{int(KINDS[kind]): "daily" for kind in DAILY}, int(KINDS["EXPERIENCE"]): "trail"}
    for row in quests:
        yield kinds.get(row["taskType"], "quest"), row, cells(row, "para1" if row["taskCondition"] == 703 else ""), cells(row, "taskAwardId")
    deployed = "".join(file.read_text() for file in Path("content/bundles/config_bundle_scenedeploy").glob("*.xml"))
    placed = {int(monster) for monster in re.findall(r'monsterid="(\d+)"', deployed)}
    for row in T["NewMonster"]:
        if row["id"] in placed or row.get("npcType") == 5:  # the code puts down chests
            yield "NewMonster", row, set(), cells(row, "monsterDrop monsterExtraDrop")


def known(item, place):
    return f"{item} {place}" in KNOWN


def market(rows):
    """Goes round until nothing new can be had: then what can be, who asks for each item, who gives it, what is of use."""
    had, used = code_items()
    givers, size = defaultdict(list, {item: [("code", {})] for item in had}), -1
    lacks = lambda table, takes: [item for item in takes - had if not known(item, table)]
    while size != len(had):
        size = len(had)
        for table, _, takes, gives in rows:
            had |= gives if not lacks(table, takes) else set()
    asked = defaultdict(list)
    for table, row, takes, gives in rows:
        for item in lacks(table, takes if table != "NewItem" else set()):
            asked[item].append(place(table, row))
        if not lacks(table, takes):
            used |= takes if table != "NewItem" or gives - takes else set()
            for item in gives:
                givers[item].append((table, row))
    return had, asked, givers, used


def place(table, row):
    return f"{table} {row.get('id', '')}".strip()


def check_sources(givers):
    """An item names those who give it, and nobody else."""
    sources = {way: [(table, conditions)] for way, (table, conditions) in SHOPS.items()}
    for line in lines(SOURCES.replace("\n  ", " ")):
        way, places = line.split(": ")
        sources[way] = [(table, conditions) for table, *conditions in map(str.split, places.split(","))]
    windows = dict.fromkeys(sources) | {str(row["id"]): row.get("jumpInterface", row["id"]) for row in T["GetwayOpen"]}
    for item, row in ITEMS.items():
        ways, unnamed = {*str(row.get("getWay") or "").split("|")} - {""}, []
        named = {windows[way] for way in ways}
        for table, giver in givers[item]:
            there = {way for way, places in sources.items() if any(table == t and matches(giver, c) for t, c in places)}
            ways -= there
            if there and not named & {windows[way] for way in there} and not known(item, table):
                unnamed += [place(table, giver)] if not named or not there & {*IN_PASSING} else []
        if unnamed and row["type"] != 3:  # currencies come from everywhere
            fault(item, "names no source for what it comes from", unnamed)
        for way in ways:
            fault(item, f"doesn't come from the source {way}", [place(*giver) for giver in givers[item]])


def looks(cell):
    """The items that bring what a picture shows: a look, mount or pet. A look that no item brings is none of them."""
    number = re.findall(r"\d+", str(cell))[-1:]
    dresses = [row for row in T["Dress"] if [str(row["id"])] == number]
    pets = [str(row["itemId"]) for row in T["NewPet"] if [str(row["model"])] == number]
    return items_in([row.get("unlockCondition3") for row in dresses] + pets) or {str(row["id"]) for row in dresses}


def power_of(item):
    """What it adds when it is worn, inlaid or opened. Each point of these attributes counts one."""
    row = ITEMS[item]
    looks_and_pets = [one.get("attribute") for one in T["Dress"] if item in items_in(one.get("unlockCondition3"))]
    looks_and_pets += [one["basicAttribute"] for one in T["NewPet"] if str(one["itemId"]) == item]
    cells = [row.get("gemAtb1"), row.get("gemAtb2"), row.get("atbExp"), *looks_and_pets]
    return sum(int(value) for cell in cells for value in re.findall(r"\|(\d+)", str(cell)))


def check_promises():
    for table, picture, prizes in entries(PICTURES):
        for row in T[table]:
            if missing := (items_in(row.get(picture)) or looks(row.get(picture))) - cells(row, prizes):
                faults.append(f"{table} {row['id']}: {picture} shows {', '.join(sorted(missing))}, which it doesn't give")
    main_line = set().union(*(cells(row, "taskAwardId") for row in T["NewTask"] if row["taskType"] == 1))
    everybodys = main_line & {str(row["itemId"]) for row in T["NewPet"]}
    for table, column, prize in entries(POWER):
        for row in T[table]:
            stacks = re.findall(r"(\d{6})\D+(\d+)", json.dumps(row[prize]))
            if row.get(column) and (known := everybodys & {item for item, _ in stacks}):
                faults.append(f"{table} {row['id']}: {column} is that of a pet that every hero has: {', '.join(known)}")
            power = sum(power_of(item) * (int(count) if ITEMS[item].get("gemType") else 1) for item, count in stacks)
            if row.get(column) and row[column] != power:
                faults.append(f"{table} {row['id']}: {column} promises {row[column]}, and its prizes bring {power}")


def check_readers():
    """Whoever hands out a table's prizes reads its columns."""
    words = {file: set(re.findall(r"(?:->|\.|::)(\w+)", code)) for file, code in CODE.items()}
    for table, columns in re.findall(r"(\w+)[^:;]*:[^;>]*>([^;]*)", DEALS):
        read = set().union(*(words[file] for file, code in CODE.items() if f"{table}Po".lower() in code.lower()))
        missing = {column for each in columns.split() for column in columns_of(each) if not column.isdigit()} - read
        if missing and table not in THROUGH:
            faults.append(f"{table}: nobody hands out {', '.join(sorted(missing))}")


def main():
    quests = handed_out()
    rows = list(deals(quests))
    had, asked, givers, used = market(rows)
    kinds = enum("config/define/CommonEnum.h", "PropSubType")
    # The server takes what is used, but some of it leads the player to a window.
    rules = Path("features/items/ItemProxyUse.cpp").read_text()
    led = re.findall(r"\w+", " ".join(re.findall(r"\{\{([\w, ]+)\},\s+(?:Open|Explain|Rule::Notify)", rules)))
    drunk = {int(kinds[kind]) for kind in re.findall(r"case Kind::(\w+):", CODE["Items.cpp"]) if kind not in led}
    used |= items_in(Path("features/gifts/window/SendGiftsMediator.cpp").read_text())
    for item, places in sorted(asked.items()):
        fault(item, "is asked for, and nobody gives it", places)
    for item in sorted(had - used):
        row = ITEMS[item]  # it may be worn, learnt, inlaid or used up
        if known(item, "use") or row["type"] in (2, 4, 6) or row.get("gemType") or row.get("useType") == 33:
            continue
        if row.get("subType") not in drunk:
            fault(item, "is given, and of no use", [place(*giver) for giver in givers[item]])
    for table, row, _, gives in rows:
        for item in gives - items_in(row.get("careerCondition")) if table not in PICKED else ():
            if ITEMS[item].get("career", 0) not in (0, row.get("career"), row.get("Career")):
                fault(item, "is for one school, and given to all", [place(table, row)])
    check_sources(givers)
    check_promises()
    check_readers()
    deeds = enum("config/define/TaskType.h", "TaskFinishCondi")
    counted = {int(deeds[deed]) for deed in re.findall(r"\b(?:Deed|TaskFinishCondi)::(\w+)", "".join(CODE.values()))}
    for quest in quests:
        if quest["taskCondition"] not in counted and not known(quest["id"], "quest"):
            fault(quest, "is handed out, and nobody counts its deed")
    graded = {int(row["dressId"]) for row in T["MountsStairs"]}  # mounts that the grades bring
    for row in T["Dress"]:
        condition = str(row.get("unlockCondition3") or "")
        grown = row["id"] in graded if row["type"] == 2 else re.match(r"$|8\|", condition)  # 8: a level of the wings
        if not grown and not items_in(condition) & had and not row.get("isOpen"):
            fault(row, "is a look that nobody gets")
    sys.exit("\n".join(faults) or 0)


main()
