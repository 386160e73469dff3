/*
 * Draws the tabs of the menu and binds the panel's parts. A row paints itself from its
 * StartSLTabData, whose IsSelect is set by the mediator before it refreshes the list. The red dot
 * is also polled from Frame, so it can change without such a refresh.
 */
#include "features/events/newarea/NewAreaActivityPanel.h"

#include "config/records/StartSLabelPo.h"
#include "features/events/newarea/StartSLTabData.h"
#include "features/games/AppraisalProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/RateGate.h"

namespace G {

void NewAreaActivityItem::OnRenderer() {
  const auto tab = GetData<Ptr<StartSLTabData>>();
  Color color = m_TxtName->GetColor();
  color.a = tab->IsSelect ? 1 : 0.5f;
  m_TxtName->SetColor(color);
  m_TxtName->SetText(tab->Po->name());
  ShowChosen(tab->IsSelect);
  m_ImgIcon->SetDrawType(Image::Type::Simple);
  m_ImgIcon->SetSprite("NewAreaActivityIcon", tab->Icon(), true);
  m_GoRedPoint->SetActive(tab->IsRed());  // until now the row may have been another tab's
}

void NewAreaActivityItem::Frame() {
  if (!EveryNth(30)) return;
  const auto tab = GetData<Ptr<StartSLTabData>>();
  // A row may have no tab yet, and then shows no dot.
  m_GoRedPoint->SetActive(tab && tab->IsRed());
}

void NewAreaActivityPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<NewAreaActivityItem>(m_Dl, "Menu/Viewport/Content");
  b.Part(m_GoPageContainer, "PageContainer");
}

void NewAreaActivityPanel::SetPagesEnable(bool value) {
  // Goes by the container's children, not by the selected tab, so one call covers whatever pages
  // have been put there.
  for (const auto& page : m_GoPageContainer->Children()) page->SetActive(value);
}

void NewAreaActivityPanel::DestoryUI() {
  BaseUIView::DestoryUI();
  // The appraisal page would have asked for its prizes at the end of its animation.
  auto& appraisal = AppraisalProxy::Instance();
  if (!appraisal.rewardReadyList.empty()) appraisal.SendDoAppraisal(static_cast<int>(appraisal.rewardReadyList.size()));
}

}  // namespace G
