/*
 * Draws the page for putting outer arts into the skill slots: rows of arts on offer beside the
 * slots, or a notice when there is nothing to offer. A row takes its art from the list when it is
 * rendered, and ShowFor then sets its buttons and red dot for one slot, so it has to run after
 * OnRenderer has filled vo.
 */
#include "features/martial/assembly/WaiGongAssembleView.h"

#include "config/records/NewItemPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/martial/WuXueVo.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void WaiGongAssembleCell::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(btnBg, "BtnBg");
  b.Part(wuXueIcon, "WuXueIcon");
  b.Part(imgSelect, "imgSelect");
  b.Part(imgNeiGong, "imgNeiGong");
  b.Part(imgWaiGong, "imgWaiGong");
  b.Part(txtRepair, "txtRepair");
  b.Part(txtSkillName, "txtSkillName");
  b.Part(btnWear, "BtnWear");
  b.Part(btnReplace, "BtnReplace");
  b.Part(btnUnload, "BtnUnload");
  b.Part(redPoint, "RedPoint");
}

void WaiGongAssembleCell::OnRenderer() {
  vo = GetData<Ptr<WuXueVo>>();
  wuXueIcon->UpdateWuXue(vo);
  txtSkillName->SetText(vo->po->name());
  txtRepair->SetText(std::to_string(JingMaiProxy::Instance().XiuWei));
  imgWaiGong->SetActive(true);
  imgNeiGong->SetActive(false);
  Click(btnBg, [this] { Select(); });
}

void WaiGongAssembleCell::ShowFor(const RoleWuXueSlotVo& slot) {
  const auto& held = slot.WuXueVo;
  // held is null for a slot without an art, hence the checks below. Copies are told apart by uId:
  // with uId 5 in the slot, the row of uId 5 offers unloading and the row of uId 8 replacing. A
  // slot that holds nothing and is not in ACTIVATION gets none of the three buttons.
  const bool isEmpty = slot.State == RoleWuXueSlotState::ACTIVATION;
  const bool isBetterCopy = held && held->baseWuXueId == vo->baseWuXueId && WuXueVo::Sort(vo, held) < 0;
  ShowPart(btnWear, isEmpty);
  ShowPart(btnReplace, held && held->uId != vo->uId);
  ShowPart(btnUnload, held && held->uId == vo->uId);
  redPoint->SetActive(isEmpty || isBetterCopy);
}

void WaiGongAssembleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(wuXueInfo, "SkillInfo");
  b.Rows<WaiGongAssembleCell>(listWuxue, "WaiGongList/List");
  b.Part(skillSlotsView, "Right");
  b.Part(goNo, "NO");
  b.Part(btnRec, "NO/btnRec");
  b.Part(btnIllustrated, "btnIllustrated");
  b.Part(btnGetWay, "BtnGetWay");
}

void WaiGongAssembleView::ShowEmpty(bool empty) {
  goNo->SetActive(empty);
  // The parent goes with the list, so that what surrounds the rows vanishes too. btnRec needs no
  // line here, as it sits below goNo and comes and goes with it.
  listWuxue->Node().Parent()->SetActive(!empty);
  ShowPart(wuXueInfo, !empty);
  ShowPart(btnGetWay, !empty);
}

}  // namespace G
