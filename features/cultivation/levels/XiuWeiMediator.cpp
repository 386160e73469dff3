/*
 * Shows the player's level of cultivation beside the next one, with the progress towards it.
 * Refresh looks up both rows from the level in JingMaiProxy, gives each to a card and passes on
 * the points gathered since the current level. When a rise succeeds, an effect plays under a mask
 * that Frame takes away after two seconds.
 */
#include "features/cultivation/levels/XiuWeiMediator.h"

#include "config/records/DaZuoTaiPo.h"
#include "config/records/WuXueLevelPo.h"
#include "engine/scene/Clock.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/martial/MartialNotes.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/NADUtils.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void XiuWeiItem::Fields(Binder& b) {
  b.Part(imgBg, "imgBG");
  b.Part(imgLevel2, "Level/Level2Bg");
  b.Part(txtLevel2, "Level/Level2Bg/Level2Text");
  b.Part(txtRank, "Level/RankText");
  b.Part(imgTitle, "Level/imgTitle");
  b.Part(txtHp, "HPText/Value");
  b.Part(txtAct, "ActText/Value");
  b.Part(txtDef, "DefText/Value");
  b.Part(txtNeiLi, "Neili/Value");
  b.Part(txtMoney, "Money/Value");
}

void XiuWeiItem::Show(Row<WuXueLevelPo> level) const {
  Node().SetActive(bool(level));
  if (!level) return;
  // Two qualities share a background, by integer division: 1 and 2 give 1, 3 and 4 give 2.
  imgBg->SetSprite("XiuWeiBg", Format("xiuwei_{0}", (level->quality + 1) / 2), true);
  txtRank->SetText(level->rankName());
  txtLevel2->SetText(level->levelName());
  imgLevel2->SetSprite("XiuWeiIcon", Format("nui_xiuwei_dengji{0}", level->level));
  NADUtils::SetImagWithNativeSize(imgTitle, "CharacterInfo", Format("xiuwei_icon_{0}", level->quality));

  // Read by place, not by id: the values for txtHp, txtAct and txtDef must come first in the row
  // and in this order.
  const auto attributes = ReadEntries<IdNumberVo>(level->attribute);
  txtHp->SetText(std::to_string(attributes.at(0).num));
  txtAct->SetText(std::to_string(attributes.at(1).num));
  txtDef->SetText(std::to_string(attributes.at(2).num));

  const auto income = DaZuoTaiIncome::AtLevel(level->id);
  txtNeiLi->SetText(std::to_string(income.neiLi));
  txtMoney->SetText(std::to_string(income.money));
}

void XiuWeiView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(imgArrow, "Arrow");
  b.Part(xiuWei1, "XiuWei1");
  b.Part(xiuWei2, "XiuWei2");
  b.Part(btnDetail, "btnDetail");
  b.Part(btnGotoJingMai, "btnGoToJingMai");
  b.Part(btnLvUp, "btnLvUp");
  b.Part(txtPoint, "btnLvUp/txtPoint");
  b.Part(imgProcess, "btnLvUp/Process");
  b.Part(goUp, "btnLvUp/Up");
  b.Part(effect, "Effect");
  b.Part(mask, "Mask");
}

void XiuWeiView::ShowProgress(int have, int need) const {
  const bool reached = have >= need;
  btnLvUp->interactable = reached;
  goUp->SetActive(reached);
  ShowPart(txtPoint, !reached);
  txtPoint->SetText(Format("{0}/{1}", have, need));
  // Once reached, the bar is simply full, so a need of 0 with 0 gathered does not get to the
  // calculation.
  imgProcess->SetFillAmount(reached ? 1 : NADUtils::GetProgressBarValue(have, need));
}

void XiuWeiView::PlayRise() {
  effect->SetActive(true);
  UiEffect(effect, "NQ_tupo");
  mask->SetActive(true);
  // Set anew at each rise, so a second one during the first gets the full time.
  maskLeft_ = kMaskSeconds;
}

void XiuWeiView::Frame() {
  // The countdown runs just while the mask is shown.
  if (!mask->Active()) return;
  maskLeft_ -= Clock::DeltaTime();
  if (maskLeft_ < 0) mask->SetActive(false);
}

XiuWeiMediator::XiuWeiMediator() : WindowMediator("XIUWEI_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_XIUWEI_VIEW, &XiuWeiMediator::Show);
  On(N::UPDATE_XIUWEI_LEVEL, &XiuWeiMediator::Refresh, When::Live);
  On(N::HIDE_XIUWEI_VIEW, &XiuWeiMediator::Close);
  On(N::SHOW_XIU_WEI_UPDATE_SUCCESS, &XiuWeiMediator::PlayRise, When::Live);
}

void XiuWeiMediator::Show(const Ref<SceneNode>& page) {
  namespace N = NotificationConstant;
  view.Adopt(page);
  Click(view->btnGotoJingMai,
        [] { SendNotification(N::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::NeiGongAssembleView); });
  Click(view->btnDetail, [] { SendNotification(N::SHOW_XIUWEI_DETAIL_VIEW); });
  ClickEnabled(view->btnLvUp, JingMaiProxy::C2SUpXiuwei);
  Refresh();
  // A page left during a rise would otherwise come back with its effect and mask.
  HideParts(view->effect, view->mask);
}

void XiuWeiMediator::Refresh() {
  constexpr Vector3 kBeside{-255, 6, 0}, kAlone{0, 6, 0};
  const auto& model = JingMaiProxy::Instance();
  // Levels are looked up one apart, so the top level finds no next row: its card stands alone in
  // the middle, without arrow or button.
  const auto now = Find<WuXueLevelPo>(model.XiuWeiLevel), next = Find<WuXueLevelPo>(model.XiuWeiLevel + 1);
  view->xiuWei1->Show(now);
  view->xiuWei1->Node().Transform().SetLocalPosition(next ? kBeside : kAlone);
  view->xiuWei2->Show(next);
  ShowPart(view->imgArrow, bool(next));
  ShowPart(view->btnLvUp, bool(next));
  if (!next) return;
  const int from = now ? now->point : 0;  // a new role has no level yet
  // Points are running totals, while the button counts within the level: 180 points, with 100 for
  // this level and 250 for the next, show as 80/150.
  view->ShowProgress(model.XiuWei - from, next->point - from);
}

}  // namespace G
