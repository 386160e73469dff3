"""What the rows of content/ name: each name has to lead somewhere, and to the right kind of thing.

A line of RULES is: TABLE [WHICH ROWS]: COLUMN=WHAT …
  item        each entry of the cell begins with an item's id: "7", "7|2,8|1", [[7, 2], [8, 1]]
  item|       all that stands between bars is one: "7|8|9"
  _|item      the second piece is one: "1|7"
  item*       every number of four and more digits is one
  cost1-3     cost1, cost2 and cost3
  @Award      the columns of the six schools, lxAward to yfAward
Rows: type=1,2   type!=1   cost^1| (the cell begins so). 0, -1 and an empty cell name nothing.
"""
import json
import re
import xml.etree.ElementTree as Xml
from collections import defaultdict
from pathlib import Path

RULES = """
Affinage: cost=item
AngerSystem: cost=item attribute=attribute skillEffect1-4=skill
Appearance: attribute=attribute passiveSkill=passive| useItemShow=item|
AppearanceDebris: attribute=attribute cost=item
Armory: dungeonId=dungeon dropList=item| teamTargetId=team
Artifact: item=item value=attribute passiveSkill=passive
AwardRetrieve: itemRetrieveAward=item itemId=item systemId=activity
BackAtb: atbId=attribute
BattleTask: award=item
BlackIronPeriod: rechargeId=product
BlackIronReward: reward1-2=item
BlackIronTask: taskId=quest
BossFirstKill: serverReward=item personalReward=item bossId=monster
BossReward: taskReward=item recommend=monster|
BossReward taskType=2: useValue=monster
CampBattle: itemId=item
CampBattle type=3: value=monster
CampBattle type=17: value=dungeon
Career: defaultModel=model defaultWeapon=model createModel=model mainAtb=attribute careerAtb=attribute|
  createTeXiao1-2=effect adviseSoulStoenSuit=suit|
CarnivalReward: reward=item
CarnivalTask: taskId=quest
Challenge: rankReward=item
ChallengeBoss: dungeonId=dungeon showNpcId=monster
ChallengeReward: seasonReward=item
CharacterEffect: needCharacter=trait
Chuanjiabao: attr1=attribute equipId=gear attr2=wash
ClockIn: condition=item dayCondition=item careerCondition=_|item
CommerceShop: itemId=item resourceType=point
CommonTask: award=item
Compose: costItem=item costMoney=item makeItem=item
CrossServerBattle type=35: itemId=monster|
CrossServerBattle type!=35: itemId=item
CumulativeCost: reward=item
CumulativeRecharge: reward=item
DaZuoTai: nomalReward=item
Deco: attribute0-5=attribute name=text itemId=item
DecoLv: attribute=attribute
DragonCave: reward1=item dungeonId=dungeon monsterId=monster nameId=text
Dress: attribute=attribute career=career originId=text
Dress type!=3: resourceId=model
Dress type=3: resourceId=effect
Dress unlockCondition3^1|: unlockCondition3=_|item
Dungeon: gameSystemId=activity sceneId=scene teamTarget=team skillID=skill breakQuestId=quest
EquipBasic: costItem1-2=item ascent1-3=item upCost1-2=item id=gear equipId1-2=gear entry=affix
EquipBuild: costItem=item awardItem=gear| career=career
EquipEntry: attribute=attribute name=text
EquipMake: powerMakeCost=item costItems=item awardItems=item career=career
EquipPower: costItem1-8=item awakeAtb1-8=attribute attributeReward1-8=attribute
EquipSuit: suitAtb1-2=attribute itemId1-8=gear
EquipmentEnhancementSuit: percentAtb=attribute
EquipmentRedemption: newItemId=item
EverydayFirstRecharge: reward=item
Everydayrecharge: getNum=item
ExpChallenge: otherAward1-5=item dungeonId=dungeon
Experience: reward=item @ChallengeAttr=attribute task=quest|
ExperienceReward: award=item des=text
FirstChargeReward: reward=item Career=career
FirstChargeReward resourceId^1|: resourceId=_|model
FlyingEffect: id=dress first=effect second=effect third=effect fourth=effect trail1-2=effect fifth=effect
Food: attribute=attribute itemId=item
FreeBuy: price=item freePrice=item reward=item name=text career=career
FreeBuy resourceIdType=0: resourceIdNum=item
FreeBuy resourceIdType=1,2,3,4: resourceIdNum=dress
FreeBuy resourceIdType=5: resourceIdNum=pet
GameSystem: showAwardItem=item| npcId=host teamTarget=team
GemCompose: gemItem=item costItem=item makeItem=gem
GemsSlot: firstGem=cave secondGem=cave thirdGem=cave fourthGem=cave fifthGem=cave
GetwayOpen: name=text openId=feature jumpInterface=window
GrowTask: subtitlesId=subtitle strongerId=stronger taskAward=item subtitleAward=item
GuildBoss: inspireCost=item sceneId=scene rewardDes=item| inspireBuffId=buff monsterId=monster
GuildBox: name=text desc=text boxIcon=item
GuildBuilding: description=text|
GuildDarts: id=scene dartsList=monster* campNpc=monster*
GuildDividend: gameSystemId=activity
GuildTask id!=1,5,6,7,8,9: taskType=item
Guildplant: itemId=item monsterId1-2=monster
Hearsay: cwNpcId=standing dialogueContent=event
HefuActiveTask: award=item taskName=text taskDec=text
HefuInvestment: reward=item
HefuPowerTankReward: oldNowPrice=item itemId=item
HefuPowerUp: reward=item taskName=text taskDec=text
Hero: Piece=item itemId=item model=model heroSkillList=heroSkill
HeroBreak: Cost2=item
HeroSkill: skillId=attack itemId=item passiveSkillId=passive|
HeroTrain: Common=item
Horsemanship: cost=item attribute=attribute
IllustratedHandbook: career=career
IllustratedHandbook type=1: targetId=pet
IllustratedHandbook type!=1: targetId=dress
IllustratedHandbookLevel: useValue=attribute
InternalForce: effectParam=attribute name=text
Jinbaoshenfu: reward=item zcID=lucky
KnightIsland: sceneId=scene unlockTaskId=quest*
LeagueBattle id!=42: itemId=item
LeagueBattle id=42: itemId=monster*
LifeSkills: itemId=item
LimitGift: itemID=item currencyType=point
LimitShop: resourceType=point award=item
LivePointBox: itemAward=item nameId=text
LoadingWord: tips=text
Longmen: sceneId=scene dungeonID=dungeon
LuckDraw: item=item
LuckyChance: itemId=item rechargeKeyID=product
MartialArtBoss: bossId=monster dungeonId=dungeon martialArtAwardShow=item| itemAwardShow=item| specItemAwardShow=item|
  itemAwardShow1=item|
MartialArtBoss needCost^1: needCost=item
Meridians: cost=item
MeridiansLevel: cost=item breakStep2=item breakStep4=item attribute1-8=attribute breakStep3=dungeon
MingPanLevel: cost1-8=item suitAttribute1=attribute suitAttribute3=attribute suitAttribute4=attribute
  suitAttribute5=attribute
MoneyShow: moneyType=point|
MoneyTree: cost=item condition=item
MoonCard: DayCash=item KeyID=product nameId=text
MoonShop: itemId=item resourceType=point
MountMaster: cost=item attribute=attribute nameId=text
MountsStairs: cost=item attribute=attribute useItem=item| dressId=dress
MountsStar: needItem=item needCost=item attribute=attribute mountsId=dress
MutualFund: ItemID=item
NewGuide: nextId=guide text=text
NewGuide triggerType^1|: triggerType=_|feature
NewGuide triggerType^5|: triggerType=_|quest
NewGuide triggerType^6|: triggerType=_|activity
NewItem: resolveAward=item itemDrop=item gemAtb1-2=attribute atbExp=attribute getWay=source| dropModel=model
  career=career recommendedCollocation=item|
NewItem useType=15: useValue=title
NewItem useType=33: useValue=stone
NewItem subType=116: useValue=pet
NewItem subType=33: useValue=schoolSkill
NewItem type=6 subType=101: useValue=skill
NewItem type=6 subType=102: useValue=passive
NewItem type=6: useValue3=study
NewItem type=2: id=forged
NewLimitShop: award=item
NewLines npcIcon!=none,hero: npcIcon=monster
NewLines: voice=sound
NewLvConfig: newPetAdvanced=item
NewMonster: batAttrExp=attribute model=model idleText=event eventId=event skillList=attack* fuBenID=dungeon
  gameSystemId=activity sceneId=scene aura=effect debutType=_|effect StoryClan=career StorySkillList=skill
NewMonster collectEvent^2,: collectEvent=model*
NewMonster: voice=sound|
NewPet: exchangeCost=item resetItem=item itemId=item basicAttribute=attribute lvUpAttribute=attribute
  advancedAttribute=attribute nameId=text descripeId=text model=model costItem=item|
NewPetChou: itemId=item
NewPetStar: needItem=item needCost=item attribute=attribute newPetId=pet leaderSkill=passive defaultSkill=passive
  leaderSkillDes=text defaultSkillDes=text
NewServerRecharge: itemId=item
NewSkill: career=career baseSkillId=skill nextSkill=skill selfBuffId=buff targetBuffId=buff hintsID=warning
NewStoneBasic: attribute=attribute itemId=item name=text layer=cave
NewStoneChou: itemId=item layer=cave
NewStoneShop: stoneId=stone layer=cave
NewStrong: interfaceId=window openLevelD=feature nameId=text descripId=text tyoeNameId=text
NewTask: taskAwardId=item taskDescId=text iconAwardID=item| iconAwardID2=item| popLineEvt=event activeTasks=quest|
  startNpcId=standing endNpcId=standing followNpcId=monster HuoDongID=activity showNpcList=monster|
  npcHideList=monster| changeResource=model buffId=buff workEff=effect workResId=effect CampScene=scene
NewTask taskCondition=701,716,741,795: para1=event
NewTask taskCondition=702,745: para1=monster
NewTask taskCondition=748: para1=standing
NewTask taskCondition=703,793,794: para1=item
NewTask taskCondition=708,731,739,858: para1=dungeon
NewTask taskCondition=717,728,760: para1=scene
NewTask taskCondition=733,822,831,883: para1=activity
NewTask taskCondition=795: para2=text|
NewTask taskCondition=761: para3=question|
NewTask taskCondition=745: para3=monster|
Newbie: sceneid=scene show_sceneid=scene newlines_eventId=event effResId=effect| dubbing=sound
NineTower: reward=item dungeon=dungeon nameId=text
OpenServerGift: reward=item
OpenServerOnlyBuy: item1-4=item oldPrice1-4=item price1-4=item
OpenSeverAppraisal: appraisalItem=item appraisalPrice=item reward1-3=item cumulativeReward1-5=item
OpenSystem: battleFailUi=window
Pet: nameId=text model=model
RandomEvant: taskAward1-2=item MonsterID=monster
Rank: subType=text| description=text|
Recharge: getMoneyNum=item firstReward=item reward=item careerReward=_|item
RechargeGift: rewardPic=item keyId=product career=career
RedPacket: AwardItem=item RequireItem=item AwardIcon=item id=item
Resource: animation=acts
RmbShop: itemId=item resourceType=point jobType=career
Robot: careerId=career model=model weaponAvatar=model skillList=attack*
RoleStepAtb: atbExp=attribute
RotateBaoShiRank: rankAward=item
RotateChongWuRank: rankAward=item
RotateHunShiRank: rankAward=item
RotateTodayPayRank: oldPrice=item price=point reward=item
RotateWuHunRank: rankAward=item
RotateWuXueRank: rankAward=item
RotateZhuangBeiRank: rankAward=item
RotateZuoQiRank: rankAward=item
Scene: reliveWay=relive| gamesystemID=activity| music=sound
School: coreSkill=skill| career=career passiveSkill=passive|
SchoolSkill: type=school descriptionParam=attribute activeSkillId=skill| passiveSkillId=passive| needGoods=cost|
ScoreShop: itemId=item resourceType=point careerId=career
SelectNode: taskId=quest
SevenDayPeriod: reward=item item=item postScript=text
SevenDayReward: name=text word=text condition=item
SevenDayReward resourceIdType=1,2,3,4,5: resourceIdNum=model
SevenDayTarget: dayName=text pageName=text
SevenDayTarget pageType=2: para1=product para3=item
SevenDayTarget pageType=1: para3=quest|
SevenDayThemeGift: itemId=item giftName=text
SevenDayThemeGift type=3: price=product
SevenDayThemeTask: itemId=item taskId=quest|
SevenDayTop: lingxiaoReward=item tianxiuReward=item dingchanReward=item wulingReward=item tangmenReward=item
  qingchengReward=item
Shengong: cost=item attribute=attribute passiveSkillId=passive|
SkillEnhancementSuit: percentAtb=attribute
SkillSeat: upEffect=attribute career=career defaultSkill=skill
Soul: typeValue=item unLockSkill1-4=item name=text unLockSoul=soul modelID=model soulSkill=passive
SoulLevel: basicAttribute1-7=attribute
SoulStoneSuit: suitPassiveSkillId=passive*
Sprint: award=item
SprintServer: rankAward1-3=item award1-3=item name=text url=window
StartSLabel: reward=item* des=text|
StateLevel: attribute=attribute
StoneRoomTask: reward=item @ChallengeAttr=attribute roomID=room word=text task=quest|
Stoneroom: @ChallengeAttr=attribute @Attr=attribute @Award=item activeCost=item unlockTask=quest challengeTask=quest
  task=quest|
Stove: needItems=item awardItems=item roundAward=item
Stronger leadType=1: leadParam=window
Stronger leadType=2: leadParam=activity
Stronger leadType=3: leadParam=monster
SystemNotice: award=item
SystemParam id=44,94,242: param=dungeon|
SystemParam id=93,103,168,294,302,319,366: param=scene|
SystemParam id=402: param=exit|
SystemParam id=123: param=master|
SystemParam id=131,132: param=standing|
SystemParam id=205: param=_|_|_|_|_|_|_|scene|scene
SystemParam id=209: param=_|_|_|scene
SystemParam id=468,662,663,664: param=scene
Taixuanjing: knightId=hero*
Team: npcId=host
Titel: attribute=attribute
TodayPayRank: reward=item
TodayPayShop: itemId=item price1=point price2=item
TorvinReward: reward=item serverReward=item sceneId=scene bossId=monster
TrailGrade: seasonReward=item
Transmit: sceneId=scene targetSceneId=scene resId=resource
TreasurePoint: cost=item property=attribute
TwelveMeridians: passiveSkillCost=item attribute=attribute passiveSkill=passive costItem=item|
TwelveMeridiansActivation: meridiansTask=quest|
Vip: vipTask=quest| vipDayTask=quest|
WeekendGift: getNum=item name=text
WordCollect: reward=item itemId1-5=item
WorldBoss: scene=scene bossID=monster showAward=item
WuXueAchievement: attribute=attribute
WuXueCollect: taskId=quest
WuXueLevel: attribute=attribute
WuXueSkill: id=base career=career resolve=item
WuXueSkill subType=101: baseSkill=skill
WuXueSkill subType=102: baseSkill=passive
WuXueStudy: attribute=attribute cost=item resolveAward=item
WuXueSuit: attribute=attribute suitAttribute1-3=attribute
WuXueUnderstand: attribute=attribute cost=item reductionAward=item wuxueId=base skillEffect=skill passiveSkill=passive|
WushuMeditation: itemId=item decomposition=item passiveSkill=passive*
WushuMeditationCompose: makeItem=item costItem=item
WushuMeditationLevel: costItem1-6=item
WuzheState: @ChallengeAttr=attribute challengeTask=quest unlockSkill=skill
"""

# What a rule can ask for, and the column that has its ids. Some more stand in `known`. Of the attributes these are the
# ones that count in a fight: nothing may give another.
THINGS = """
activity GameSystem.id
affix EquipEntry.entry
attribute Attribute.id id=1,2,3,4,5,6,7,8,9,10,11,12,32,33
base NewItem.baseId
buff Buff.id
career Career.id
cave DragonCave.id
cost BreakCost.id
dress Dress.id
dungeon Dungeon.id
effect Resource.id type=3
event NewLines.eventId
exit Transmit.sceneId
feature OpenSystem.id
forged EquipBasic.id
gear NewItem.id type=2
gem NewItem.id gemType!=0
guide NewGuide.id
hero Hero.id
heroSkill HeroSkill.id
item NewItem.id
lucky LuckDraw.zcID
model Resource.id type!=3
monster NewMonster.id
passive PassiveSkill.id
pet NewPet.id
point NewItem.id type=3
product Recharge.KeyID
quest NewTask.id
question QuestionBank.id
relive Relive.id
resource Resource.id
room Stoneroom.id
scene Scene.id
school School.id
schoolSkill SchoolSkill.id
skill NewSkill.id
soul Soul.id
source GetwayOpen.id
stone NewStoneBasic.id
stronger NewStrong.id
stronger Stronger.id
study WuXueStudy.id
subtitle Subtitles.id
suit SoulStoneSuit.suitid
team Team.id
title Titel.id
trait Character.id
warning WarningHints.id
wash BackAtb.id
"""

# What depends on the school is there for all: tables with a column for it, and cells that list them.
FOR_ALL = """
EquipMake.career career equipType=1
FirstChargeReward.Career career
School.career career
NewSkill.career career hurtPercent=250
SkillSeat.career career
WuXueSkill.career career
Chuanjiabao.liuPai school
SchoolSkill.type school
"""
LISTING_ALL = ["ClockIn.careerCondition", "Vip.careerCondition"]

# Where two places tell one thing, they agree. A line is TABLE [WHICH ROWS]: and then
#   COLUMN in TABLE.COLUMN [WHICH ROWS]   what begins the entries of the cell is there; with a | behind it, all does
#   PATH = PATH …   a column, a number, or that of another row: stoneId>NewStoneBasic.layer of the row that stoneId
#                   names, itemId>NewStoneBasic@itemId.layer of those that bear the same itemId
# Left out are the book that all begin with, a quest that nobody is led to, what the text of a quest counts itself, and
# the lairs and fields where players fight each other.
PARTNERS = """
NewItem type=6: baseId in WuXueSkill.id
NewItem type=6 id!=281900: baseId in WuXueUnderstand.wuxueId
NewItem type=2: atbExp in Career.careerAtb|
NewPet: id in IllustratedHandbook.targetId type=1
Dress type=2 unlockCondition3!=0: id in IllustratedHandbook.targetId type=2
Subtitles: id in NewTask.noticeId id!=5500070
NewTask isShowTask=1 taskCondtionNum!=0,1 taskCondition!=711,728,831,835,836,852,880:
  taskCondition in SystemParam.param| id=153
DaZuoTai: OpenLv in WuXueLevel.id
WuXueStudy: openLv in WuXueLevel.id
WuXueUnderstand: openLv in WuXueStudy.id
EquipBasic lv=1: id>NewItem.lv = 81
EquipBuild: lv = awardItem>EquipBasic.lv
EquipSuit: itemId1>NewItem.career = itemId2>NewItem.career = itemId3>NewItem.career
MartialArtBoss: dungeonId>Dungeon.nameId = bossId>NewMonster.nameId
MartialArtBoss: dungeonId>Dungeon.needLv = bossId>NewMonster.lv
ChallengeBoss: dungeonId>Dungeon.needLv = needLv
Dungeon bossShowID!=0: nameId = bossShowID>NewMonster.nameId
Dungeon sceneId!=204012,204013,205021: sceneId>Scene.defaultAuto = 1
Dungeon type=31: sceneId>Scene.reliveWay = 4
NewStoneChou: layer = itemId>NewStoneBasic@itemId.layer
NewStoneShop: layer = stoneId>NewStoneBasic.layer
RmbShop itemId!=104001: price = itemId>RmbShop@itemId.price
Rank isCareer=1: total = 1
"""

# Which rows of the shops an item's source looks for.
SHOPS = {
    **{str(tab): ("ScoreShop", [f"tab={tab}"]) for tab in (1, 2, 3, 4, 13)},
    **dict.fromkeys("67", ("CommerceShop", [])),
    "8": ("RmbShop", ["resourceType=100004"]),
    "48": ("RmbShop", ["resourceType=100005"]),
    "101": ("RmbShop", []),
    "212": ("ScoreShop", ["tab=16"]),
    "213": ("ScoreShop", ["tab=0"]),
}

BUNDLES = {
    **dict.fromkeys([0, 1, 2, 6, 9, 10, 11, 12, 13, 14, 16, 17, 20, 21], "mode_bundle_"),
    3: "effect_bundle_",
    18: "dress_texture_bundle_",
    19: "player_animator_bundle_",
}

SCHOOLS = "lx tx dc wl cy yf".split()


def lines(table):
    return table.strip("\n").split("\n")


def matches(row, conditions):
    for condition in conditions:
        column, sign, value = re.fullmatch(r"(\w+)(!=|=|\^)(.+)", condition).groups()
        cell = str(row.get(column) or 0)
        if not cell.startswith(value) if sign == "^" else (cell in value.split(",")) != (sign == "="):
            return False
    return True


def columns_of(text):
    if text.startswith("@"):
        return [school + text[1:] for school in SCHOOLS]
    numbered = re.fullmatch(r"(\w+?)(\d+)-(\d+)", text)
    return [f"{numbered[1]}{i}" for i in range(int(numbered[2]), int(numbered[3]) + 1)] if numbered else [text]


def names(cell, form):
    """What a cell names, and what each has to be."""
    if form.endswith("*"):
        return [(name, form[:-1]) for name in re.findall(r"\d{4,}", str(cell))]
    entries = cell if isinstance(cell, list) else [entry.split("|") for entry in str(cell).split(",")]
    kinds = form.split("|")
    if form.endswith("|"):
        return [(name, kinds[0]) for entry in entries for name in entry]
    return [(name, kind) for entry in entries for name, kind in zip(entry, kinds) if kind != "_"]


def read_json(path):
    return json.loads(Path("content", path).read_text())


class References:
    """`faults` says what is wrong. By their names, columns: of each table; tables: their rows, each with its file."""

    def __init__(self, columns, tables, texts):
        self.columns = columns
        self.tables = {table: [row for _, row in rows] for table, rows in tables.items()}
        self.files = {id(row): file for rows in tables.values() for file, row in rows}
        self.faults = []
        deployed = Path("content/bundles/config_bundle_scenedeploy").glob("*.xml")
        self.placed = {int(f.stem): {int(one.get("monsterid")) for one in Xml.parse(f).getroot()} for f in deployed}
        self.known = self.find_things(texts)
        self.check_names()
        self.check_schools()
        self.check_partners()
        self.check_files()
        self.check_scenes()
        self.check_shops()
        self.check_gems()
        self.check_skills()
        self.check_fighters()
        self.check_levels()

    def fault(self, row, text):
        self.faults.append(f"{self.files[id(row)]}: id {row.get('id')}: {text}")

    def column(self, column, conditions=()):
        table, column = column.split(".")
        return {str(row.get(column)) for row in self.tables[table] if matches(row, conditions)}

    def find_things(self, texts):
        known = defaultdict(set)
        for line in lines(THINGS):
            thing, column, *conditions = line.split()
            known[thing] |= self.column(column, conditions)
        known["text"] = texts.keys()
        known["sound"] = {file.stem for file in Path("content/resources/Sound").glob("*.json")}
        known["item"] |= {"100014", "100015"}  # experience and score are shown by their kind alone
        known["feature"] |= set(re.findall(r" = (\d+)", Path("hud/unlock/OpenSystemType.h").read_text()))
        windows = dict(re.findall(r"(\w+) = (\d+)", Path("hud/unlock/Window_ID.h").read_text()))
        jumps = re.findall(r"\{W::(\w+),", Path("hud/unlock/WindowJumps.cpp").read_text())
        known["window"] = {windows[jump] for jump in jumps}
        self.shown = {}  # by a model's `animation` the attacks that its acts show
        for file in Path("content/resources/Action/Configs").glob("*.json"):
            acts = json.loads(file.read_text())
            bound = {str(one["bindAttackId"]) for act in acts["datas"] for one in act.get("bindAttacks", [])}
            self.shown[str(acts["roleId"])] = bound
        known["acts"] = self.shown.keys()
        self.attacks = read_json("resources/Action/AttackCfg.json")["attacks"]
        known["attack"] = {str(attack["skillId"]) for attack in self.attacks}
        # Somebody to walk to, whom the hall can lead to, and who gives the quests of a school. Who guards a dungeon is
        # met wherever one is.
        standing = [row for row in self.tables["NewMonster"] if row["id"] in self.placed.get(row.get("sceneId"), ())]
        known["standing"] = {str(row["id"]) for row in standing}
        guards = [row for row in self.tables["NewMonster"] if matches(row, ["npcType=1", "fuBenID!=0"])]
        known["host"] = {str(row["id"]) for row in standing + guards if matches(row, ["npcType=0,1"])}
        known["master"] = {str(row["id"]) for row in standing if matches(row, ["npcType=0", "function=13"])}
        return known

    def check_names(self):
        for line in lines(RULES.replace("\n  ", " ")):
            where, rules = line.split(": ")
            table, *conditions = where.split()
            rows = [row for row in self.tables[table] if matches(row, conditions)]
            for columns, form in (rule.split("=") for rule in rules.split()):
                for column in columns_of(columns):
                    if column not in self.columns[table]:
                        self.faults.append(f"{__file__}: no column {table}.{column}")
                    for row in rows:
                        for name, thing in names(row.get(column, ""), form):
                            name = str(name).strip()
                            if name not in ("", "0", "-1") and name not in self.known[thing]:
                                self.fault(row, f"{column} names {name}, which is no {thing}")

    def check_schools(self):
        for line in lines(FOR_ALL):
            column, thing, *conditions = line.split()
            for missing in sorted(self.known[thing] - self.column(column, conditions)):
                self.faults.append(f"{column}: no row for the {thing} {missing}")
        for column in LISTING_ALL:
            table, column = column.split(".")
            for row in self.tables[table]:
                if row.get(column) and {name for name, _ in names(row[column], "career")} != self.known["career"]:
                    self.fault(row, f"{column} has nothing for some schools")

    def reach(self, row, path):
        """What stands where the path leads."""
        column, _, onward = path.partition(">")
        if column.isdigit():
            return {column}
        if not onward:
            return {str(name) for name, _ in names(row.get(column.rstrip("|")) or 0, "x|" if "|" in column else "x")}
        place, onward = onward.split(".")
        table, _, key = place.partition("@")
        named = re.findall(r"\d+", str(row.get(column)))
        return set().union(*(self.reach(one, onward) for one in self.tables[table] if str(one[key or "id"]) in named))

    def check_partners(self):
        for line in lines(PARTNERS.replace("\n  ", " ")):
            where, rule = line.split(": ")
            table, *conditions = where.split()
            told, _, partner = rule.partition(" in ")
            if partner:
                place, *which = partner.split()
                partners, column = place.split(".")
                there = set().union(*(self.reach(row, column) for row in self.tables[partners] if matches(row, which)))
            for row in self.tables[table]:
                if not matches(row, conditions):
                    continue
                if not partner:
                    versions = set().union(*(self.reach(row, path) for path in rule.split(" = ")))
                    if len(versions) > 1:
                        self.fault(row, f"{rule}, but they tell {' and '.join(sorted(versions))}")
                elif missing := self.reach(row, told) - there - {"0"}:
                    self.fault(row, f"{told} has {', '.join(sorted(missing))}, which is missing in {place}")

    def check_files(self):
        bundles = {path.name for path in Path("content/bundles").iterdir()}
        alike = read_json("effects.json").values()
        bundles |= {f"effect_bundle_{name.lower()}" for names in alike for name in names}

        def need(row, column, bundle):
            if bundle not in bundles:
                self.fault(row, f"{column} names content/bundles/{bundle}, which isn't there")

        for row in self.tables["Resource"]:
            name = str(row.get("profab", "")).rsplit("/", 1)[-1].lower()
            if name and "|" not in name and row.get("type", 0) in BUNDLES:  # with bars it names other rows
                need(row, "profab", BUNDLES[row.get("type", 0)] + name)
            if row.get("type") == 8 and row["profab"].rsplit("/", 1)[-1] not in self.known["sound"]:
                self.fault(row, f"profab names {row['profab']}, which is no sound")
        for name in (name for names in alike if isinstance(names, dict) for name in names.values()):
            if name not in self.known["sound"]:
                self.faults.append(f"content/effects.json: {name} is no sound")
        for file in (file for folder in ("bundles", "resources") for file in Path("content", folder).rglob("*.json")):
            # An event of a motion, "folder\\name", and a source of an effect.
            for name in re.findall(r'(?:"int": 9,[^}]*"text"|"clip"): "(?:\w+[\\/]+)*(\w+)"', file.read_text()):
                if name not in self.known["sound"]:
                    self.faults.append(f"{file}: {name} is no sound")
        for row in self.tables["Buff"]:
            for column in ("beginEffect", "keepEffect", "endEffect"):
                if row.get(column):
                    need(row, column, "effect_bundle_" + row[column].rsplit("/", 1)[-1])
        for effect in set(re.findall(r"'(?:effect|template|endTemplate)': '\w+/(\w+)'", str(self.attacks))):
            if "effect_bundle_" + effect not in bundles:
                self.faults.append(f"AttackCfg.json: there is no content/bundles/effect_bundle_{effect}")
        for row in self.tables["Scene"]:
            need(row, "mapScence", f"scene_bundle_{row['mapScence']}")
        for row in self.tables["NewMonster"]:
            if row.get("customMat"):
                need(row, "customMat", f"boss_mat_bundle_{row['customMat'].lower()}")

    def check_scenes(self):
        fights = "4,8,10"  # between players
        for row in self.tables["Scene"]:
            if row.get("isPresetMonster") and row["id"] not in self.placed:
                self.fault(row, "isPresetMonster, but nobody is placed there")
            if matches(row, [f"type={fights}", "pkType=0"]):
                self.fault(row, "players fight here, but without a pkType nobody is an enemy")
        for scene, monsters in self.placed.items():
            strangers = [str(one) for one in monsters if str(one) not in self.known["monster"]]
            if str(scene) not in self.known["scene"] or strangers:
                self.faults.append(f"config_bundle_scenedeploy/{scene}.xml: no such scene, or monster {strangers}")
        for row in self.tables["NewMonster"]:
            elsewhere = [at for at, people in self.placed.items() if row["id"] in people and at != row.get("sceneId")]
            if elsewhere and matches(row, ["npcType=0", "function!=0"]):
                self.fault(row, f"whoever talks to him in {elsewhere} is led to his own scene")

    def check_shops(self):
        for row in self.tables["NewItem"]:
            for source in str(row.get("getWay", "")).split("|"):
                shop, conditions = SHOPS.get(source, (None, None))
                if shop and str(row["id"]) not in self.column(f"{shop}.itemId", conditions):
                    self.fault(row, f"getWay names the shop {source}, which doesn't sell it")

    def check_gems(self):
        """A gem counts in all places that take its colour."""
        kinds = re.search(r"GemType.*?\};", Path("config/define/CommonEnum.h").read_text(), re.S)[0]
        colours = dict(re.findall(r"(\w+) = (\d+)", kinds))
        taken = re.search(r"kColours\{(.*?)\}", Path("features/equipment/GemProxy.cpp").read_text())[1].split(", ")
        gems = [row for row in self.tables["NewItem"] if row.get("gemType")]
        for place, colour in enumerate(taken, 1):
            fitting = [row for row in gems if str(row["gemType"]) == colours[colour]]
            if not fitting:
                self.faults.append(f"NewItem: no gem is {colour}, as position {place} takes them")
            for row in fitting:
                if place not in (row.get("gemPositon1"), row.get("gemPositon2")):
                    self.fault(row, f"is offered for position {place}, where it gives nothing")

    def check_skills(self):
        """What a player learns has an attack, and an act of his school that shows it."""
        school = {row["id"]: row.get("career") for row in self.tables["WuXueSkill"]}
        learned = [(row, row.get("skillEffect"), school.get(row["wuxueId"])) for row in self.tables["WuXueUnderstand"]]
        for row in self.tables["AngerSystem"]:
            learned += [(row, row.get(f"skillEffect{i}"), career) for i, career in enumerate((1, 4, 5, 6), 1)]
        models = {row["id"]: row for row in self.tables["Resource"]}
        acts = {row["id"]: str(models[row["defaultModel"]]["animation"]) for row in self.tables["Career"]}
        for row, skill, career in learned:
            if skill and str(skill) not in (self.shown[acts[career]] if career in acts else self.known["attack"]):
                self.fault(row, f"gives the skill {skill}, which no act of the school shows")

    def check_fighters(self):
        """Who strikes is seen to do it: the body has motions, and acts for each of the attacks."""
        models = {row["id"]: row for row in self.tables["Resource"]}
        for row in self.tables["NewMonster"]:
            attacks, model = set(re.findall(r"\d+", str(row.get("skillList", "")))), models.get(row.get("model"))
            if not attacks or not model:
                continue
            body = "mode_bundle_" + model["profab"].rsplit("/", 1)[-1].lower()
            if not any('"controller"' in file.read_text() for file in Path("content/bundles", body).glob("*.json")):
                self.fault(row, f"fights, but its model {body} has no motions")
            for attack in sorted(attacks - self.shown.get(str(model.get("animation")), set())):
                self.fault(row, f"strikes with {attack}, which no act of its model shows")

    def check_levels(self):
        """Each feature opens at one level, and an entry with its first page: the tree of dots tells which are whose."""
        feature = dict(re.findall(r"(\w+) = (\d+)", Path("hud/unlock/OpenSystemType.h").read_text()))
        for header in Path("features").rglob("*.h"):
            feature.update((f"{header.stem}::kFeature", one) for one in re.findall(r"\bkFeature = (\d+)", header.read_text()))
        level = {str(row["id"]): row["openLv"] for row in self.tables["OpenSystem"]}
        openings = re.sub(r"//.*", "", Path("standin/server/FeatureLevels.h").read_text())
        for opens, names in re.findall(r"\{(\w+),\s*\{([\w:,\s]+)\}\}", openings):
            line = [feature.get(name.removeprefix("G::"), name) for name in re.split(r",\s*", names)]
            by_row = opens == "kByRow"
            own = level.get(line[0]) if by_row else float("inf") if opens == "kNever" else int(opens)
            for one in line[by_row:]:
                if one in level:
                    self.faults.append(f"FeatureLevels.h: the feature {one} already has a level")
                level[one] = own
        for name in sorted(name for name, number in feature.items() if number not in level):
            self.faults.append(f"FeatureLevels.h: no level opens {name}")

        row = re.compile(
            r"AddRedPoint\(\s*\{\.id = \w+::(\w+)(?:,\s*\.parent = \w+::(\w+))?,\s*\.feature = (?:\w+::(?=OPEN_))?([\w:]+)"
        )
        dots = [dot for file in Path("features").glob("*/Register*.cpp") for dot in row.findall(file.read_text())]
        assert dots, "the rows of AddRedPoint are written otherwise than expected here"
        opened = {dot: level.get(feature.get(opens), 0) for dot, _, opens in dots}
        for entry in sorted(opened):
            pages = [opened[dot] for dot, parent, _ in dots if parent == entry]
            if pages and opened[entry] != min(pages):
                self.faults.append(f"FeatureLevels.h: {entry} opens at {opened[entry]}, its first page at {min(pages)}")
