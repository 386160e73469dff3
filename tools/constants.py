#!/usr/bin/env python3
"""constants.py FOLDER: the fields in which the server told the client nothing, in all of the tests that noted it there.

Where a field is always 0 or empty, the stand-in mostly knows better: a look, a level, a time. What has its reason is
excused below, for all names that begin so. With --all it lists whatever never varied.
"""
import collections, pathlib, re, subprocess, sys

ROOT = pathlib.Path(__file__).resolve().parent.parent
WIRE = ("util/io/", "net/wire/")
EXCUSED = {
    "told once the day's share is taken": """
        S2CMonthCardRefresh.monthCardMsg.isGet""",
    "the client doesn't read it": """
        Appearance::ReadPlayer 30, S2CBossCD.killerId, S2CChallengeInfo.yesterdayScore, S2CEquipSlot.roleId,
        S2CFindRoleData.dressIdhorse, S2CFindRoleData.dressResIdMountSkin, S2CFindRoleData.horseId,
        S2CFindRoleData.twelveMeridiansMsg, S2CForceQuit.roleId, S2CGetOneSprint, S2CKillMonster.uid,
        S2CPointMsg.source, TeamMessage::OnResponseORGANIZE_help""",
    "nobody has joined a camp": """
        Appearance::ReadPlayer vo->grade, CartCommands:: camp, FriendFunctionMessage::ReadLook fv.camp,
        FriendFunctionMessage::ReadRelation fv->camp, RoleMessage::playerInfo, RoleOperationMessage::LoadAllFriendData
        fv->camp, TeamMessage::ReadRole role->Camp""",
    "no channel signs what is paid": """
        RechargeMessage::ORDERCREATE ext""",
    "nobody hides or only watches": """
        Appearance::ReadPlayer vo->isHide, Appearance::ReadPlayer witness""",
    "lists are added to, and end with their event": """
        S2CBossFirstKill.isEnd, S2CDungeonList.isClear, S2CEquipSlot.isClear, S2CIllustrationList.isClear,
        S2CSevenDaySignInfo.isClose, S2CSignSevenDay.isClose, S2CSprintList.types.isClose, S2CTodayPayMsg.isEnd,
        S2CWarriorSoulList.isClear, S2CWordCollectList.isClear""",
    "nothing is bound, runs out or has a face": """
        Appearance::ReadPlayer vo->faceDressId, S2CDressList.list, S2CFindRoleData.dressIdFace, S2CEquipUp.item,
        S2CFindRoleData.equipBaseMsg.item, S2CItemList.item, TitleMessage::ReadGrant .limitTime""",
    "the ground is flat": """
        WirePlace::Read""",
    "nobody sees it": """
        AnswerQuestMessage::OnExamState, AnswerQuestMessage::OnMoveToNpc, Appearance::Appearance vo->battleStatus,
        Appearance::ReadPlayer vo->horseSkinDressId, S2CChallengeRank.challengeRankMsg.dressIdFace,
        S2CMonsterRefreshLead.monsterCatalog.y, S2CSoulStoneDrop.drop.key, S2CSprintServerList.haveReward,
        TaskMessage::ResponseHearsayList, TeacherStudentMessage::onMENTORCONFIGResponse,
        TeacherStudentMessage::onRecommendResponse""",
    "the server reckons it, and no test gets that far": """
        ActivityArenaCommands::, ActivityHundredMessage::baiqiRaidMonsterInfo .leftTime, Appearance::Appearance 5,
        Appearance::ReadCommon left, Appearance::ReadPlayer left, Appearance::ReadPlayer vo->horseDressId,
        Appearance::ReadPlayer vo->weaponDressId, Appearance::ReadShot shot., BonfireCommands::, CartCommands::,
        ChengZhangMessage::CMD_REWADBOX_INFO, ChengZhangMessage::CMD_SUBSTASKS_INFO, CircleMessage::ReadPairs,
        CommerceViewProxy::OnGoodsList, DreamlandMessage::GetReward, DressViewMessage::unlockOne,
        EndlessMessage::PlayerEnter, EndlessMessage::TimeIsUp, FriendFunctionMessage::ReceiveFriendItemPlus,
        FundMessage::CMD_FOUND_INFO, GuildAnswerMessage::answerInfo, GuildWarCommands::,
        ItemMessage::CMD_ITEM_EFFECT_QINGYIJIU, ItemMessage::UserItemResponse,
        LuckyRoundTableMessage::CMD_LUCKYWHEEL_INFO, MedicamentMessage::CMD_DRUG_OPNE, MingGuangCommands::,
        NewAreaMessage::OnResponse7RankInfo, OperateMessage::ReadActivity, OperateMessage::dynoperatingActivityInfo,
        ParkourMessage::ParkourInfo, PeachRobberyCommands::, PrivateChatInfoVo::ReadFromByteArray,
        QTRecruitProxy::OnResponseHeroRecruitInfo, QTRecruitProxy::OnResponseLimitRecInfo,
        RedEnvelopeMessage::CMD_ROLE_REDPACKET_INFO, RedEnvelopeMessage::ReadPacket, ReviveMessage::ReceiveReviveInfo,
        RoleOperationMessage::LoadAllFriendData fv->decoPhotoId, RoleOperationMessage::LoadAllFriendData fv->decoPopId,
        S2CActivityOpen., S2CActivitySelectGift., S2CAddMail., S2CBlackironMsg., S2CBossFirstKill.bossFirstKillMsg.name,
        S2CBossFirstKillRefresh., S2CBossReward.bossRewardMsg.state, S2CCampBattleMsg.,
        S2CCampBattleScore.campBattleScore, S2CCampBattleTask.campBattleTask.progress, S2CCarnivalMsg.,
        S2CChallengeInfo.todayHonor, S2CChallengeTimesVIP.times, S2CChuEVipOpen.action, S2CChueTimes.,
        S2CDungeonList.dungeonId.value, S2CEquipSlot.equipSlot.item, S2CEquipUp.entryIdx, S2CEverydayFirstRecharge.,
        S2CEverydayMsg., S2CExpShilianCurInfo., S2CFindGuild.downTime, S2CFindGuild.isDeputyTime,
        S2CFindGuildBox.guildBoxMsg.itemRewardMsg, S2CFindGuildList.guildSimpleMsg.isApply,
        S2CFindGuildMember.guildMemberMsg.downlineTime, S2CFindGuildMember.guildMemberMsg.weekTask,
        S2CFindPet.petMsg.exp, S2CFindPet.petMsg.name, S2CFindRoleData.chatFrame, S2CFindRoleData.dressIdWeapon,
        S2CFindRoleData.equipBaseMsg.lv, S2CFindRoleData.meridianInfo.step, S2CFindRoleData.mingPanMsgGroup,
        S2CFindRoleData.wuxueSuitMsg.pos2Rank, S2CFindRoleData.wuxueSuitMsg.pos3Rank,
        S2CFindRoleData.wuxueSuitMsg.pos4Rank, S2CFindSevenDayTarget.sevenDayTarget.sevenAwardStatus.status,
        S2CGetBlackironRewardMsg., S2CGetGuildHelpList., S2CGetInernalForceInfo.internalForcemsg,
        S2CGetOpenServerAppraisal.isAutoUseTreasure,
        S2CGuildApplyJoin.applyType, S2CGuanZhu.checked, S2CGuildBattleInfo., S2CGuildBattleMsg.,
        S2CGuildBossInspire.inspireNum, S2CGuildBossSelect., S2CGuildMemberTask., S2CGuildRefresh.,
        S2CGuildTaskProcessPrize.prize, S2CHefuActivityOpen., S2CJoinCampBattle.campBattleTask.progress,
        S2CKuafuBattleMsg.isJoin, S2CKuafuLoginMsg.mobaiCount,
        S2CLimitGiftList.infoMsg.times, S2CLoginGuild.loginGuildMsg.applyCount, S2CLoginGuild.loginGuildMsg.donateCount,
        S2CLoginGuild.loginGuildMsg.guildSkillMsg, S2CMailMsg., S2CMartialDaZuoTai., S2CMartialDaZuoTaiFrist.payCount,
        S2CMartialDaZuoTaiRun., S2CMartialRefresh., S2CMartialResolveStatus.status, S2CMeridianInfo.step,
        S2CMeridianInfos.infos.step, S2CMingPan.mingPanMsgGroup, S2CMoneyTree.payNum, S2CMonthCardMsg.,
        S2CMountHorsemanship.rank, S2CMountHorsemanshipUp.rank, S2CNewZhengJingResp.,
        S2COpenServerAppraisal.appraisalTime, S2COpenServerGift.openServerGiftMsg.state, S2COpenServerOnlyBuy.,
        S2CPetInfo., S2CPetRecruit., S2CPlayerPetRefresh.name, S2CRefreshLuckyChance.plusTime,
        S2CRefreshPet.petMsg.name, S2CRobFreeBuy.info.backState, S2CRoleConfig.config, S2CRotateActivityOpen.,
        S2CRotateTodayPayNowMsg., S2CServerRecharge.serverRechargeMsg.everyday, S2CSevenDayAward.index,
        S2CSevenDayTheme., S2CStoneroom., S2CStoneroomActive., S2CStoneroomList.,
        S2CTodayPayMsg.todayPayMsg.todayPayBuy, S2CTorvinBossCDMsg., S2CTrailBattleMsg.,
        S2CTrailLoginMsg.rewardGrade, S2CTrailMsg.,
        S2CWeekendMsg.gift1status, S2CWuXueCollectFinishTask.infoMsg.wuxueId, S2CWuxueSuit., S2CWuxueSuitReset.posRank,
        S2CZhengJingResp., S2CZhengJingUseItemResp., ShenYinMiJingMessage::PlayerGetBox 2,
        SkillMessage::LifeSkillPreview, SkillMessage::SkillGenrePreview,
        SoulStoneProxy::SoulStoneCellList, SoulStoneProxy::SoulStoneRecast, StoreProxy::StoreDeal,
        StoreProxy::StoreShow, TaskMessage::ReadTask, TaskMessage::ResponseFortuneInfo, TeacherStudentMessage::SkipCard,
        TeamMessage::ReadMember member->IsLeave, TeamMessage::ResponseChangeLeader targetUid,
        TitleMessage::getRoleNewTitle, TorvinDaoPracticeProxy::GetJackpotInfo, TorvinDaoPracticeProxy::GetTorvinDaoInfo,
        UserMessage::CreateAndCheckUserAccount, WelfareMessage::AnswerInfo, XingGeMessage::FlagListed,
        XingGeMessage::XingeGeInfo, YULActivityMessage::BoxGetResult result, YULActivityMessage::RecvActivityNumber,
        torvin::HeroIsFightInfo, torvin::HeroLineUp, torvin::HeroSetIsFight, torvin::HeroUpLvSuccessed, torvin::ReadHero""",
}


def places_of(addresses):
    """Function, file, line and column of each."""
    asked = "".join(f"{address - 1:#x}\n" for address in addresses)
    command = ["llvm-symbolizer-19", "--no-inlines", f"--obj={ROOT / 'build/check/tests'}"]
    told = subprocess.run(command, input=asked, capture_output=True, text=True, check=True).stdout.strip().split("\n\n")
    places = {}
    for address, (function, place) in zip(addresses, (one.split("\n") for one in told)):
        file, line, column = re.sub(r"^.*/\.\./\.\./|^\./", "", place).rsplit(":", 2)
        places[address] = re.sub(r"\b(G|Message)::|\(.*", "", function), file, int(line), int(column)
    return places


def name_of(place, order, within, sources={}):
    """The member or variable that takes the value, else how many reads of the function come before it. Several are
    read `within` one call in a row."""
    function, file, line, column = place
    if file not in sources:
        sources[file] = (ROOT / file).read_text().split("\n")
    call = sources[file][line - 1][column - 1:] + " ".join(sources[file][line:line + 4])
    taker = re.search(r"([\w.>-]+)\)? = (?:\w+(?:\.|->))?$", sources[file][line - 1][:column - 1])
    if row := re.match(r"(?:G::)?ReadVarints\(\w+, ([^()]*)\)", call):
        name = re.split(r", *", row[1])[within]
    else:
        name = taker[1] if taker else order
    return f"{function} {name}"


def fields_in(folder):
    """The values of each field: those of commands are known by who reads them."""
    fields, reads = collections.defaultdict(set), collections.defaultdict(set)
    for file in folder.iterdir():
        for line in file.read_text().splitlines():
            name, values = line.split(" =")
            table, key = (reads, tuple(filter(None, map(int, name.split())))) if name[0].isdigit() else (fields, name)
            table[key].update({"*", ""} if values == " *" else {bytes(map(int, values.split()))})
    places = places_of(sorted({address for chain in reads for address in chain}))
    readers = collections.defaultdict(lambda: collections.defaultdict(set))
    for chain, values in reads.items():
        steps = [places[address] for address in chain]
        own = next((i for i, step in enumerate(steps) if not step[1].startswith(WIRE) and "c++/" not in step[1]), None)
        if own is not None and not steps[own][1].startswith("tests/"):
            stream = sum(step[1].startswith(("util/io/", "net/wire/ByteArray")) for step in steps[:own])
            readers[steps[own], chain[stream:own][::-1]][chain[stream - 1]].update(values)
    orders, rows = collections.Counter(), collections.Counter()
    for reader, wire in sorted(readers, key=lambda key: (key[0][1:], key[1])):
        orders[reader[0]] += 1
        steps = readers[reader, wire]  # a text is read in two
        name = name_of(reader, orders[reader[0]], rows[reader])
        rows[reader] += 1
        varies = any(len(values) > 1 for values in steps.values())
        fields[name].update(*steps.values() if varies else [steps[max(steps)]])
    return fields


def main():
    excused = tuple(" ".join(name.split()) for names in EXCUSED.values() for name in names.split(","))
    lists_all = "--all" in sys.argv
    found = []
    for name, values in fields_in(pathlib.Path(sys.argv[1])).items():
        if len(values) != 1:
            continue
        (value,) = values
        said = value.decode() if name.startswith("S2C") else value.strip(b"\0").hex()
        if lists_all or said in ("", "0", "0.000000", '""', "none") and not name.startswith(excused):
            found.append(f"the server always says {said or 0} for {name}")
    for line in sorted(found):
        print(line)


if __name__ == "__main__":
    main()
