/*
 * Connects the cultivation features to the rest of the game. RegisterCultivation runs one helper
 * per group of screens; each helper provides the mediators and proxies, registers the views and,
 * for most groups, adds red points. It then binds server commands to the static handlers that
 * decode them, and adds the buttons that open the panels. A red point gets its state in one of two
 * ways: a test given here, or a value that a proxy pushes. The skill button has a test of its own,
 * which reads the points stored in RoleWuXueSlotProxy.
 */
#include "engine/Engine.h"
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/MeridiansProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/SkillMessage.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillTipContentHandler.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/cultivation/channelling/PopMgr.h"
#include "features/cultivation/channelling/YunGongMediator.h"
#include "features/cultivation/channelling/YunGongResultMediator.h"
#include "features/cultivation/divine/ShenGongMediator.h"
#include "features/cultivation/insights/WuYiCells.h"
#include "features/cultivation/insights/WuYiComposeMediator.h"
#include "features/cultivation/insights/WuYiMaterialChooseMediator.h"
#include "features/cultivation/insights/WuYiPanelMediator.h"
#include "features/cultivation/insights/WuYiResolveMediator.h"
#include "features/cultivation/insights/WuYiTipsMediator.h"
#include "features/cultivation/insights/WuYiUpgradeMediator.h"
#include "features/cultivation/insights/WuYiViewMediator.h"
#include "features/cultivation/levels/XiuWeiDetailMediator.h"
#include "features/cultivation/levels/XiuWeiMediator.h"
#include "features/cultivation/meridians/JingMaiCells.h"
#include "features/cultivation/meridians/JingMaiInfo.h"
#include "features/cultivation/meridians/NeiGongAssembleMediator.h"
#include "features/cultivation/rage/AngerMediator.h"
#include "features/cultivation/schools/SchoolsMediator.h"
#include "features/cultivation/skills/SkillMediator.h"
#include "features/cultivation/skills/SkillPanelMediator.h"
#include "features/cultivation/skills/SlotsUpgradeView.h"
#include "features/cultivation/twelve/MeridiansMediator.h"
#include "features/cultivation/twelve/MeridiansScrollRect.h"
#include "features/cultivation/twelve/TwelveMeridiansMediator.h"
#include "features/cultivation/widgets/NeigongCircle.h"
#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/cultivation/widgets/SkillInfoDesItem.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/messages/Cultivation.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// Views that have a template pass it along when they are registered, while the items and slots
// used inside them are registered by type alone. A new view with its own template needs the
// kTemplate argument as well.
static void RegisterSkillPanel() {
  Provide<AngerMediator>();
  Provide<AngerProxy>();
  Provide<RoleWuXueSlotProxy>();
  Provide<SchoolsMediator>();
  Provide<SkillMediator>();
  Provide<SkillPanelMediator>();
  Provide<SkillProxy>();
  engine::Register<AngerItem>();
  engine::Register<AngerSlot>();
  engine::Register<AngerView>({AngerView::kTemplate});
  engine::Register<RoleWuXueSlot>();
  engine::Register<SchoolsItem>();
  engine::Register<SchoolsView>({SchoolsView::kTemplate});
  engine::Register<SkillInfoDesItem>();
  // The panel is registered as a window, and HIDE_SKILL_VIEW is the notification that closes it.
  RegisterWindow<SkillPanelView>(SkillPanelView::kTemplate, {.closedBy = NotificationConstant::HIDE_SKILL_VIEW});
  engine::Register<SkillSlotsView>();
  engine::Register<SkillSlotUnitView>();
  engine::Register<SkillView>({SkillView::kTemplate});
  engine::Register<SlotsUpgradeView>();
  PropTip::AddContent<SkillTipContentHandler>(TipContent::Skill);
  // This point has no test of its own. RoleWuXueSlotProxy::SetRedPoint pushes its value, which is
  // true while at least one of that proxy's stored points is set.
  AddRedPoint({.id = RedPointType::SKill, .feature = OpenSystemType::OPEN_SYSTEM_SKILL});
}

static void RegisterDivineSkills() {
  Provide<ShenGongMediator>();
  Provide<ShenGongProxy>();
  engine::Register<ShenGongView>({ShenGongView::kTemplate});
  // ShenGongProxy calls UpdatePoint for this id without passing a value, so the answer has to come
  // from this test. It reads the stored skill list and is therefore false until the list has
  // arrived.
  AddRedPoint({.id = RedPointType::SHENGONG, .feature = OpenSystemType::OPEN_SYSTEM_SHENGONG, .lit = [] {
                 return ShenGongProxy::Instance().isShowRedShengong();
               }});
}

static void RegisterMeridians() {
  Provide<JingMaiProxy>();
  Provide<MeridiansMediator>();
  Provide<MeridiansProxy>();
  Provide<NeiGongAssembleMediator>();
  Provide<TwelveMeridiansMediator>();
  Provide<TwelveMeridiansProxy>();
  engine::Register<JingMaiIcon>();
  engine::Register<JingMaiInfo>();
  engine::Register<JingMaiItem>();
  engine::Register<MerdiansImgItem>();
  engine::Register<MeridiansItem>();
  engine::Register<MeridiansScrollRect>();
  engine::Register<MeridiansSkill>();
  engine::Register<MeridiansView>({MeridiansView::kTemplate});
  engine::Register<NeiGongAssembleStarItem>();
  engine::Register<NeiGongAssembleView>({NeiGongAssembleView::kTemplate});
  engine::Register<TwelveMeridiansView>({TwelveMeridiansView::kTemplate});
  // No feature is named for this point, so its state rests on the proxy's test. The
  // BtnMeridiansTask entry below shows this same point as its dot.
  AddRedPoint({.id = RedPointType::MERIDIANS, .lit = [] { return MeridiansProxy::Instance().IsShowRed(); }});
}

// Besides the channelling screens this group holds the XiuWei views and the red point of the
// twelve meridians.
static void RegisterChannelling() {
  Provide<XiuWeiDetailMediator>();
  Provide<XiuWeiMediator>();
  Provide<YunGongMediator>();
  Provide<YunGongProxy>();
  Provide<YunGongResultMediator>();
  engine::Register<NeigongCircle>();
  engine::Register<NeiLiPop>({NeiLiPop::kTemplate});
  engine::Register<XiuWeiDetailItem>();
  engine::Register<XiuWeiDetailView>({XiuWeiDetailView::kTemplate});
  engine::Register<XiuWeiItem>();
  engine::Register<XiuWeiView>({XiuWeiView::kTemplate});
  engine::Register<YunGongResultAward>();
  RegisterWindow<YunGongResultView>(YunGongResultView::kTemplate, {.atOnce = true, .guide = WindowKind::Guide::Bars});
  engine::Register<YunGongView>({YunGongView::kTemplate});
  // TwelveMeridiansProxy is provided by RegisterMeridians, not here. The lambda looks the proxy up
  // when it is called, so adding the point needs no instance yet.
  AddRedPoint({.id = RedPointType::TWELVEMERIDIAN,
               .lit = [] { return TwelveMeridiansProxy::Instance().IsTwelveMerdianLvUpRed(); }});
  AddRedPoint({.id = RedPointType::JINGMAIN_YUNGONG, .feature = OpenSystemType::OPEN_SYSTEM_YUNGONG, .lit = [] {
                 return YunGongProxy::Instance().IsShowRedYunGong();
               }});
}

// This group adds no red point, and its button below has neither a test nor a dot.
static void RegisterInsights() {
  Provide<WuYiComposeMediator>();
  Provide<WuYiMaterialChooseMediator>();
  Provide<WuYiPanelMediator>();
  Provide<WuYiProxy>();
  Provide<WuYiResolveMediator>();
  Provide<WuYiTipsMediator>();
  Provide<WuYiUpgradeMediator>();
  Provide<WuYiViewMediator>();
  engine::Register<WuYiComposeTabItem>();
  engine::Register<WuYiComposeView>({WuYiComposeView::kTemplate});
  engine::Register<WuYiItem>();
  engine::Register<WuYiMaterialChooseItem>();
  engine::Register<WuYiMaterialChooseView>({WuYiMaterialChooseView::kTemplate});
  RegisterWindow<WuYiPanelView>(WuYiPanelView::kTemplate, {.closedBy = NotificationConstant::HIDE_WUYI_PANEL_VIEW});
  engine::Register<WuYiPos>();
  engine::Register<WuYiResolveItem>();
  engine::Register<WuYiResolveView>({WuYiResolveView::kTemplate});
  engine::Register<WuYiTips>({WuYiTips::kTemplate});
  engine::Register<WuYiUpgrade>({WuYiUpgrade::kTemplate});
  engine::Register<WuYiView>({WuYiView::kTemplate});
}

// A tab counts once it is open.
static bool SkillPanelWaits() {
  using Slots = RoleWuXueSlotProxy;
  // The proxy creates its map with all of these ids, so at() finds each one even before the first
  // message from the server. An id missing from that initial map would make at() throw.
  const auto& tabs = Slots::Instance().DicRedPoint();
  // The stored flag is read first, so the feature is looked up only when there is something to
  // show.
  const auto waits = [&](int tab, int feature) { return tabs.at(tab) && SystemOpenProxy::isSystemOpen(feature); };
  // The two tab points need no feature check here, because the proxy stores false for them while
  // their feature is closed. The study point is stored without such a check, so it has to be made
  // now. For example, with both tabs false and study true but closed, the result depends on the
  // rage point alone.
  return tabs.at(Slots::SkillTab1) || tabs.at(Slots::SkillTab2) ||
         waits(Slots::WuXueStudyRedPoint, OpenSystemType::OPEN_SYSTEM_STUDY) ||
         waits(Slots::AngerRedPoint, OpenSystemType::OPEN_SYSTEM_ANGER);
}

// The groups come first, then the commands and the buttons. The MERIDIANS point that a button
// refers to has been added by the time the button is.
void RegisterCultivation() {
  RegisterSkillPanel();
  RegisterDivineSkills();
  RegisterMeridians();
  RegisterChannelling();
  RegisterInsights();
  // This is the request type that ShenGongProxy sends to get its list; the answer ends up in
  // OnS2CShengong.
  AskAnew<msg::C2SShengong>();

  CommandManager::Bind(ProtocolOut::CMD_ANGER_INFO, &Message::AngerMessage::GetAngerInfo);

  using Message::SkillMessage;
  // These handlers receive the raw bytes and read the fields in a fixed order, so each command
  // must stay with the handler that knows its layout. ATTR carries a single seat and is merged
  // into the list, while INFO replaces the whole list.
  CommandManager::Bind(ProtocolOut::CMD_SKILLPOSITION_ATTR, &SkillMessage::skillPositionAttr);
  CommandManager::Bind(ProtocolOut::CMD_SKILLPOSITION_INFO, &SkillMessage::skillPointInfo);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_PRE, &SkillMessage::SkillGenrePreview);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_SKILL_UPDATE, &SkillMessage::SkillGenreUpdate);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_POINT, &SkillMessage::SkillGenrePoint);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_SWITCH, &SkillMessage::SkillGenreSwitch);
  // Handler names don't always follow the command names: this command goes to SkillGenreNew, and
  // CMD_TRAIN_EXP below goes to SkillTrainLevelUp. Search by the binding rather than by the name.
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_MAX_LV_BY_ITEM, &SkillMessage::SkillGenreNew);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_PRE, &SkillMessage::LifeSkillPreview);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_EXP, &SkillMessage::LifeSkillExp);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_NEW, &SkillMessage::LifeSkillNew);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_USE, &SkillMessage::LifeSkillUse);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_PRE, &SkillMessage::SkillTrainPreview);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_EXP, &SkillMessage::SkillTrainLevelUp);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_POINT, &SkillMessage::SkillTrainUpdate);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_RESET, &SkillMessage::SkillTrainReset);
  // The flag is static and outlives a single message. Were it still set after a reset, the next
  // training preview would append its reset list to the temporary one although nobody had asked
  // for that.
  AtReset([] { SkillMessage::isReset = false; });

  namespace N = NotificationConstant;
  // The function itself is handed over, not its result, so the button can ask again whenever its
  // state is worked out.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnSkill",
            .press = Sends(N::SHOW_SKILL_PANEL, GlobalPanelEnum::SkillPanelIndex{}),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_SKILL,
            .lit = SkillPanelWaits});
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnWuYi",
            .press = Sends(N::SHOW_WUYI_PANEL_VIEW, 0),
            .sound = "ui_paihang",
            .feature = OpenSystemType::OPEN_SYSTEM_WUYI});
  // Unlike the two entries above, this one sits on the Screen strip and names no feature. It takes
  // its mark from a registered red point instead of a test.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/BtnMeridiansTask",
            .press = Sends(N::SHOW_MERIDIANS_VIEW),
            .sound = "ui_baitan",
            .dot = RedPointType::MERIDIANS});
}

}  // namespace G
