/*
 * Binds the window's parts by their paths in the template, joins the tab toggles to their contents
 * and runs the refresh timer. Tabs change through their toggles: OpenPlatPanel() switches one on,
 * and the handler made in JoinTab() shows the content and then calls OnSelect. The window decides
 * nothing about teams itself but reports through its two callbacks.
 */
#include "features/teams/platform/TeamPlatPanel.h"

#include "config/StaticGroup.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/platform/TeamMemberSlots.h"
#include "features/teams/platform/TeamPlatTabs.h"
#include "features/teams/widgets/TeamTabToggle.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void TeamPlatPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_TxtTitle, "Title");
  b.Part(m_BtnClose, "BtnClose");
  b.Part(tabs_, "Tabs");
  b.Part(m_ToPlat, "Tabs/Main");
  b.Part(m_ToNear, "Tabs/Near");
  b.Part(m_ToSelf, "Tabs/Self");
  b.Part(m_GoSelfTabRedPoint, "Tabs/Self/RedPoint");
  b.Part(m_ToCorpsPlat, "Tabs/Corps");
  b.Part(m_ToMyCorps, "Tabs/MyCorps");
  b.Part(m_PlatContent, "Main");
  b.Part(m_NearContent, "Near");
  b.Part(m_SelfContent, "Self");
  b.Part(m_CorpsPlatContent, "Corps");
  b.Part(m_MyCorpsContent, "MyCorps");
  b.Op("Refresh", &TeamPlatPanel::Refresh);
}

void TeamPlatPanel::Created() {
  BaseUIView::Created();
  JoinTab(*m_ToPlat, m_PlatContent, Plat::Main);
  JoinTab(*m_ToNear, m_NearContent, Plat::NearDW);
  JoinTab(*m_ToSelf, m_SelfContent, Plat::Self);
  JoinTab(*m_ToCorpsPlat, m_CorpsPlatContent, Plat::CorpsPlat);
  JoinTab(*m_ToMyCorps, m_MyCorpsContent, Plat::MyCorps);
  // Member slots start hidden, so the tabs show no blank members before there is a party to fill
  // them.
  for (const auto& slot : m_SelfContent->m_TeamMembers) HideParts(slot);
  for (const auto& slot : m_MyCorpsContent->m_TeamCorpsMembers) HideParts(slot);
}

void TeamPlatPanel::JoinTab(TeamTabToggle& toggle, const Ref<Component>& content, Plat plat) {
  toggle.Join(tabs_, [this, content, plat](bool on) {
    ShowPart(content, on);
    // Called after the content is shown, so the listener fills a visible tab. Switching off only
    // hides the content.
    if (on && OnSelect) OnSelect(plat);
  });
}

// The raid group tab is tied to the unlocking of the group system.
void TeamPlatPanel::Started() { ShowIfOpen(RefTo(&m_ToCorpsPlat->Node()), {OpenSystemType::OPEN_SYSTEM_GROUP}); }

void TeamPlatPanel::Enabled() {
  constexpr float kRefreshSeconds = 3;
  // The name must match the one bound with Op() in Fields(). Disabled() ends the calls.
  CallEvery("Refresh", 0, kRefreshSeconds);
}

void TeamPlatPanel::Refresh() {
  if (OnRefresh) OnRefresh();
}

void TeamPlatPanel::OpenPlatPanel(Plat plat) const {
  switch (plat) {
    case Plat::Main:
      return m_ToPlat->SetOn(true);
    case Plat::NearDW:
    case Plat::NearWJ:
      m_ToNear->SetOn(true);
      // Both nearby values share one tab, so the tab is opened first and then the inner toggle
      // picks between them.
      return (plat == Plat::NearDW ? m_NearContent->m_TogNearDW : m_NearContent->m_TogNearWJ)->SetOn(true);
    case Plat::Self:
      return m_ToSelf->SetOn(true);
    case Plat::CorpsPlat:
      return m_ToCorpsPlat->SetOn(true);
    case Plat::MyCorps:
      return m_ToMyCorps->SetOn(true);
  }
}

}  // namespace G
