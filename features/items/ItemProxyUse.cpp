/*
 * Decides what happens when the player uses an item. SendUseItem checks the role's level, then
 * ItemUse::Dispatch looks the item's sub-kind up in a table of rules, whose actions open a window,
 * show a text, start a journey or ask the server. Sub-kinds without a rule go straight to useItem,
 * which settles the slot and leaves the request to ItemUse::Send. Rules that name a feature run
 * only while that system is open.
 */
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "features/activities/YULActivityProxy.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ComposeProxy.h"
#include "features/bosses/BossNotes.h"
#include "features/chat/ChatNotes.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/friends/FriendNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/KindRule.h"
#include "features/items/ResourcePointType.h"
#include "features/martial/MartialNotes.h"
#include "features/mounts/HorseProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StateLvProxy.h"
#include "features/shop/ShopNotes.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "gm/GmNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "util/Format.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// What using an item does, by its sub-kind.
class ItemUse : NoteSender {
 public:
  static void Dispatch(const UserItemVo& use, const NewItemPo& item);
  // Sends the use as it stands, with the id widened to 64 bits. useItem has replaced a negative
  // index before it calls this.
  static void Send(const UserItemVo& use) {
    Request(ProtocolIn::CMD_ITEM_USE, use.index, use.userCount, std::int64_t{use.itemID});
  }

 private:
  using Rule = KindRule<UserItemVo>;
  using Action = Rule::Action;

  static std::vector<Rule> Rules();

  // The tab is copied into the action when the table is built, so the note has the same body at
  // each use.
  static Action OpenEquipment(GlobalPanelEnum::EquipMadeIndex tab) {
    return Rule::Notify(NotificationConstant::SHOW_EQUIP_VIEW, tab);
  }
  static Action OpenHeroes(int tab) { return Rule::Notify(NotificationConstant::OPEN_TORVIN_SOMEONE_TAB, tab); }
  // The body is the tab followed by the item's id, so Lifeskills sends {3, id}. The quick-use view
  // is hidden afterwards.
  static Action OpenSkills(int tab) {
    return [=](const UserItemVo& use) {
      SendNotification(NotificationConstant::SHOW_SKILLS_UI, List<int>{tab, use.itemID});
      SendNotification(NotificationConstant::HIDE_QUICK_USE_VIEW);
    };
  }
  static Action OpenWindow(Window_ID id) {
    return [=](const UserItemVo&) { ElfProxy::OpenUIByID(id); };
  }
  // Nothing goes to the server and the item stays; the player just gets the text.
  static Action Explain(int textId) {
    return [=](const UserItemVo&) { Tip(textId); };
  }

  static void Drink(const UserItemVo& use);
  static void Consume(const UserItemVo& use);
  static void Inscribe(const UserItemVo& use);
  static void SendRedEnvelope(const UserItemVo&);
  static void FindAward(const UserItemVo& use);
  static void SeekTreasure(const UserItemVo& use);
  static void ActivateMount(const UserItemVo& use);
  static void GoToBotArea(const UserItemVo&);
  static void GoToStoneActivity(const UserItemVo& use);
};

// All other kinds go to the server as they are.
std::vector<ItemUse::Rule> ItemUse::Rules() {
  using enum CommonEnum::PropSubType;
  using Tab = GlobalPanelEnum::EquipMadeIndex;
  namespace Name = NotificationConstant;
  using Open = OpenSystemType;
  // The first rule that names a sub-kind wins, so a second rule for the same one would never run.
  // The optional third element is the feature; left out it stays 0, and Dispatch then runs the
  // action without a check.
  return {
      {{StrengtheningStone, gourd}, OpenEquipment(Tab::Power)},
      {{Aquarius, Universalbag}, OpenEquipment(Tab::RefineWash)},
      {{Randomstrengtheningstone}, Explain(21800424)},
      {{Meltingofcaststone}, Explain(21800425)},
      {{Bloodreturningdrugs}, Drink},
      {{Resources, Consumables, Cheats}, Consume},
      {{Mingwen}, Inscribe},
      {{MaterialScience, PetPiece},
       [](const UserItemVo& use) { ComposeProxy::Instance().JumpComposeByItemId(use.itemID); }},
      {{Petexperience}, OpenHeroes(0)},
      {{PetXilian, Petqualification}, OpenHeroes(1)},
      {{Petskills}, OpenHeroes(3)},
      {{gemstone}, OpenEquipment(Tab::Gem)},
      {{Gift}, [](const UserItemVo&) { PopTips::ShowPopTips("Gift"); }},
      {{Gift2, RenqiGifts}, Rule::Notify(Name::ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW)},
      {{Lifeskills}, OpenSkills(3)},
      {{TricksPoint}, OpenSkills(2)},
      {{Practicefruit}, Rule::Notify(Name::SHOW_SKILLS_UI, List<int>{4})},
      {{RedBag}, SendRedEnvelope},
      {{Ding}, Rule::Notify(Name::USE_HMZQ)},
      {{Horn}, Rule::Notify(Name::CHAT_CHAT_HORN_SHOW)},
      {{Experience}, Rule::Notify(Name::OPEN_PERSONLUCKPANEL)},
      {{Resourcerecovery}, FindAward},
      {{Make}, OpenEquipment(Tab::Made)},
      {{treasureMap}, SeekTreasure},
      {{FashionMaterial}, ActivateMount},
      {{SoulStone, ColorStone, MeltingStone, ShiHuoJing, LinQiaoChui}, [](const UserItemVo&) {}},
      {{BotWine}, GoToBotArea},
      {{WuXueJingYao}, OpenWindow(Window_ID::WAIGONG_WUXUE_UNDERSTAND), Open::OPEN_SYSTEM_UNDERSTAND},
      {{ShanElin}, GoToStoneActivity},
      {{DaizhongT}, Rule::Notify(Name::SHOPVIEW_OPEN, 6)},
      {{LangHao}, Rule::Notify(Name::OPEN_CHANGENAMEVIEW)},
      {{TorvinRecruit}, OpenHeroes(4)},
      {{neiliMedic}, OpenWindow(Window_ID::YUNGONG), Open::OPEN_SYSTEM_YUNGONG},
      {{NeiMenTiaoZhan}, Rule::Notify(Name::OPEN_BOSS_TRIAL), Open::OPEN_SYSTEM_NEIMENE},
      {{WuXueXinDe}, OpenWindow(Window_ID::WAIGONG_WUXUE_STUDY), Open::OPEN_SYSTEM_STUDY},
      {{TuPoDan},
       Rule::Notify(Name::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::NeiGongAssembleView),
       Open::OPEN_SYSTEM_NEIGONGASSEMBLE},
      {{GemMeterial}, OpenEquipment(Tab::Gem), Open::OPEN_SYSTEM_ROLE_GEM},
      {{Anger}, OpenWindow(Window_ID::Anger), Open::OPEN_SYSTEM_ANGER},
      {{SoulActivtion, SoulUp}, OpenWindow(Window_ID::Soul), Open::OPEN_SYSTEM_WUSOUL},
  };
}

void ItemUse::Dispatch(const UserItemVo& use, const NewItemPo& item) {
  // Built at the first call and kept until the program ends, so an action must not capture
  // anything that belongs to one use or one role.
  static const auto rules = Rules();
  const Rule* rule = Rule::Of(item.subType, rules);
  if (!rule) return ItemProxy::useItem(use);
  if (rule->feature == 0) return rule->act(use);
  // The lambda captures by reference, which holds because CheckAndUse calls it before returning.
  // It would dangle if the action were stored for later.
  ItemProxy::CheckAndUse(use.itemID, rule->feature, [&](int) { rule->act(use); });
}

// With 500 of 500 health the player gets a tip and nothing is sent; with 499 the use goes on.
// Without a hero in the scene there is nothing to compare, so the request goes out too.
void ItemUse::Drink(const UserItemVo& use) {
  const auto hero = SceneController::CurrentHero();
  if (hero && hero->characterVo->batHp >= hero->characterVo->batHpMax) return Tip(21800429);
  ItemProxy::useItem(use);
}

void ItemUse::Consume(const UserItemVo& use) {
  constexpr int kNotUsable = 29;
  const auto item = Find<NewItemPo>(use.itemID);
  // Such items end here without a request or a tip.
  if (item->useType == kNotUsable) return;
  // At the highest state level, items for state experience are refused with a tip; other values of
  // useValue don't meet this check.
  if (item->useValue == ResourcePointType::STATE_EXP && StateLvProxy::Instance().isReachMaxLv()) return Tip(21900141);
  ItemProxy::useItem(use);
}

// Finds the worn equipment whose subType equals the item's useValue3. Without one the player gets
// a tip. A target that has no inscriptions yet is inscribed at once; for one that has some, the
// request is left to the dialog's callback.
void ItemUse::Inscribe(const UserItemVo& use) {
  Util_NAD::LogNad(Format("发送铭文请求：格子索引ID{0}；数量：{1}", use.index, use.userCount));
  const int position = Find<NewItemPo>(use.itemID)->useValue3;
  Ptr<ItemVO> target;
  for (const auto& worn : ItemProxy::Instance()->getRoleEquip()) {
    if (worn->subType == position) target = worn;
  }
  if (!target) return Tip(21800428);
  if (target->equipmentInscriptionAttrMap.empty()) return Send(use);
  // The use is captured by value, because the dialog outlives this call and the reference it was
  // given.
  Confirm(KLocalization::GetLocalString(21800426), KLocalization::GetLocalString(21800427), [use] { Send(use); });
}

void ItemUse::SendRedEnvelope(const UserItemVo&) {
  // Set before the note goes out, so that whoever receives the note already finds the type in the
  // proxy.
  RedEnvelopeProxy::Instance()->sendType = RedEnvelopeSendType::WORLD;
  SendNotification(NotificationConstant::RED_ENVELOPE_SEND_UI_OPEN, RedEnvelopeType::NORMAL);
}

void ItemUse::FindAward(const UserItemVo& use) {
  constexpr int kTab = 3;
  const auto awards = EmberFacade::Proxy<Welfare_AwardFindProxy>();
  // A missing proxy and an item without an award to find lead to the same tip.
  if (!awards || !awards->IsHaveItemAward(use.itemID)) return Tip(21800431);
  SendNotification(NotificationConstant::SHOW_FULI_VIEW, kTab);
}

// Sends a command of its own, by item id, in place of CMD_ITEM_USE, and then closes the bag.
void ItemUse::SeekTreasure(const UserItemVo& use) {
  ItemProxy::useTreasureMap(use.itemID);
  SendNotification(NotificationConstant::BAGPACK_CLOSE);
}

void ItemUse::ActivateMount(const UserItemVo& use) {
  // Comes before the check, so auto battle is switched off whether or not the mount system is
  // open.
  SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  ItemProxy::CheckAndUse(use.itemID, OpenSystemType::OPEN_SYSTEM_HORSE,
                         [](int id) { HorseProxy::Instance().RequestActivateByItemId(id); });
}

void ItemUse::GoToBotArea(const UserItemVo&) {
  if (const auto bot = EmberFacade::Proxy<BotProxy>()) bot->gotoBotArea();
}

void ItemUse::GoToStoneActivity(const UserItemVo& use) {
  constexpr int kLeastStone = 2, kActivity = 5133;
  // Stone ids 0 and 1 end with the tip; from 2 on, the stone room system must still be open. The
  // id that CheckAndUse hands over is not needed, as the destination is fixed.
  if (StoneRoomTaskProxy::Instance().nowStoneId() < kLeastStone) return Tip(21801142);
  ItemProxy::CheckAndUse(use.itemID, OpenSystemType::OPEN_SYSTEM_STONEROOM,
                         [](int) { YULActivityProxy::GotoActivity(kActivity); });
}

void ItemProxy::SendUseItem(const UserItemVo& useritemvo) {
  const auto item = Find<NewItemPo>(useritemvo.itemID);
  // The level check applies to each sub-kind, even to those that merely open a window. A role of
  // level 29 and a limit of 30 give a tip that names 30, and no rule is looked up.
  if (MyRole().level < item->useLimitLevel()) return Tip(21800423, item->useLimitLevel());
  ItemUse::Dispatch(useritemvo, *item);
}

// Works on a copy, as the index may be replaced. An index of 0 or more is sent as given.
void ItemProxy::useItem(const UserItemVo& useritemvo) {
  UserItemVo use = useritemvo;
  if (use.index < 0) {
    // The bag is searched first; GetIndexByID is asked only if the bag has no such item. If the
    // index is still negative after both, the player gets a tip and nothing is sent.
    const auto inBag = Instance()->GetParcelItemVOByID(use.itemID);
    use.index = inBag ? inBag->index : Instance()->GetIndexByID(use.itemID);
  }
  if (use.index < 0) return Tip(21800304);
  ItemUse::Send(use);
}

// Runs the action at most once and within this call, passing it the item's id. While the system is
// closed, its tip is shown instead.
void ItemProxy::CheckAndUse(int itemID, int openId, const std::function<void(int)>& action) {
  if (!SystemOpenProxy::isSystemOpen(openId)) return SystemOpenProxy::showSystemNotOpenTip(openId);
  action(itemID);
}

}  // namespace G
