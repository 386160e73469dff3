/*
 * Paints one slot of a martial art from the art in vo and from the state of its place.
 * RefreshWuXueSlot draws the art first, then sets the lock, mask, plus and hint by the state,
 * which comes from one of two proxies. UpdateIcon alone leaves those marks as they were.
 */
#include "features/cultivation/widgets/RoleWuXueSlot.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"

namespace G {

void RoleWuXueSlot::UpdateIcon() {
  ShowPart(imgNameBg, static_cast<bool>(vo));
  if (!vo) return wuxueIcon->EmptyItemCell();
  wuxueIcon->UpdateWuXue(vo);
  txtName->SetText(vo->po->name());
}

void RoleWuXueSlot::RefreshWuXueSlot() {
  using enum RoleWuXueSlotState;
  UpdateIcon();
  // Index is a key into different tables: a slot's position for WaiGongWuXue, a meridian's id
  // otherwise.
  const auto state = subType == CommonEnum::PropSubType::WaiGongWuXue
                         ? RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.At(Index)->State
                         : GetNeiGongWuXueSlotState(Index);
  wuxueIcon->ShowLock(state == INACTIVATED);
  wuxueIcon->ShowMask(state == INACTIVATED || state == ACTIVATION);
  wuxueIcon->ShowAdd(state == ACTIVATION);
  ShowPart(imgHint, state == NOSTUDY);
}

RoleWuXueSlotState RoleWuXueSlot::GetNeiGongWuXueSlotState(int index) {
  const auto& meridian = JingMaiProxy::Instance().dictJingMai.At(index);
  if (!meridian->IsOpen()) return RoleWuXueSlotState::INACTIVATED;
  // NOSTUDY is never returned here, so a meridian's slot shows no hint.
  return meridian->wuxueVo ? RoleWuXueSlotState::EQUIPPED : RoleWuXueSlotState::ACTIVATION;
}

void RoleWuXueSlot::SetOnClickAction(std::function<void(RoleWuXueSlot&)> action) {
  // Wraps the icon's click so that the listener gets the slot, with its vo and Index, instead of
  // the icon.
  wuxueIcon->onClickAction = [this, action = std::move(action)](WuXueIcon&) { action(*this); };
}

void RoleWuXueSlot::Fields(Binder& b) {
  b.Part(wuxueIcon, "");
  b.Part(imgHint, "imgHint");
  b.Part(imgNameBg, "imgNameBg");
  b.Part(txtName, "imgNameBg/txtName");
}

}  // namespace G
