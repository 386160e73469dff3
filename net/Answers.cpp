/*
 * Works out which kind of packet will answer a request, so that a caller can tell when its
 * question is settled. Kinds carry a sign: messages are positive, and the commands of ProtocolIn
 * and ProtocolOut are written as negative numbers, so both fit into one table without clashing.
 * Two lists hold the exceptions, kSilent for requests with no answer to count on and kNews for
 * those answered by a packet of another number. What is in neither follows a numbering rule, one
 * for commands and one for messages. A new request needs an entry just where its rule gives the
 * wrong result.
 */
#include "net/Answers.h"

#include "net/CommandManager.h"
#include "net/messages/Appearance.h"
#include "net/messages/Bosses.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Equipment.h"
#include "net/messages/Events.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/Items.h"
#include "net/messages/Mounts.h"
#include "net/messages/Pets.h"
#include "net/messages/Pvp.h"
#include "net/messages/Quests.h"
#include "net/messages/Recharge.h"
#include "net/messages/Role.h"
#include "net/messages/Teams.h"
#include "net/messages/Welfare.h"
#include "net/messages/World.h"
#include "net/transport/GamePacket.h"
#include "net/wire/MessageHelper.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"

namespace G {

// Those that are answered by the news of what they have changed.
static constexpr std::pair<int, int> kNews[] = {
    {msg::C2SActiveAnger::MessageType, msg::S2CAnger::MessageType},
    {msg::C2SAppearanceUseItem::MessageType, msg::S2CPointMsg::MessageType},
    {msg::C2SBuyCount::MessageType, msg::S2CChueTimes::MessageType},
    {msg::C2SBuyThemeGift::MessageType, msg::S2CSevenDayTheme::MessageType},
    {msg::C2SCampBattleAward::MessageType, msg::S2CCampBattleMsg::MessageType},
    {msg::C2SCreateGuild::MessageType, msg::S2CLoginGuild::MessageType},
    {msg::C2SCumulativeCostAward::MessageType, msg::S2CCumulativeCost::MessageType},
    {msg::C2SCumulativeRechargeAward::MessageType, msg::S2CCumulativeRecharge::MessageType},
    {msg::C2SDownWushu::MessageType, msg::S2CRefreshWushu::MessageType},
    {msg::C2SDressUpStar::MessageType, msg::S2CDressList::MessageType},
    {msg::C2SEditGuildDeclaration::MessageType, msg::S2CGuildRefreshType::MessageType},
    {msg::C2SEditGuildNotice::MessageType, msg::S2CGuildRefreshType::MessageType},
    {msg::C2SEquipSlotEnhance::MessageType, msg::S2CEquipSlot::MessageType},
    {msg::C2SEquipWushu::MessageType, msg::S2CRefreshWushu::MessageType},
    {msg::C2SGetAllTaskAward::MessageType, msg::S2CSevenDayTheme::MessageType},
    {msg::C2SGetBossFirstKill::MessageType, msg::S2CBossFirstKillRefresh::MessageType},
    {msg::C2SGetBossReward::MessageType, msg::S2CBossReward::MessageType},
    {msg::C2SGetEverydayReward::MessageType, msg::S2CEverydayMsg::MessageType},
    {msg::C2SGetGradeReward::MessageType, msg::S2CTrailLoginMsg::MessageType},
    {msg::C2SGetOneSprintReward::MessageType, msg::S2CGetOneSprintType::MessageType},
    {msg::C2SGetOneSprintServerReward::MessageType, msg::S2CSprintServerList::MessageType},
    {msg::C2SGetWinReward::MessageType, msg::S2CTrailLoginMsg::MessageType},
    {msg::C2SGuildDonate::MessageType, msg::S2CGuildRefresh::MessageType},
    {msg::C2SGuildTaskProcessPrize::MessageType, msg::S2CGuildTaskProcessPrize::MessageType},
    {msg::C2SGuildUpLv::MessageType, msg::S2CGuildRefresh::MessageType},
    {msg::C2SHefuInvestmentBuy::MessageType, msg::S2CHefuInvestmentRefresh::MessageType},
    {msg::C2SItemMerge::MessageType, msg::S2CItemList::MessageType},
    {msg::C2SMeridianUplevel::MessageType, msg::S2CMeridianUplevel::MessageType},
    {msg::C2SOPenMeridian::MessageType, msg::S2COPenMeridian::MessageType},
    {msg::C2SOpenLuckyChance::MessageType, msg::S2CRefreshLuckyChance::MessageType},
    {msg::C2SPetReset::MessageType, msg::S2CRefreshPet::MessageType},
    {msg::C2SPetUpDownPos::MessageType, msg::S2CRefreshPet::MessageType},
    {msg::C2SPetUpGrade::MessageType, msg::S2CRefreshPet::MessageType},
    {msg::C2SPetUpLevel::MessageType, msg::S2CRefreshPet::MessageType},
    {msg::C2SPetUpStar::MessageType, msg::S2CRefreshPet::MessageType},
    {msg::C2SSoulStoneBreakDown::MessageType, msg::S2CSoulStoneRemove::MessageType},
    {msg::C2SSoulStoneBuy::MessageType, msg::S2CSoulStoneList::MessageType},
    {msg::C2SSoulStoneEquip::MessageType, msg::S2CSoulStoneList::MessageType},
    {msg::C2SSoulStoneSlotUnlock::MessageType, msg::S2CSoulStoneSlotList::MessageType},
    {msg::C2SSoulStoneSortBag::MessageType, msg::S2CSoulStoneList::MessageType},
    {msg::C2SSoulStoneUp::MessageType, msg::S2CSoulStoneList::MessageType},
    {msg::C2SUnlockDeco::MessageType, msg::S2CDecoMsgUpdate::MessageType},
    {msg::C2SUpDeco::MessageType, msg::S2CDecoMsgUpdate::MessageType},
    {msg::C2SUpGrade::MessageType, msg::S2CDecoMsgUpdate::MessageType},
    {msg::C2SUpLevelWushu::MessageType, msg::S2CRefreshWushu::MessageType},
    {msg::C2SUpXiuwei::MessageType, msg::S2CXiuWeiFrist::MessageType},
    {msg::C2SUseMoneyTree::MessageType, msg::S2CMoneyTree::MessageType},
    {msg::C2SVipDailyRewardFetch::MessageType, msg::S2CVipDailyReward::MessageType},
    {msg::C2SVipLvPackageBuy::MessageType, msg::S2CVipLvPackageList::MessageType},
    {msg::C2SVipProgressChange::MessageType, msg::S2CVipProgress::MessageType},
    {msg::C2SWarriorSoulOpen::MessageType, msg::S2CWarriorSoulList::MessageType},
    {msg::C2SWarriorSoulSkillOpen::MessageType, msg::S2CWarriorSoulList::MessageType},
    {msg::C2SWarriorSoulUp::MessageType, msg::S2CWarriorSoulList::MessageType},
    {msg::C2SWordCollectBuy::MessageType, msg::S2CWordCollectList::MessageType},
    {msg::C2SZhengJingActivityReq::MessageType, msg::S2CNewZhengJingResp::MessageType},
    {-ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN, -ProtocolOut::CMD_DYNOPERATING_ACTIVITY_INFO},
    {-ProtocolIn::CMD_EQUIP_BREAK, msg::S2CBreakEquipMsg::MessageType},
    {-ProtocolIn::CMD_FORTUNE_ACC, -ProtocolOut::CMD_FORTUNE_INFO},
    {-ProtocolIn::CMD_FORTUNE_DROP, -ProtocolOut::CMD_FORTUNE_INFO},
    {-ProtocolIn::CMD_FORTUNE_REFRESH, -ProtocolOut::CMD_FORTUNE_INFO},
    {-ProtocolIn::CMD_FRIEND_GROUP_CREATE, -ProtocolOut::CMD_FRIEND_GROUP_INFO},
    {-ProtocolIn::CMD_GET_ONLINE_AWARD, -ProtocolOut::CMD_ONLINE_AWARD_INFO},
    {-ProtocolIn::CMD_GROUP_SET, -ProtocolOut::CMD_GROUP_INFO},
    {-ProtocolIn::CMD_HEARSAY_REFRESH, -ProtocolOut::CMD_HEARSAY_LIST},
    {-ProtocolIn::CMD_ITEM_BAG_TO_STORE, msg::S2CItemRemove::MessageType},
    {-ProtocolIn::CMD_ITEM_DEL, msg::S2CItemRemove::MessageType},
    {-ProtocolIn::CMD_ITEM_EQUIP, msg::S2CItemList::MessageType},
    {-ProtocolIn::CMD_ITEM_SORT, msg::S2CItemList::MessageType},
    {-ProtocolIn::CMD_ITEM_SORT_STORE, msg::S2CItemList::MessageType},
    {-ProtocolIn::CMD_ITEM_STORE_TO_BAG, msg::S2CItemRemove::MessageType},
    {-ProtocolIn::CMD_ITEM_UNEQUIP, msg::S2CItemList::MessageType},
    {-ProtocolIn::CMD_KNIGHT_ISLAND_DRAW_AWARD, -ProtocolOut::CMD_KNIGHT_ISLAND_PRE},
    {-ProtocolIn::CMD_ORGANIZE_SET, -ProtocolOut::CMD_ORGANIZE_INFO},
    {-ProtocolIn::CMD_ROLE_FLY, -ProtocolOut::CMD_FLYSHOES_INFO},
    {-ProtocolIn::CMD_ROLE_REVIVE_INFO, -ProtocolOut::CMD_ROLE_REVIVE_RESULT},
    {-ProtocolIn::CMD_ROLE_TITLE_CHECK_IN, -ProtocolOut::CMD_TITLE_CHECK},
    {-ProtocolIn::CMD_ROLE_TITLE_LOAD, -ProtocolOut::CMD_TITLE_ATTR},
    {-ProtocolIn::CMD_ROLE_TITLE_UNLOAD, -ProtocolOut::CMD_TITLE_ATTR},
    {-ProtocolIn::CMD_TASK_ACCEPT, -ProtocolOut::CMD_TASK_LIST},
    {-ProtocolIn::CMD_TASK_CANCEL, -ProtocolOut::CMD_TASK_DEL},
    {-ProtocolIn::CMD_TASK_SHIMEN, -ProtocolOut::CMD_TASK_LIST},
    {-ProtocolIn::CMD_TASK_SUBMIT, -ProtocolOut::CMD_TASK_DEL},
    {-ProtocolIn::CMD_TMP_ITEM_FETCHALL, msg::S2CItemRemove::MessageType},
};

// Those that the server may leave unanswered or answer by one of several news, or that wait for another player. The
// number of a reply to some means another thing.
static constexpr int kSilent[] = {
    msg::C2SChangeMartial3::MessageType,
    msg::C2SEnterTrail::MessageType,
    msg::C2SGetType1Reward::MessageType,
    msg::C2SGetType2Reward::MessageType,
    msg::C2SGuildApplyHandle::MessageType,
    msg::C2SInviteJoinGuild::MessageType,
    msg::C2SJoinNineTower::MessageType,
    msg::C2SLeading::MessageType,
    msg::C2SMonthCardReward::MessageType,
    msg::C2SRoleConfig::MessageType,
    msg::C2SSplitWushu::MessageType,
    msg::C2STaskSelectNode::MessageType,
    msg::C2STeamRefuse::MessageType,
    -ProtocolIn::CMD_ANSWER_MSG,
    -ProtocolIn::CMD_ANSWER_REQLASTREWARD,
    -ProtocolIn::CMD_ARENA_FAKE,
    -ProtocolIn::CMD_CAMP_GETCOUNT,
    -ProtocolIn::CMD_CHALLENGE_ACCEPT,
    -ProtocolIn::CMD_CHALLENGE_INVITE,
    -ProtocolIn::CMD_DRAGON_CHALLENGE,
    -ProtocolIn::CMD_DRAGON_ENTERGATE,
    -ProtocolIn::CMD_ENTER_FAKE_PVP,
    -ProtocolIn::CMD_ENTER_RAID,
    -ProtocolIn::CMD_FRIEND_ADDAPPLY,
    -ProtocolIn::CMD_GROUP_APPLY,
    -ProtocolIn::CMD_GROUP_LEAVE,
    -ProtocolIn::CMD_HEROSKILL_LEARN,
    -ProtocolIn::CMD_HEROSKILL_LOCK,
    -ProtocolIn::CMD_HERO_GETRELIVELIST,
    -ProtocolIn::CMD_HERO_SET_PRIORITY,
    -ProtocolIn::CMD_ITEM_FZONE_RECEIVE,
    -ProtocolIn::CMD_ITEM_MERGE,
    -ProtocolIn::CMD_LEAVE_RAID,
    -ProtocolIn::CMD_LEVELGIFT_REWARD,
    -ProtocolIn::CMD_LIMITLESSTOWER_GATECOUNT,
    -ProtocolIn::CMD_LIMITLESSTOWER_NEXTFLOOR,
    -ProtocolIn::CMD_LIMITLESSTOWER_PRAVIAFLOOR,
    -ProtocolIn::CMD_MENTOR_STUDY,
    -ProtocolIn::CMD_MENTOR_STUDY_RESPONSE,
    -ProtocolIn::CMD_MENTOR_UI,
    -ProtocolIn::CMD_MENTOR_VOTE,
    -ProtocolIn::CMD_OPENEDSYATEM_SET,
    -ProtocolIn::CMD_OPERATING_ACTIVITY_INFO,
    -ProtocolIn::CMD_ORGANIZE_APPLY,
    -ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER,
    -ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER_APPLY,
    -ProtocolIn::CMD_ORGANIZE_FOLLOW,
    -ProtocolIn::CMD_ORGANIZE_LEAVE,
    -ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE,
    -ProtocolIn::CMD_RAID_CLIENT,
    -ProtocolIn::CMD_RAID_FAKE,
    -ProtocolIn::CMD_RANKLIST,
    -ProtocolIn::CMD_ROLE_BACK_BORN,
    -ProtocolIn::CMD_TAOYUAN_SIGNUP,
    -ProtocolIn::CMD_TASK_NOTIFY,
    -ProtocolIn::CMD_TEAM_ENTER_CANCEL,
    -ProtocolIn::CMD_TEAM_ENTER_RAID,
    -ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY,
    -ProtocolIn::CMD_TREAM_ENTER_RAID_READY,
    -ProtocolIn::CMD_VIEW_HERO_XILIAN,
    -ProtocolIn::CMD_WORLDBOSS_INFO,
    -ProtocolIn::CMD_WORLDBOSS_OPENSTATE,
};

// Tries the exceptions first and the numbering rules last, because a rule would also give a
// plausible number for some of the excepted requests. The result has the same signed form as
// GamePacket::Kind and can be compared with the kind of an incoming packet. A 0 doesn't say why
// there is no answer: the request may be listed as silent, or its rule may have found nothing.
// Several requests can share an answer, as the five pet requests in kNews share S2CRefreshPet, so
// the result doesn't lead back to one request.
int AnswerTo(const GamePacket& request) {
  // The sign decides which rule applies further down, and it is part of the key in both lists. A
  // command entered there without its minus would be taken for the message of that number.
  const int kind = request.Kind();
  // This has to come before the numbering rules. A silent command may well have a handler under
  // its own number, and a silent message may be followed by an S2C message that has nothing to do
  // with it. Either would be returned as the answer, and the caller would wait for a packet that
  // may not come.
  if (std::ranges::count(kSilent, kind) > 0) return 0;
  // A plain search from the front by the first number of each pair, so the table needs no order.
  // If a request were entered twice, the first entry would count and the second would have no
  // effect.
  const auto news = std::ranges::find(kNews, kind, &std::pair<int, int>::first);
  // Handed back with its sign as it stands in the table, because the answer can be of the other
  // sort than the request: CMD_ITEM_EQUIP is a command, yet the message S2CItemList answers it, so
  // its pair goes from a negative number to a positive one.
  if (news != std::end(kNews)) return news->second;
  // A command is answered under its own number, provided that the client has a handler for it.
  // CommandManager counts without the sign, hence the minus. For a kind of -120 it is asked about
  // 120: if it takes that, the answer is -120 again, and otherwise 0. A command whose answer has
  // another number therefore belongs in kNews.
  if (kind < 0) return CommandManager::Takes(-kind) ? kind : 0;
  // A message is answered by the one numbered next, if that one comes from the server, which its
  // name tells. For a kind of 300 the name of 301 is looked up: if it begins with S2C the answer
  // is 301, and if it is another C2S request the answer is 0. Without the look at the name, two
  // requests in a row would make the second pass for the answer to the first. The rule leans on
  // the names, so a server message named otherwise needs an entry in kNews. The cast narrows the
  // number for the lookup and leaves the returned one alone.
  return MessageHelper::GetMessageName(static_cast<std::uint16_t>(kind + 1)).starts_with("S2C") ? kind + 1 : 0;
}

}  // namespace G
