/*
 * Takes the player to the place that a Window_ID stands for. Run looks the id up in one static
 * table, tests the feature that the row names and calls the row's jump, which in most cases sends
 * a notification to open the target. Small factories make the jumps that differ only in a shop, a
 * tab or an activity, while targets with conditions of their own have a method each. Conditions
 * therefore sit in two places: the feature in the row, tested by Run, and whatever goes beyond it,
 * tested inside the jump at the moment it runs.
 */
#include "hud/unlock/WindowJumps.h"

#include "config/records/MartialArtBossPo.h"
#include "config/records/StoneroomPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/bag/BagNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/mounts/MountNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/welfare/OnlineAwardProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "login/LoginNotes.h"
#include "ui/dialogs/PopTips.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// The result says whether the table knows the id, not whether a window opened. With a closed
// feature the player gets the tip and the result is still true. A jump may also turn the player
// away by itself, as StoneRoom does, and that doesn't show in the result either. So false means
// that nothing at all has happened, and true that the id has been dealt with, perhaps by a tip.
bool WindowJumps::Run(Window_ID id, const Args& args) {
  // The first row with the id wins; a second row for the same id further down would never run.
  const auto found = std::ranges::find(Table(), id, &Row::id);
  if (found == Table().end()) return false;
  // A feature of 0 marks a row without a gate. It has to be tested first: RequireOpen would look
  // for an id 0 among the open features and, not finding it, show the tip instead of jumping.
  if (found->feature == 0 || RequireOpen(found->feature)) found->jump(args);
  return true;
}

void WindowJumps::ToActivity(int activityId) {
  // The training path depends on the progress in the stone rooms as well as on the activity's own
  // state. This test comes first, so a player who isn't far enough gets the general tip and the
  // activity isn't asked about at all.
  if (activityId == ActivityId::kTrainingPath && !PastFirstStoneRoom()) return Tip(kNotOpenTip);
  // For an activity that isn't open the jump ends here, and the activity hall gets no
  // notification.
  if (!YULActivityProxy::IsActivityOpen(activityId, true)) return;
  SendNotification(NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N, activityId);
}

std::vector<Window_ID> WindowJumps::Ids() {
  std::vector<Window_ID> ids;
  for (const Row& row : Table()) ids.push_back(row.id);
  // The table is grouped by subject, so the copy is sorted to give the ids in ascending order
  // wherever a row stands. Every call builds a new list, which the caller may change freely.
  std::ranges::sort(ids);
  return ids;
}

// Run and Ids both read this table, so a new target needs no more than a row. Several ids may lead
// to the same place, as SKILL and WUXUE_SKILL do; each then has its own row and its own gate, and
// a change to one must be repeated in the other. A row without a feature isn't gated by Run, but
// its jump may still check something, as Channelling, OnlineReward, StoneRoom and the activity
// rows do.
const std::vector<WindowJumps::Row>& WindowJumps::Table() {
  namespace N = NotificationConstant;
  using F = OpenSystemType;
  using W = Window_ID;
  using Equip = GlobalPanelEnum::EquipMadeIndex;
  using Look = GlobalPanelEnum::ApperancePanelIndex;
  using Pet = GlobalPanelEnum::PetPanelIndex;
  using Skill = GlobalPanelEnum::SkillPanelIndex;
  using WuXue = GlobalPanelEnum::WuXuePanelIndex;
  // Built on the first call and kept from then on. Nothing here depends on the player's state: the
  // feature ids are only stored, and Run tests them at each jump, so the table stays right when a
  // feature opens or closes later. HorsePictorialBook has an empty jump on purpose of the lookup:
  // Run finds the row and returns true, and the player sees neither a window nor a tip.
  static const std::vector<Row> kJumps = {
      {W::RANK, Open(N::OPEN_RANK), F::OPEN_SYSTEM_RANK},
      {W::NOTICE, Open(N::GameNotice_OPEN)},
      {W::ACTIVITYHALL, Open(N::UI_ACTIVITYHALLVIEW_OPEN), F::OPEN_SYSTEM_ACTIVITY_MAIN},
      {W::ACT_DAILY, Open(N::UI_ACTIVITYHALLVIEW_OPEN), F::OPEN_SYSTEM_ACTIVITY_MAIN},
      {W::ACT_LIMIT_TIME, Open(N::UI_ACTIVITYHALLVIEW_OPEN, 1), F::OPEN_SYSTEM_LIMITED},
      {W::ACTIVITY_ZHENYIN, Open(N::UI_ACTIVITYHALLVIEW_OPEN, 2), F::OPEN_SYSTEM_ACTIVITY_FACTION},
      {W::ACTIVITY_ZHANCHANG, Open(N::UI_ACTIVITYHALLVIEW_OPEN, 3), F::OPEN_SYSTEM_ACTIVITY_BATTLE_FIELD},
      {W::ACTIVITY_YUANZHU, Open(N::UI_ACTIVITYHALLVIEW_OPEN, 5), F::OPEN_SYSTEM_ACTIVITY_MAIN},
      {W::COMMERCE_YUANBAO, Goods(Shop::YuanBao)},
      {W::YuBiShop, Goods(Shop::Yubi)},
      {W::COMMERCE_SHANGHUI, Goods(Shop::Money)},
      {W::LIMIT_SHOP, Goods(Shop::Discount)},
      {W::SHOP_BANGGONG, ScoreGoods(NewShopSubType::BangGong)},
      {W::SHOP_ZHANGONG, ScoreGoods(NewShopSubType::ZhanGong)},
      {W::SHOP_XIAYIZHI, ScoreGoods(NewShopSubType::XiaYiZHi)},
      {W::SHOP_MENPAI, ScoreGoods(NewShopSubType::MenPai)},
      {W::SHOP_WUZHENGQIN, ScoreGoods(NewShopSubType::ChenXiong)},
      {W::ROLE_QIANKUNLU, Open(N::PARCEL_TAB_OPEN)},
      {W::ROLE_BAITAN, Open(N::STALL_ALL_FILTERVIEW_OPEN)},
      {W::SKILL, Open(N::SHOW_SKILL_PANEL, Skill::WAIGONGSKILL), F::OPEN_SYSTEM_WAIGAONG_SKILL},
      {W::WUXUE_SKILL, Open(N::SHOW_SKILL_PANEL, Skill::WAIGONGSKILL), F::OPEN_SYSTEM_WAIGAONG_SKILL},
      {W::WAIGONG_WUXUE_STUDY, Open(N::SHOW_SKILL_PANEL, Skill::STUDYVIEW)},
      {W::WAIGONG_WUXUE_UNDERSTAND, Open(N::SHOW_SKILL_PANEL, Skill::STUDYVIEW)},
      {W::Anger, Open(N::SHOW_SKILL_PANEL, Skill::ANGERVIEW), F::OPEN_SYSTEM_ANGER},
      {W::WAIGONGASSEMBLE, Open(N::SHOW_SKILL_PANEL, Skill::WAIGONGASSEMBLE), F::OPEN_SYSTEM_WAIGAONG_ASSEMBLE},
      {W::SkillBag, Open(N::SHOW_SKILL_PANEL, Skill::PARCEL), F::OPEN_SYSTEM_SKILL_PARCEL},
      {W::SKILL_WUQI, OpenList(N::SHOW_SKILLS_UI, {8})},
      {W::SKILL_LIUPAI, OpenList(N::SHOW_SKILLS_UI, {1})},
      {W::SKILL_XIULIAN, OpenList(N::SHOW_SKILLS_UI, {4})},
      {W::SKILL_FANGJU, Open(N::OnSpriteJumpIntoLifeSkillUI, 2)},
      {W::SKILL_SHIPING, Open(N::OnSpriteJumpIntoLifeSkillUI, 3)},
      {W::SKILL_PENGREN, Open(N::OnSpriteJumpIntoLifeSkillUI, 4)},
      {W::SKILL_YAOJI, Open(N::OnSpriteJumpIntoLifeSkillUI, 5)},
      {W::SKILL_MINGKE, Open(N::OnSpriteJumpIntoLifeSkillUI, 6)},
      {W::EQUIPMAKE, Open(N::SHOW_EQUIP_VIEW, Equip::Made), F::OPEN_SYSTEM_FORGE_MAIN},
      {W::EQUIP_MAKE, Open(N::SHOW_EQUIP_VIEW, Equip::Made), F::OPEN_SYSTEM_FORGE_MAIN},
      {W::EQUIPMAKE_CHONGZHU, Open(N::SHOW_EQUIP_VIEW, Equip::RefineWash), F::OPEN_SYSTEM_ROLE_REFINE},
      {W::EQUIPMAKE_XILIAN, Open(N::SHOW_EQUIP_VIEW, Equip::RefineWash), F::OPEN_SYSTEM_ROLE_REFINE},
      {W::ROLE_JINJIE, Open(N::SHOW_EQUIP_VIEW, Equip::Power), F::OPEN_SYSTEM_POWER},
      {W::EQUIP_UPGRADE, Open(N::SHOW_EQUIP_VIEW, Equip::Power), F::OPEN_SYSTEM_POWER},
      {W::GEM_UPGRADE, Open(N::SHOW_EQUIP_VIEW, Equip::Gem), F::OPEN_SYSTEM_ROLE_GEM},
      {W::EQUIP_UP, Open(N::SHOW_EQUIP_VIEW, Equip::QualityUp), F::OPEN_SYSTEM_ROLE_QUALITYUP},
      {W::TORVIN, Companion(0), F::OPEN_SYSTEM_PET},
      {W::ROLE_JINGLIAN, Companion(0), F::OPEN_SYSTEM_PET},
      {W::TORVIN_SHENGJI, Companion(0), F::OPEN_SYSTEM_PET},
      {W::TORVIN_BUZHEN, Companion(0), F::OPEN_SYSTEM_PET},
      {W::TORVIN_PEIYANG, Companion(1), F::OPEN_SYSTEM_PET},
      {W::TORVIN_XILIAN, Companion(2), F::OPEN_SYSTEM_PET},
      {W::TORVIN_SKILL, Companion(3), F::OPEN_SYSTEM_PET},
      {W::TORVIN_JIADIAN, Companion(6), F::OPEN_SYSTEM_PET},
      {W::TORVIN_TUJIAN, Companion(5), F::OPEN_SYSTEM_PET},
      {W::BANGHUI, Open(N::GANG_VIEW_OPEN_CREATE_UI), F::OPEN_SYSTEM_GUILD},
      {W::Gangs, Open(N::GANG_VIEW_OPEN_CREATE_UI), F::OPEN_SYSTEM_GUILD},
      {W::SHOP, Open(N::SHOPVIEW_OPEN, 1)},
      {W::COMMERCE_CHONGZHI, Open(N::COMMERCETOTALVIEW_OPEN, 2)},
      {W::COMMERCE_YUEKA, Open(N::COMMERCETOTALVIEW_OPEN, 2)},
      {W::ROLE, Open(N::ROLE_ATTRIBUTE_TAB_SHOW)},
      {W::GROWSTRONGER, Open(N::SHOW_STRONGER_VIEW), F::OPEN_SYSTEM_STRONG},
      {W::STOVE, Open(N::SHOW_STOVE)},
      {W::CHAT, Open(N::MAIN_UI_CHAT_SHOW, 1)},
      {W::NEIGONGASSEMBLE, Open(N::SHOW_WUXUE_PANEL_VIEW, WuXue::NeiGongAssembleView), F::OPEN_SYSTEM_NEIGONGASSEMBLE},
      {W::WuXueXiuWei, Open(N::SHOW_WUXUE_PANEL_VIEW, WuXue::XiuWeiView)},
      {W::NEIGONG_WUXUE_UNDERSTAND, Open(N::SHOW_WUXUE_PANEL_VIEW, WuXue::StudyView)},
      {W::NEIGONG_WUXUE_STUDY, Open(N::SHOW_WUXUE_PANEL_VIEW, WuXue::StudyView)},
      {W::WU_XUE_BEI_BAO, Open(N::SHOW_WUXUE_PANEL_VIEW, WuXue::WuXueBagView), F::OPEN_SYSTEM_WUXUEBAG},
      {W::YUNGONG, &Channelling},
      {W::BAGPACK, Open(N::BAGPACK_OPEN)},
      {W::STORE, Open(N::SHOPPINGVIEW_OPEN)},
      {W::MONEY_TREE, Open(N::SHOW_FULI_VIEW, 1), F::OPEN_SYSTEM_MONEYTREE},
      {W::EVERY_DAY_SIGN, Open(N::SHOW_FULI_VIEW, 3), F::OPEN_SYSTEM_EVERY_DAY_AWARD},
      {W::ONLINE_REWARD, &OnlineReward},
      {W::STONE_ROOM, &StoneRoom},
      {W::GUILD_DRAGON, Open(N::OPEN_GANG_ACTIVITY), F::OPEN_SYSTEM_GUILD},
      {W::NEI_MEN_TIAO_ZHAN, OpenList(N::OPEN_BOSS_TRIAL, {1, 0}), F::OPEN_SYSTEM_NEIMENE},
      {W::CHU_E_YANG_SHAN, OpenList(N::OPEN_BOSS_TRIAL, {2, 0}), F::OPEN_SYSTEM_CHUE},
      {W::JIANG_HU_TONG_JI, OpenList(N::OPEN_BOSS_TRIAL, {3, 0}), F::OPEN_SYSTEM_JIANGHU},
      {W::TE_QUAN_SHI_LIAN, OpenList(N::OPEN_BOSS_TRIAL, {4, 0}), F::OPEN_SYSTEM_TEQUAN},
      {W::KUA_FU_ZHEN_DUO, OpenList(N::OPEN_BOSS_TRIAL, {5, 0}), F::OPEN_SYSTEM_KUAFU},
      {W::STATE_BOSS, OpenList(N::OPEN_BOSS_TRIAL, {6, 0}), F::OPEN_SYSTEM_STATE_BOSS},
      {W::WORLD_BOSS, OpenList(N::OPEN_BOSS_TRIAL, {7, 0}), F::OPEN_SYSTEM_BOSS},
      {W::WU_XUE_TAN_JIU, Open(N::OPEN_BOSS_TRIAL), F::OPEN_SYSTEM_BOSS},
      {W::BAI_SHI, &Teacher, F::OPEN_SYSTEM_FRIEND_TEACHER},
      {W::LI_LIAN, Open(N::SHOW_EXPERIENCE_VIEW), F::OPEN_SYSTEM_EXPERIENCE},
      {W::EQUIPMENT_DECOMPOSE, Open(N::SHOW_EQUIPMENT_DECOMPOSE_VIEW)},
      {W::PET_UPGRADE, Open(N::PET_TAB_SHOW), F::OPEN_SYSTEM_NEW_PET_INFO},
      {W::Pet, Open(N::PET_TAB_SHOW), F::OPEN_SYSTEM_NEW_PET_INFO},
      {W::PetBattle, Open(N::PET_TAB_SHOW, Pet::Battle), F::OPEN_SYSTEM_NEW_PET_BATTLE},
      {W::PET_RECRUIT, Open(N::PET_TAB_SHOW, Pet::Summon), F::OPEN_SYSTEM_NEW_PET_SUMMON},
      {W::PetSummon, Open(N::PET_TAB_SHOW, Pet::Summon), F::OPEN_SYSTEM_NEW_PET_SUMMON},
      {W::PetPictorialBook, Open(N::PET_TAB_SHOW, Pet::PictorialBook), F::OPEN_SYSTEM_NEW_PET_HANDBOOK},
      {W::HORSE_UPGRADE, Open(N::SHOW_HORSE_VIEW, 0), F::OPEN_SYSTEM_HORSE_RANK_UP},
      {W::Horse, Open(N::SHOW_HORSE_VIEW, 0), F::OPEN_SYSTEM_HORSE_RANK_UP},
      {W::HorseControl, Open(N::SHOW_HORSE_VIEW, 2), F::OPEN_SYSTEM_HORSECONTROL},
      {W::HorseMaster, Open(N::SHOW_HORSE_VIEW, 3), F::OPEN_SYSTEM_HORSEMASTER},
      {W::HorsePictorialBook, [](const Args&) {}},
      {W::XIN_FA_UPGRADE, &GuildSkills, F::OPEN_SYSTEM_GUILD},
      {W::FASHION_UPGRADE, Open(N::APPERANCE_TAB_SHOW, Look::FashionHuaXing), F::OPEN_SYSTEM_FASHION_HUAXING},
      {W::Fashion, Open(N::APPERANCE_TAB_SHOW, Look::FashionHuaXing), F::OPEN_SYSTEM_FASHION_HUAXING},
      {W::WU_SHI_UPGRADE, Open(N::APPERANCE_TAB_SHOW, Look::WeaponHuaXing), F::OPEN_SYSTEM_WEAPON_HUAXING},
      {W::WeaponDecoration, Open(N::APPERANCE_TAB_SHOW, Look::WeaponHuaXing), F::OPEN_SYSTEM_WEAPON_HUAXING},
      {W::XUAN_CAI_UPGRADE, Open(N::APPERANCE_TAB_SHOW, Look::DazzleView), F::OPEN_SYSTEM_MODEL_WING},
      {W::Dazzle, Open(N::APPERANCE_TAB_SHOW, Look::DazzleView), F::OPEN_SYSTEM_MODEL_WING},
      {W::FashionPictorialBook, Open(N::APPERANCE_TAB_SHOW, Look::FashionHandbook), F::OPEN_SYSTEM_DAZZLE_HANDBOOK},
      {W::WeaponDecorationPictorialBook, Open(N::APPERANCE_TAB_SHOW, Look::FashionHandbook),
       F::OPEN_SYSTEM_DAZZLE_HANDBOOK},
      {W::DazzlePictorialBook, Open(N::APPERANCE_TAB_SHOW, Look::FashionHandbook), F::OPEN_SYSTEM_DAZZLE_HANDBOOK},
      {W::EXP_DUNGEON, Open(N::OPEN_EXPTRIAL_VIEW)},
      {W::Arena, &Arena, F::OPEN_SYSTEM_ARENA_ENTRANCE},
      {W::Soul, Open(N::SHOW_SOUL_VIEW)},
      {W::SoulStone, Open(N::SHOW_HUNSHI_VIEW, 0)},
      {W::SOUL_STOEN_DECOMPOSE, Open(N::SHOW_HUNSHI_VIEW, 1)},
      {W::SoulStoneSearch, Open(N::SHOW_HUNSHI_VIEW, 3)},
      {W::DragonCave, Open(N::SHOW_DRAGON_TOWER_VIEW), F::OPEN_SYSTEM_DRAGON_TOWER},
      {W::Compose, Open(N::SHOW_COMPOSE_VIEW_PARCEL), F::OPEN_SYSTEM_COMPOSE},
      {W::ShiMen, Activity(ActivityId::kSectQuests)},
      {W::ShiMenChallenge, Activity(5106)},
      {W::ChuE, Activity(ActivityId::kWuZhengRing)},
      {W::ShangShan, Activity(ActivityId::kShangShan)},
      {W::FaE, Activity(ActivityId::kFaE)},
      {W::KeKaoXiangShi, Activity(ActivityId::kExamination)},
      {W::DaoBaoQiangDao, Activity(ActivityId::kDaoBaoQiangDao)},
      {W::BangHuiNeiZhen, Activity(5131)},
      {W::ShenBing, Activity(ActivityId::kShenBingDao)},
      {W::BiLuo, Activity(ActivityId::kBiLuoDao)},
      {W::ZiYan, Activity(ActivityId::kZiYanDao)},
      {W::TorvinDao, Activity(ActivityId::kTrainingPath)},
  };
  return kJumps;
}

WindowJumps::Jump WindowJumps::Companion(int tab) {
  // The tab is captured by value, because the jump stays in the table long after this call has
  // returned. The arguments of the jump are ignored, so the row alone decides: TORVIN_SKILL asks
  // for tab 3 whatever comes with it. All rows made here share the gate OPEN_SYSTEM_PET; there is
  // none for a single tab.
  return [=](const Args&) { SendNotification(NotificationConstant::OPEN_TORVIN_SOMEONE_TAB, tab); };
}

WindowJumps::Jump WindowJumps::Activity(int activityId) {
  // The id is fixed when the table is built, but ToActivity runs only at the jump and so sees the
  // state of that moment. That is why the activity rows name no feature.
  return [=](const Args&) { ToActivity(activityId); };
}

WindowJumps::Jump WindowJumps::Goods(Shop shop) {
  return [=](const Args& args) {
    // Only Yubi and YuanBao take a count from the arguments, and only if there are enough of them
    // for index kCountArg to exist; the size must be greater than the index, not equal to it. In
    // every other case the count is 1. For Shop::Money and Shop::Discount a count that was passed
    // is ignored.
    const bool counted = (shop == Shop::Yubi || shop == Shop::YuanBao) && std::ssize(args) > kCountArg;
    // The notification goes out even without an item in the arguments; ItemOf then gives 0. The
    // empty third field is the tab, which only the rows of ScoreGoods fill.
    SendNotification(NotificationConstant::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE,
                     GoodsWanted{ItemOf(args), shop, {}, counted ? args.at(kCountArg) : 1});
  };
}

WindowJumps::Jump WindowJumps::ScoreGoods(int tab) {
  return [=](const Args& args) {
    // All these rows go to the one Shop::Score, and the tab tells them apart. No count is set, so
    // GoodsWanted keeps its own default, and a count in the arguments has no effect.
    SendNotification(NotificationConstant::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE,
                     GoodsWanted{ItemOf(args), Shop::Score, tab});
  };
}

void WindowJumps::Channelling(const Args&) {
  // The row names no feature, because the answer of YunGongProxy decides here. The tip is the one
  // that RequireOpen shows by default, so for the player it looks like any other closed feature.
  if (!YunGongProxy::Instance().GetIsOpen()) return Tip(kNotOpenTip);
  SendNotification(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::YunGongView);
}

void WindowJumps::OnlineReward(const Args&) {
  constexpr int kOnlineRewardTab = 4;
  // The tip says that today's online rewards have all been collected. It replaces the window:
  // nothing is sent in this case.
  if (!OnlineAwardProxy::Instance().IsShow()) return PopTips::ShowPopTips("今日在线奖励已领取完");
  // The same notification serves MONEY_TREE with 1 and EVERY_DAY_SIGN with 3, so these numbers
  // have to stay in step with each other.
  SendNotification(NotificationConstant::SHOW_FULI_VIEW, kOnlineRewardTab);
}

void WindowJumps::StoneRoom(const Args&) {
  // ToActivity makes the same test for the training path but answers with kNotOpenTip, while this
  // jump has a text of its own. A change to the limit in PastFirstStoneRoom affects both.
  if (!PastFirstStoneRoom()) return Tip(21801142);
  SendNotification(NotificationConstant::SHOW_STONEROOM_PANEL);
}

void WindowJumps::Teacher(const Args&) {
  constexpr int kTeacherTab = 3;
  // The tab travels in an object here, not as a plain number as in most rows. Each jump makes a
  // new one, so nothing is left over from an earlier jump.
  const auto focus = New<FocusParameter>();
  focus->m_view = kTeacherTab;
  SendNotification(NotificationConstant::SOCIAL_CONNECTIONS_OPEN, focus);
}

void WindowJumps::GuildSkills(const Args&) {
  constexpr int kSkillBuilding = 2;
  // The gate in the row tells only that guilds are open to the role, not that it has joined one.
  // An id of 0 or below counts as no guild, and the jump then ends at the view for creating one,
  // without the three notifications below.
  if (MyRole().guildId <= 0) {
    return SendNotification(NotificationConstant::GANG_VIEW_OPEN_CREATE_UI);
  }
  SendNotification(NotificationConstant::GUILD_CURRENT_BUILDING, kSkillBuilding);
  SendNotification(NotificationConstant::GANG_VIEW_OPEN_GANG_UI);
  SendNotification(NotificationConstant::SHOW_GUILD_SKILL);  // before the guild's window
}

// The proxy opens the window itself, so no notification is sent from here. Run has tested the
// feature by now, and the arguments aren't used.
void WindowJumps::Arena(const Args&) { ArenaProxy::Instance().OpenWindow(); }

// None for links and quests.
int WindowJumps::ItemOf(const Args& args) { return std::ssize(args) > kItemArg ? args.at(kItemArg) : 0; }

// An id of 1 isn't enough, 2 is. The id is read anew at each call, so the jumps that depend on it
// work as soon as it reaches 2.
bool WindowJumps::PastFirstStoneRoom() { return StoneRoomTaskProxy::Instance().nowStoneId() >= 2; }

}  // namespace G
