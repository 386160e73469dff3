/*
 * Binds the window's parts and fills its two kinds of row, maps and monsters. A map row keeps its
 * scene and reports it to the proxy when its toggle goes on. A monster row is given a uid and
 * looks the monster up in the proxy's current scene, so the list itself carries no monster data.
 * Its button leads to the mediator's static entry.
 */
#include "features/games/leads/SsFeQdActivityView.h"

#include "config/helpers/ColorUtil.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/games/SsFeQdActivityProxy.h"
#include "features/games/leads/SsFeQdActivityMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void SsFeQdActivityItemMapView::Fields(Binder& b) {
  b.Part(EImgMap, "EImgMap");
  b.Part(TxtName, "TxtName");
  b.Part(ToggleSelf, "");
}

void SsFeQdActivityItemMapView::Show(const Ptr<SsFeQdActivitySceneItem>& scene) {
  curSceneItem = scene;
  TxtName->SetText(scene->Name);
  EImgMap->SetSprite("SsFeQdActivityScene", std::to_string(scene->SceneId));
}

// The handler is added at creation and reads `curSceneItem` when it runs, so `Show` can give the
// row another scene without wiring it again.
void SsFeQdActivityItemMapView::Created() {
  ToggleSelf->changed.Add(this, &SsFeQdActivityItemMapView::OnValueChangedToggleSelf);
}

void SsFeQdActivityItemMapView::OnValueChangedToggleSelf(bool isOn) {
  if (isOn) SsFeQdActivityProxy::Instance().SelectScene(curSceneItem->SceneId);
}

void SsFeQdActivityItemBossView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(EImgBossHead, "EImgBossHead");
  b.Part(TxtType, "TxtType");
  b.Part(GobjSuggest, "Suggest");
  b.Part(TxtSuggest, "Suggest/TxtSuggest");
  b.Part(BtnGoto, "BtnGoto");
}

void SsFeQdActivityItemBossView::ScrollCellContent(const List<Any>& args) {
  constexpr int kLeadsIntoDungeon = 8;
  const auto* found = SsFeQdActivityProxy::Instance().GetCurSceneItem()->DicMonster.Find(args.at(1).As<int>());
  if (!found) return;  // the list still shows the map chosen before
  const SsFeQdActivityMonsterItem& monster = **found;
  // The uid is copied because the press comes later, when the monster's entry may have been
  // replaced.
  Click(BtnGoto, [uid = monster.MonsterUid] { SsFeQdActivityMediator::OnClickBtnGoto(uid); });
  CUtils::SetExtendImageIconByMonsterId(EImgBossHead, monster.MonsterId);
  TxtType->SetText(monster.Name);
  GobjSuggest->SetActive(monster.MonsterFunction == kLeadsIntoDungeon);
  TxtSuggest->SetText(std::to_string(monster.RecommendFightValue));
  // Power equal to the recommended value counts as enough: 5000 against 5000 takes the second
  // colour, 4999 the first.
  TxtSuggest->SetColor(
      ColorUtil::StringToColor(MyRole().totalPower < monster.RecommendFightValue ? "a3342c" : "3a302a"));
}

void SsFeQdActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // Toggles are taken in child order, and the mediator uses their place as the page number, so the
  // children must follow the enum.
  b.EachChild(ToggleItems, "TabMenu", static_cast<int>(SsFeQdActivityPageEnum::Count));
  b.Part(ToggleGroupItems, "TabMenu");
  b.Part(ToggleGroupMap, "ScrollRectMap/Viewport/Content");
  b.Part(GobjMapTemplate, "ScrollRectMap/Viewport/Item");
  b.Rows<SsFeQdActivityItemBossView>(LoopVerticalScrollRectBoss, "LoopVerticalScrollRectBoss");
  b.Part(BtnCloseClick, "Bg/btn_close");
  b.Part(BtnRefreshClick, "BtnRefresh");
  b.Part(BtnHelpClick, "BtnHelp");
  b.Part(GobjDonateHistory, "DonateHistory");
  b.Part(TxtContentDonateHistory, "DonateHistory/Scroll View/Viewport/Content/TxtContent");
  b.Part(BtnCloseDonateHistoryClick, "DonateHistory/btn_close");
  b.Part(TxtNotHaveBoss, "TxtNotHaveBoss");
  b.Part(TxtProgress, "TxtProgress");
  b.Part(BtnGoToActivity, "BtnGetReward");
}

}  // namespace G
