/*
 * Fills and drives three widgets for hearsay. RumorItem shows an entry, and its static routine
 * walks the hero to the NPC. RumorTitleItem slides between a closed and an open height and changes
 * its parent with it. RumorWItem reads its entry from RumorProxy by Index in every frame, so it
 * needs no notice of changes, and sends the paid query when pressed.
 */
#include "features/quests/hearsay/RumorItems.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/define/NoviceTrigger.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HearsayPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/motion/Tween.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/RumorProxy.h"
#include "features/shop/ShopNotes.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/IdNumberVo.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

namespace G {

void RumorItem::Fields(Binder& b) {
  b.Part(m_Title, "Title");
  b.Part(m_Value, "Value");
}

void RumorItem::SetData(const Ptr<IRumor>& rumor) {
  m_RumorSvo = rumor;
  m_Value->SetText(rumor->Po->cwContent().Text());
  const Str place = Find<ScenePo>(rumor->Monster->sceneId)->name();
  m_Title->SetText(
      KitLite::ParseColorString(Format(KLocalization::GetLocalString(70002204), place, rumor->Monster->name())));
}

Routine RumorItem::_GotoNpcHandler(Ptr<IRumor> rumor) {
  // Auto battle is switched off first and given 0.3 seconds before the walk is ordered.
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  co_await Seconds(0.3f);
  const auto dungeons = Facade::Proxy<MainDungeonProxy>();
  // In the main dungeon the player only gets a tip, and the panel stays open because the closing
  // note is sent after the walk has begun.
  if (SceneController::isInDungeon && dungeons && dungeons->IsCurMainDungeon()) {
    Tip(21801057);
    co_return;
  }
  SceneController::autoFindRoad({MapType::TYPE_NPC, rumor->Monster->sceneId, rumor->Monster->id});
  NoteSender::SendNotification(NotificationConstant::CLOSE_RUMORPANEL);
}

void RumorTitleItem::Fields(Binder& b) {
  b.Part(m_GoMask, "Mask");
  b.Part(m_BtnShow, "BtnShow");
  b.Part(m_TxtTitle, "Title");
  b.Part(m_TxtTarget, "Target");
  b.Part(m_TxtPlace, "Place");
  b.Part(m_TxtDesc, "Desc");
  b.Part(m_GoEffectLight, "EffectLight");
  b.Field(m_ParentStatic, "m_ParentStatic");
  b.Field(m_ParentDyn, "m_ParentDyn");
  b.Field(Index, "Index");
}

void RumorTitleItem::Created() { HideParts(m_GoEffectLight, m_GoMask); }

void RumorTitleItem::Started() {
  Click(m_BtnShow, [this] { isOpen ? CloseDetail() : OpenDetail(); });
}

void RumorTitleItem::SetData(const IRumor& entry) const {
  m_TxtTitle->SetText(entry.Po->name().Text());
  m_TxtDesc->SetText(entry.Po->cwContent().Text());
  m_TxtTarget->SetText(entry.Monster->name().Text());
  m_TxtPlace->SetText(Find<ScenePo>(entry.Monster->sceneId)->name().Text());
}

void RumorTitleItem::OpenDetail() {
  SlideTo(kOpenY, kSlideSeconds, [this] { ShowPart(m_GoMask, true); });
  // Changes at once, not on arrival, so a click in mid-slide already asks for the other direction.
  isOpen = true;
  Node().SetParent(m_ParentDyn);
}

void RumorTitleItem::CloseDetail() {
  SlideTo(kClosedY, kSlideSeconds, [this] {
    HideParts(m_GoMask);
    // Sent from the end of the slide, so a guide step finds the card at rest at kClosedY.
    NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::CW_457);
  });
  isOpen = false;
  Node().SetParent(m_ParentStatic);
}

void RumorTitleItem::PlayFadeIn() {
  auto& rect = Node().NeedRect();
  // Only the height is set, to 144; from there the card drops to its closed place at -130, and the
  // light comes on when it arrives.
  rect.SetAnchored({rect.Anchored().x, kEntryY});
  SlideTo(kClosedY, 0.3f, [this] { ShowPart(m_GoEffectLight, true); });
}

void RumorTitleItem::SlideTo(float y, float seconds, std::function<void()> done) {
  Tween::Anchored(RefTo(&Node()), engine::Axis::Y, y, seconds, {.wholeUnits = true, .onComplete = std::move(done)});
}

void RumorWItem::Fields(Binder& b) {
  b.Part(m_GoContent, "Content");
  b.Part(decoration_, "Content/SceneNode");
  b.Part(m_Txt, "Content/Text");
  b.Part(m_Btn, "Button");
  b.Part(m_GoFinish, "Finish");
  b.Field(Index, "Index");
}

void RumorWItem::Started() {
  Click(m_Btn, [this] { Query(); });
}

void RumorWItem::Frame() {
  const auto entry = RumorProxy::Instance()->GetV2SvoByIndex(Index);
  // An entry that has been queried hides the price but keeps the button and the decoration; only a
  // slot without an entry shows the finish mark.
  ShowPart(m_GoContent, entry && entry->State == RumorV2Svo::kUnqueried);
  ShowPart(m_GoFinish, !entry);
  ShowPart(m_Btn, bool(entry));
  ShowPart(decoration_, bool(entry));
  if (!entry) return;
  const Price price = GetPrice();
  m_Txt->SetText(Format(price.missing > 0 ? "<color=#ff0000>{0}</color>" : "{0}", price.cost));
}

RumorWItem::Price RumorWItem::GetPrice() const {
  constexpr int kPricesParam = 478;
  // Index counts from 1, the list from 0. An Index beyond the list makes at() throw.
  const auto price = StringUtil::GetIdNumberVoList(Param(kPricesParam)).at(Index - 1);
  // With a cost of 50 and 30 in hand, 20 are missing; with 80 in hand it is -30, so only a value
  // above 0 means too little.
  return {price->num, price->num - ResourcePointProxy::Instance()->getPoint(price->id)};
}

void RumorWItem::Query() const {
  const auto entry = RumorProxy::Instance()->GetV2SvoByIndex(Index);
  // The button also shows for entries already queried, so a press on one of those must end here.
  if (!entry || entry->State != RumorV2Svo::kUnqueried) return;
  const int missing = GetPrice().missing;
  if (missing > 0) return NoteSender::SendNotification(NotificationConstant::OPEN_PE_SILVER, MoneyLack{missing});
  RumorProxy::RequestHearsayQuery(entry->Id);
  // Runs as soon as the request is sent, without waiting for an answer.
  if (OnClickUse) OnClickUse();
}

}  // namespace G
