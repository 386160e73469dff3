/*
 * Draws the two kill banners and decides nothing about when they appear or go. The result banner
 * gets its texts and pictures from ShowKill, killer on the left and victim on the right; the
 * streak banner is rebuilt by each SetCount.
 */
#include "features/pvp/camp/MainCampPanels.h"

#include "engine/motion/Animator.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/NumberAtlasUtility.h"

namespace G {

static constexpr char kMainCampAtlas[] = "MainCamp";

void MainCampFightResultPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_ImgBg, "ImgBg");
  b.Part(m_TxtTitle, "TxtTitle");
  b.Part(m_ImgLeftCamp, "ImgLeftCamp");
  b.Part(m_ImgLeftHead, "ImgLeftHead");
  b.Part(m_ImgRightCamp, "ImgRightCamp");
  b.Part(m_ImgRightHead, "ImgRightHead");
}

void MainCampFightResultPanel::Created() {
  BaseUIView::Created();
  // The background is the same for every kill, so it is set once here and not in ShowKill.
  ShowSprite(m_ImgBg, kMainCampAtlas, "main_blue_bgitem");
}

void MainCampFightResultPanel::ShowKill(const std::string& title, Fighter killer, Fighter victim) const {
  m_TxtTitle->SetText(title);
  SchoolHead(m_ImgLeftHead, killer.clan);
  SchoolHead(m_ImgRightHead, victim.clan);
  ShowSprite(m_ImgLeftCamp, kMainCampAtlas, KitLite::GetCampStr(killer.camp));
  ShowSprite(m_ImgRightCamp, kMainCampAtlas, KitLite::GetCampStr(victim.camp));
}

void MainCampkillcountPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_AniContainer, "Container");
  b.Part(m_GoNumRoot, "Container/NumRoot");
  b.Part(m_ImgTitle, "Container/ImgTitle");
}

void MainCampkillcountPanel::SetCount(int count, bool withTitle) {
  constexpr int kMostShown = 99, kLastTitle = 8;
  constexpr float kSpacing = -8;
  ShowPart(m_ImgTitle, count > 1 && withTitle);
  // A count below 1 hides the title but leaves the digits of the last count in place.
  if (count < 1) return;
  engine::Destroy(m_GoNumTemp);
  m_GoNumTemp =
      NumberAtlasUtility::GetAssembledNumber("numberOld", {}, "RedEnvelope", std::min(count, kMostShown), kSpacing);
  // The pivot is the right edge, so a second digit widens the number to the left.
  m_GoNumTemp->Rect()->SetPivot({1, 0.5f});
  m_GoNumTemp->SetParent(m_GoNumRoot, false);
  if (count == 1) return;
  // Titles stop at 8 and digits at 99: a streak of 12 shows "12" with main_campkillcount_8, one of
  // 120 shows "99" with the same title.
  ShowSprite(m_ImgTitle, kMainCampAtlas, Format("main_campkillcount_{0}", std::min(count, kLastTitle)), true);
  m_AniContainer->SetTrigger("UpdateCount");
}

}  // namespace G
